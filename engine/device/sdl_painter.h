// The painter over SDL's renderer: collects quads and hands them over in as few calls as textures, blends and clips
// allow.
#pragma once
#include "engine/device/painter.h"
#include "engine/device/texture.h"

#include <SDL_render.h>

class SdlPainter final : public Painter {
public:
    explicit SdlPainter(SDL_Renderer* renderer);
    ~SdlPainter() override;

    void BeginFrame(Vector2 size, Color background);
    void EndFrame();
    /// All targets must be drawn anew.
    void LoseTargets();

    void SetView(const Affine& view) override;
    const Affine& View() const override { return _view; }
    void SetTint(Color tint) override { _tint = tint; }
    Color Tint() const override { return _tint; }
    void SetBlend(BlendKind blend) override;
    void SetClip(const Rect* area) override;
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
    bool IsLost(const Texture& target) const override { return target.IsLost; }
    void BeginTarget(Texture& target) override;
    void EndTarget() override;
    void DrawTarget(const Texture& target, Vector2 corner, Color color) override;
    int DrawCalls() const override { return _calls; }

    /// One letter, or any other part of a texture: both rectangles from their lower left corners.
    void DrawPart(const Texture& texture, const Affine& place, const Rect& area, const Rect& source, Color color);

private:
    struct Grid {
        float Places[4], Sources[4];
    };
    void Use(SDL_Texture* texture);
    void Flush();
    bool CopyUpright(const Affine& toScreen, const Rect& area, const Rect& source, SDL_Color color);
    void Quad(const Affine& toScreen, const Rect& area, const Rect& source, SDL_Color color);
    void WholeQuad(const Affine& toScreen, const Rect& area, const Rect& source, SDL_Color color, Vector2 pixels);
    SDL_Color Tinted(Color color) const;

    SDL_Renderer* _renderer;
    bool _isSoftware = false;
    std::vector<SDL_Vertex> _vertices;
    std::vector<int> _indices; // of quads, made once
    SDL_Texture* _texture = nullptr;
    BlendKind _blend = BlendKind::Normal;
    Affine _view;
    Color _tint;
    Vector2 _size;
    int _calls = 0;
    std::vector<std::weak_ptr<Texture>> _targets;
};
