// The painter over SDL's renderer. Quads are collected as long as texture, blend and clip stay the same, and then drawn
// with one call.
#pragma once
#include "engine/device/painter.h"

#include <SDL_render.h>
#include <array>

class SdlPainter final : public Painter {
public:
    explicit SdlPainter(SDL_Renderer* renderer);

    void BeginFrame(Vector2 size, Color background);
    void EndFrame() { Flush(); }
    /// For measuring what comes before the drawing: nothing reaches the graphics card.
    void SetDiscarding(bool isDiscarding) { _isDiscarding = isDiscarding; }

    void SetView(const Affine& view) override;
    const Affine& View() const override { return _view; }
    void SetTint(Color tint) override { _tint = tint; }
    void SetBlend(BlendKind blend) override;
    void SetClip(const Rect* area) override;
    void SetLight(const LightBand* light) override;

    void DrawPicture(const Picture& picture, const Affine& place, const Rect& area, Color color) override;
    void DrawSliced(const Picture& picture, const Affine& place, const Rect& area, Color color,
                    float borderScale) override;
    void DrawTiled(const Picture& picture, const Affine& place, const Rect& area, Color color,
                   float tileScale) override;
    void DrawFilled(const Picture& picture, const Affine& place, const Rect& area, Color color, FillSide from,
                    float amount) override;
    void DrawRolling(const Picture& picture, const Affine& place, const Rect& area, Color color,
                     const Rect& part) override;
    void DrawRect(const Affine& place, const Rect& area, Color color) override;
    void DrawTriangles(const Texture* texture, const Affine& place, std::span<const PainterVertex> vertices) override;

    std::shared_ptr<Texture> MakeTarget(Vector2 size) override;
    bool IsLost(const Texture& target) const override;
    void BeginTarget(Texture& target) override;
    void EndTarget() override;
    void DrawTarget(const Texture& target, Vector2 corner, Color color) override;
    void StretchTarget(const Texture& target, const Affine& place, const Rect& area) override;

    int DrawCalls() const override { return _calls; }

private:
    static constexpr size_t MostQuads = 2048; // in one call

    /// What one texture pixel of a picture becomes on the screen: `ToScreen` leads from the picture's own pixels,
    /// counted from its lower left corner.
    struct Placed {
        Affine ToScreen;
        bool IsWhole; // each pixel of the texture fills exactly one of the screen
    };
    Placed Place(const Picture& picture, const Affine& place, const Rect& area) const;
    void DrawRepeated(const Picture& picture, const Affine& toScreen, const Rect& part, SDL_Color color);

    void SetSize(Vector2 size);
    void Quad(SDL_Texture* texture, const Affine& toScreen, const Rect& area, const Rect& source, SDL_Color color);
    void LitQuad(SDL_Texture* texture, const std::array<SDL_Vertex, 4>& corners);
    bool CopyTurned(const Picture& picture, const Affine& toScreen, SDL_Color color);
    void Flush();
    SDL_BlendMode BlendMode() const;
    SDL_Color Tinted(Color color) const;

    SDL_Renderer* _renderer;
    bool _isSoftware;
    bool _isDiscarding = false;

    // What is being collected.
    SDL_Texture* _texture = nullptr;
    BlendKind _blend = BlendKind::Normal;
    bool _isOpaque = false;
    size_t _quads = 0;
    std::array<SDL_Vertex, MostQuads * 4> _vertices;
    std::array<uint16_t, MostQuads * 6> _indices; // always the same

    // Pixels of the screen count from the lower left corner, those of SDL from the upper left one.
    Affine _view, _toScreen;
    Color _tint;
    Vector2 _size;
    Rect _seen; // what lies outside is not drawn at all
    std::optional<Rect> _clip;
    std::optional<LightBand> _light; // its points count from the upper left corner
    struct {
        Affine View;
        Color Tint;
        Vector2 Size;
        std::optional<Rect> Clip;
    } _beforeTarget;
    int _calls = 0;
};
