// The ground of the town: thousands of small pictures side by side. They are drawn once into textures, each a square
// patch of the world, and only these are shown. So there are no seams, and the ground costs next to nothing.
//
// Patches are made of what is seen, as fine as the zoom needs. When that changes, the old ones are shown until the new
// ones are complete, a few frames later: no finger feels it.
#pragma once
#include "engine/device/picture.h"
#include "engine/scene/draw_list.h"
#include "game/city/map/map_models.h"

#include <memory>
#include <vector>

class GroundView final : public Drawn {
public:
    /// Its object stands at the origin of the world.
    void Show(const std::vector<GroundModel>& ground);

    void Draw(Painter& painter, const Affine& toWorld) override;
    Rect LocalBounds() const override { return _bounds; }
    void Describe(auto& field) { Drawn::Describe(field); }

private:
    struct Piece {
        PictureRef Picture;
        Rect Area;
    };
    struct Patch {
        int Fineness;
        int X, Y; // its number in the world, to the right and upwards
        std::shared_ptr<Texture> Drawn;
        uint64_t LastUse;

        Rect Area() const;
    };

    /// Draws what is missing, but no more than `most` patches. False when there are still others.
    bool Prepare(Painter& painter, int fineness, const Rect& seen, int most);
    void DrawPatch(Painter& painter, const Patch& patch) const;
    void DrawPieces(Painter& painter, const Rect& area) const;

    std::vector<Piece> _pieces; // in the order in which they are drawn
    Rect _bounds;
    bool _hasPixels = false; // all pictures have arrived
    std::vector<Patch> _patches;
    int _fineness = 0; // of what is shown; 0 before the first time
    uint64_t _draws = 0;
};
