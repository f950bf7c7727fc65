#include "engine/ui/image.h"

#include "tests/engine/ui/user_interface.h"

namespace {

// Writes down how pictures are drawn.
class DrawingStory : public Painter {
public:
    std::string Told;

    void SetView(const Affine&) override {}
    const Affine& View() const override { return _view; }
    void SetTint(Color) override {}
    void SetBlend(BlendKind) override {}
    void SetClip(const Rect*) override {}
    void SetLight(const LightBand*) override {}
    void DrawPicture(const Picture&, const Affine&, const Rect& area, Color) override { Tell("whole", area); }
    void DrawSliced(const Picture&, const Affine&, const Rect& area, Color, float) override { Tell("sliced", area); }
    void DrawTiled(const Picture&, const Affine&, const Rect& area, Color, float) override { Tell("tiled", area); }
    void DrawFilled(const Picture&, const Affine&, const Rect& area, Color, FillSide from, float amount) override {
        Tell(fmt::format("{} from {}", amount, NameOf(from)), area);
    }
    void DrawRolling(const Picture&, const Affine&, const Rect& area, Color, const Rect& part) override {
        Tell(fmt::format("part at {}", part.Min.X), area);
    }
    void DrawRect(const Affine&, const Rect& area, Color) override { Tell("plain", area); }
    void DrawTriangles(const Texture*, const Affine&, std::span<const PainterVertex>) override {}
    std::shared_ptr<Texture> MakeTarget(Vector2) override { return nullptr; }
    bool IsLost(const Texture&) const override { return false; }
    void BeginTarget(Texture&) override {}
    void EndTarget() override {}
    void DrawTarget(const Texture&, Vector2, Color) override {}
    void StretchTarget(const Texture&, const Affine&, const Rect&) override {}
    int DrawCalls() const override { return 0; }

private:
    void Tell(std::string_view how, const Rect& area) {
        Told += fmt::format("{} {:g},{:g}-{:g},{:g}", how, area.Min.X, area.Min.Y, area.Max.X, area.Max.Y);
    }
    Affine _view;
};

} // namespace

using Images = UserInterface;

TEST_F(Images, DrawTheirPictureAsTheirFieldsSay) {
    auto plain = std::make_shared<Picture>();
    plain->Size = {20, 20};
    auto frame = std::make_shared<Picture>(*plain);
    frame->Borders = {5, 5, 5, 5};
    struct Case {
        PictureRef Picture;
        const char *Fields, *Expected; // the rectangle is 100 x 50
    };
    for (const auto& [picture, fields, expected] : {
             Case{plain, "", "whole -50,-25-50,25"},
             Case{frame, "", "sliced -50,-25-50,25"},
             Case{plain, R"("KeepAspect": true)", "whole -25,-25-25,25"},
             Case{plain, R"("FillFrom": "Top", "Fill": 0.2)", "0.2 from Top -50,-25-50,25"},
             Case{frame, R"("FillFrom": "Right", "Fill": 0.2)", "sliced 30,-25-50,25"},
             Case{frame, R"("FillFrom": "Left", "Fill": 0)", ""},
             Case{plain, R"("Shape": "Tiled")", "tiled -50,-25-50,25"},
             Case{plain, R"("Shape": "Rolling", "PartCorner": [3, 0])", "part at 3 -50,-25-50,25"},
             Case{nullptr, R"("Shape": "Plain")", "plain -50,-25-50,25"},
             Case{nullptr, "", ""},
         }) {
        SCOPED_TRACE(fields);
        SceneObject& object = Make(R"({ "UiRect": { "Size": [100, 50] }, "Image": { )" + std::string(fields) + " } }");
        Image& image = *object.Find<Image>();
        image.SetPicture(picture);
        DrawingStory story;
        image.Draw(story, {});
        EXPECT_EQ(story.Told, expected);
    }
}
