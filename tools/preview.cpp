// Draws templates without a display:
//
//     preview windows/pause out.png [--size 1920x1080] [--language ru] [--at SECONDS]
//     preview --all DIR            one sheet for each folder of templates
//
// A window is shown on a canvas, a piece of one in its middle, a scene as its camera sees it.
#include "engine/application/application.h"
#include "engine/base/log.h"
#include "engine/device/picture.h"
#include "engine/scene/camera.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "engine/ui/canvas.h"
#include "engine/ui/label.h"
#include "engine/ui/screen_reader.h"
#include "game/assembly/game.h"
#include "tools/preview/pixel_sheet.h"

#include <cmath>
#include <cstdio>
#include <filesystem>
#include <map>

namespace {

constexpr Color SheetColor{0.36f, 0.52f, 0.6f, 1}; // behind everything that fills no screen

struct Wishes {
    std::string Template, File, SheetFolder;
    std::string Language = "en";
    int Width = 1920, Height = 1080;
    float At = 0.6f;
};

Wishes ReadWishes(int count, char** words) {
    Wishes wishes;
    std::vector<std::string> plain;
    for (int i = 1; i < count; i++) {
        std::string word = words[i];
        auto next = [&]() -> std::string {
            if (++i == count) throw std::runtime_error(word + " needs a value");
            return words[i];
        };
        if (word == "--size") {
            if (std::sscanf(next().c_str(), "%dx%d", &wishes.Width, &wishes.Height) != 2)
                throw std::runtime_error("a size is written 1920x1080");
        } else if (word == "--language")
            wishes.Language = next();
        else if (word == "--at")
            wishes.At = std::stof(next());
        else if (word == "--all")
            wishes.SheetFolder = next();
        else
            plain.push_back(word);
    }
    if (wishes.SheetFolder.empty()) {
        if (plain.size() != 2)
            throw std::runtime_error(
                "usage: preview TEMPLATE OUT.png [--size 1920x1080] [--language ru] [--at SECONDS]\n"
                "       preview --all DIR");
        wishes.Template = plain[0];
        wishes.File = plain[1];
    }
    return wishes;
}

Scene& EmptyStage() {
    std::vector<SceneObject*> lasting = Stage::Lasting().TopObjects(); // each leaves the list
    for (SceneObject* object : lasting) object->Destroy();
    Stage::Set(std::make_unique<Scene>("Preview"));
    return *Stage::Running();
}

/// Puts the template on the stage, with whatever it needs to be seen.
bool Show(const std::string& name) {
    Scene& scene = EmptyStage();
    const SceneObject* original = Templates::Get(name);
    if (!original) return false;
    bool isPiece = original->Find<UiRect>() && !original->Find<Canvas>();
    SceneObject* canvas = nullptr;
    if (isPiece) {
        canvas = &scene.Make("Canvas");
        canvas->Add<Canvas>();
    }
    SceneObject& shown = original->CopyTo(scene, canvas);
    shown.SetActive(true);
    if (isPiece) shown.SetPosition(Screen::Size() / 2);
    if (!scene.MainCamera()) scene.Make("Camera").Add<Camera>().SetBackground(SheetColor);
    return true;
}

void Play(float seconds) {
    constexpr float Step = 1.0f / 60;
    for (auto frames = std::lround(seconds / Step); frames > 0; frames--) Application::Step(Step);
    Application::Step(0);
}

PixelPicture TakePicture(const Wishes& wishes) { return {wishes.Width, wishes.Height, Application::TakePicture()}; }

/// What is seen of everything on the stage, with some air around it, from the upper left corner.
Rect SeenArea(const Wishes& wishes) {
    constexpr float Air = 24;
    std::optional<Rect> all;
    for (const SeenObject& seen : ScreenReader::All()) all = all ? all->Including(seen.Area) : seen.Area;
    auto width = static_cast<float>(wishes.Width), height = static_cast<float>(wishes.Height);
    Rect area = all.value_or(Rect{{0, 0}, {width, height}});
    area = Rect{area.Min - Vector2{Air, Air}, area.Max + Vector2{Air, Air}}.CutBy({{0, 0}, {width, height}});
    return {{area.Min.X, height - area.Max.Y}, {area.Max.X, height - area.Min.Y}};
}

void ShowName(const std::string& name) {
    Scene& scene = EmptyStage();
    SceneObject& canvas = scene.Make("Canvas");
    canvas.Add<Canvas>();
    scene.Make("Camera").Add<Camera>().SetBackground(SheetColor);
    Label& label = scene.Make("Name", &canvas).Add<Label>();
    label.SetStyle("TextLight");
    label.SetSize(28);
    label.SetText(name);
}

void DrawSheets(const Wishes& wishes) {
    constexpr int Columns = 3;
    constexpr float CellWidth = 640, CellHeight = 400, NameHeight = 50;
    std::filesystem::create_directories(wishes.SheetFolder);
    std::map<std::string, std::vector<std::string>> folders;
    for (const std::string& name : Templates::Names()) folders[name.substr(0, name.find('/'))].push_back(name);
    for (const auto& [folder, names] : folders) {
        size_t rows = (names.size() + Columns - 1) / Columns;
        PixelSheet sheet(Columns * static_cast<int>(CellWidth), static_cast<int>(rows) * static_cast<int>(CellHeight),
                         SheetColor);
        for (size_t i = 0; i < names.size(); i++) {
            if (!Show(names[i])) continue;
            Play(wishes.At);
            size_t column = i % Columns, row = i / Columns;
            Rect cell = Rect::OfSize({static_cast<float>(column) * CellWidth, static_cast<float>(row) * CellHeight},
                                     {CellWidth, CellHeight});
            sheet.Add(TakePicture(wishes), SeenArea(wishes), {cell.Min, cell.Max - Vector2{0, NameHeight}});
            ShowName(names[i]);
            Play(0);
            sheet.Add(TakePicture(wishes), SeenArea(wishes), {{cell.Min.X, cell.Max.Y - NameHeight}, cell.Max});
        }
        sheet.Save(wishes.SheetFolder + "/" + folder + ".png");
    }
}

} // namespace

int main(int count, char** words) {
    try {
        Wishes wishes = ReadWishes(count, words);
        Application::Start({.Screen = {.Width = wishes.Width, .Height = wishes.Height, .IsOffscreen = true},
                            .PlayerFolder = {},
                            .Language = wishes.Language,
                            .HasSound = false});
        Game::Prepare();
        bool isShown = !wishes.SheetFolder.empty() || Show(wishes.Template);
        if (!wishes.SheetFolder.empty()) {
            DrawSheets(wishes);
        } else if (isShown) {
            Play(wishes.At);
            Application::SavePicture(wishes.File);
        }
        Application::End();
        return isShown ? 0 : 1;
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}
