#include "game/city/map/ground_view.h"

#include "engine/device/painter.h"
#include "engine/device/screen.h"
#include "engine/scene/component_class.h"

COMPONENT(GroundView)

namespace {

constexpr float PatchPixels = 512;
constexpr float Rim = 1;                  // pixels of its neighbours around a patch
constexpr Vector2 Overlap{0.07f, 0.035f}; // of the pieces, whose edges are soft
constexpr int PatchesInAFrame = 2;        // while there are others to show
constexpr int FarthestStep = 2;           // the old patches would be too many, or too rough
constexpr uint64_t KeptDraws = 60;        // without being seen
constexpr size_t EnoughPatches = 24;      // each takes a MB; then only those stay that are seen

/// Pixels for a unit of the world. Every second step has twice as many.
float PixelsOf(int fineness) { return 10 * std::pow(2.0f, static_cast<float>(fineness) / 2); }

int FinenessFor(float pixels) {
    constexpr float Stretch = 1.05f; // nobody sees that
    return std::max(1, static_cast<int>(std::ceil(2 * std::log2(pixels / Stretch / 10))));
}

} // namespace

Rect GroundView::Patch::Area() const {
    float length = PatchPixels / PixelsOf(Fineness);
    auto x = static_cast<float>(X), y = static_cast<float>(Y);
    return {{x * length, y * length}, {(x + 1) * length, (y + 1) * length}}; // equal numbers where two of them meet
}

void GroundView::Show(const std::vector<GroundModel>& ground) {
    _pieces.clear();
    _patches.clear();
    _bounds = {};
    for (const GroundModel& model : ground)
        if (PictureRef picture = Pictures::Get(model.Picture))
            for (Vector2 place : model.Places) {
                _pieces.push_back({picture, Rect::Around(place, picture->Size / CityPixels + Overlap)});
                _bounds = _bounds.Including(_pieces.back().Area);
            }
    LookChanged();
}

void GroundView::Draw(Painter& painter, const Affine&) {
    Affine view = painter.View();
    Rect seen = view.Inverse().Around({{0, 0}, Screen::Size()}).CutBy(_bounds);
    if (seen.IsEmpty()) return;
    if (!_hasPixels && !Pictures::AreReady()) return DrawPieces(painter, seen);
    _hasPixels = true;
    _draws++;

    int wanted = FinenessFor(view.A);
    if (wanted != _fineness &&
        (std::abs(wanted - _fineness) > FarthestStep || Prepare(painter, wanted, seen, PatchesInAFrame)))
        _fineness = wanted;
    Prepare(painter, _fineness, seen, std::numeric_limits<int>::max());
    for (const Patch& patch : _patches)
        if (patch.Fineness == _fineness && patch.LastUse == _draws)
            painter.StretchTarget(*patch.Drawn, {}, patch.Area());
    uint64_t kept = _patches.size() > EnoughPatches ? 0 : KeptDraws;
    std::erase_if(_patches, [=, this](const Patch& patch) { return patch.LastUse + kept < _draws; });
}

bool GroundView::Prepare(Painter& painter, int fineness, const Rect& seen, int most) {
    float length = PatchPixels / PixelsOf(fineness);
    auto numberAt = [length](float place) { return static_cast<int>(std::floor(place / length)); };
    for (int y = numberAt(seen.Min.Y); y <= numberAt(seen.Max.Y); y++)
        for (int x = numberAt(seen.Min.X); x <= numberAt(seen.Max.X); x++) {
            auto patch = std::ranges::find_if(
                _patches, [&](const Patch& one) { return one.Fineness == fineness && one.X == x && one.Y == y; });
            if (patch == _patches.end()) {
                constexpr float Side = PatchPixels + 2 * Rim;
                patch = _patches.insert(patch, {fineness, x, y, painter.MakeTarget({Side, Side}), _draws});
            }
            if (painter.IsLost(*patch->Drawn)) { // or new
                if (most-- == 0) return false;
                DrawPatch(painter, *patch);
            }
            patch->LastUse = _draws;
        }
    return true;
}

void GroundView::DrawPatch(Painter& painter, const Patch& patch) const {
    float pixels = PixelsOf(patch.Fineness);
    Rect area = patch.Area();
    painter.BeginTarget(*patch.Drawn);
    painter.SetView({pixels, 0, 0, pixels, Rim - area.Min.X * pixels, Rim - area.Min.Y * pixels});
    DrawPieces(painter, {area.Min - Vector2{Rim, Rim} / pixels, area.Max + Vector2{Rim, Rim} / pixels});
    painter.EndTarget();
}

/// Twice: what would shine through the soft edges is the same ground once more, a little larger.
void GroundView::DrawPieces(Painter& painter, const Rect& area) const {
    for (Vector2 more : {Overlap * 2, Vector2()})
        for (const Piece& piece : _pieces)
            if (piece.Area.Overlaps(area))
                painter.DrawPicture(*piece.Picture, {}, {piece.Area.Min - more, piece.Area.Max + more}, {});
}
