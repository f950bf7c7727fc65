/*
 * Turns the tree of scene objects into flat lists of things to draw, and paints them. Update has
 * Collect walk the active objects, which links every group and clip to the one above it and sends
 * each Drawn either to the ranked world or to the list of its screen layer. The ranked world is a
 * tree of its own, sorted level by level and then flattened by Append. The setters of rank only
 * mark the list as outdated, so new ranks count from the next Update on, and DrawItems relies on
 * the links that Update left.
 */
#include "engine/scene/draw_list.h"

#include "engine/base/log.h"
#include "engine/device/painter.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"

DESCRIBED(DrawRank)
COMPONENT(DrawGroup)
COMPONENT(CanvasGroup)

// ---- Layers

namespace {
std::vector<std::string> layerNames;
}

// Ranks are looked up while the list is collected, so a list that is already made keeps its old
// numbers until the tree changes.
void DrawLayers::Set(std::vector<std::string> names) { layerNames = std::move(names); }

int DrawLayers::RankOf(std::string_view name) {
    // No name means the backmost layer, without a warning, even when no layers have been set.
    if (name.empty()) return 0;
    auto found = std::find(layerNames.begin(), layerNames.end(), name);
    if (found != layerNames.end()) return static_cast<int>(found - layerNames.begin());
    Log::Warning("there is no drawing layer \"" + std::string(name) + "\"");
    layerNames.emplace_back(name); // said once; it lies in front of all others then
    return static_cast<int>(layerNames.size()) - 1;
}

// ---- What draws

Rect Drawn::Bounds() const { return Object().ToWorld().Around(LocalBounds()); }

// An object scaled to nothing has no way back from world to own points, so the determinant is
// asked first.
bool Drawn::Covers(Vector2 worldPoint) const {
    return Object().ToWorld().Determinant() != 0 && LocalBounds().Contains(Object().ToLocal(worldPoint));
}

// A hidden piece keeps its place in the list and DrawItems passes over it, so nothing has to be
// collected again.
void Drawn::SetShown(bool isShown) {
    if (_isShown == isShown) return;
    _isShown = isShown;
    LookChanged();
}

void Drawn::SetColor(::Color color) {
    if (_color == color) return;
    _color = color;
    LookChanged();
}

void Drawn::SetRank(DrawRank rank) {
    if (_rank == rank) return;
    _rank = std::move(rank);
    // Inactive objects are not in the list, so their rank is simply read when they are next
    // collected.
    if (IsActive()) Scene().Drawing().TreeChanged();
}

void DrawGroup::SetRank(DrawRank rank) {
    if (_rank == rank) return;
    _rank = std::move(rank);
    if (IsActive()) Scene().Drawing().TreeChanged();
}

Rect ClipArea::AreaInTree() const {
    Rect cut = Object().ToWorld().Around(Area());
    return _above ? cut.CutBy(_above->AreaInTree()) : cut;
}

// ---- The list

DrawList::Ranked DrawList::Ranked::Of(const DrawRank& rank, const SceneObject& object, size_t place) {
    return {DrawLayers::RankOf(rank.Layer), rank.Order, object.Position().Z, place, &object, {}, {}};
}

// The place in the tree decides last, which gives equal ranks a fixed order although std::sort is
// not stable. With the same layer and order, depth 5 comes before depth 3, and so lies behind it.
bool DrawList::Ranked::operator<(const Ranked& other) const {
    if (Layer != other.Layer) return Layer < other.Layer;
    if (Order != other.Order) return Order < other.Order;
    if (Depth != other.Depth) return Depth > other.Depth;
    return Place < other.Place;
}

void DrawList::Sort(std::vector<Ranked>& all) {
    std::sort(all.begin(), all.end());
    for (Ranked& one : all) Sort(one.Group);
}

// Only a few have moved, and not far: each of them is put into its place.
bool DrawList::SortAgain(std::vector<Ranked>& all) {
    bool hasChanged = false;
    for (Ranked& one : all) {
        one.Depth = one.Object->Position().Z;
        // The call stands first so that every group is sorted again, even after a change has been
        // found.
        hasChanged = SortAgain(one.Group) || hasChanged;
    }
    // Everything before `one` is already in order. Depths 5, 3, 4 become 5, 4, 3: the 4 belongs
    // before the 3, and the rotation moves it there while the 3 slides back by one.
    for (auto one = all.begin(); one != all.end(); ++one)
        if (one != all.begin() && *one < *std::prev(one)) {
            std::rotate(std::upper_bound(all.begin(), one, *one), one, std::next(one));
            hasChanged = true;
        }
    return hasChanged;
}

void DrawList::Append(const std::vector<Ranked>& from, std::vector<DrawItem>& to) {
    for (const Ranked& one : from) {
        // An entry holds either an item or a group, never both; a group's members follow here in
        // one run, so nothing from outside gets between them.
        if (one.Item.What) to.push_back(one.Item);
        Append(one.Group, to);
    }
}

void DrawList::Collect(SceneObject& object, Surroundings around, std::vector<Ranked>& world) {
    if (!object.IsActive()) return;
    std::vector<Ranked>* into = &world;
    std::vector<Ranked> group;
    const DrawGroup* isGroup = nullptr;
    // All components are looked through before anything is added, so a group or clip also counts
    // for what is drawn by its own object, wherever it stands among the components. `around` is a
    // copy, so siblings do not see these changes.
    for (const auto& component : object.Components()) {
        if (auto* one = dynamic_cast<CanvasGroup*>(component.get())) {
            one->_above = around.Group;
            around.Group = one;
        } else if (auto* clip = dynamic_cast<ClipArea*>(component.get())) {
            clip->_above = around.Clip;
            around.Clip = clip;
        } else if (auto* layer = dynamic_cast<ScreenLayer*>(component.get())) {
            auto& added = _layers.emplace_back(std::make_unique<DrawnLayer>());
            added->Layer = layer;
            // Each layer is allocated on its own, so this pointer stays good while _layers grows.
            around.Layer = &added->Items;
        } else if (auto* drawnAsOne = dynamic_cast<DrawGroup*>(component.get()); drawnAsOne && !around.Layer) {
            isGroup = drawnAsOne;
        }
    }
    if (isGroup) into = &group;
    for (const auto& component : object.Components())
        if (auto* drawn = dynamic_cast<Drawn*>(component.get())) {
            DrawItem item{drawn, around.Group, around.Clip};
            if (around.Layer)
                around.Layer->push_back(item);
            else
                into->emplace_back(Ranked::Of(drawn->Rank(), object, into->size())).Item = item;
        }
    for (SceneObject* child : object.Children()) Collect(*child, around, *into);
    // Added only after the children, once the group is complete. Its rank places the whole of it
    // in `world`; the members' ranks count only among themselves.
    if (isGroup) world.emplace_back(Ranked::Of(isGroup->Rank(), object, world.size())).Group = std::move(group);
}

void DrawList::Update(const std::vector<SceneObject*>& topObjects) {
    bool hasChanged = true;
    if (!_isCurrent) {
        _rankedWorld.clear();
        _layers.clear();
        for (SceneObject* object : topObjects) Collect(*object, {}, _rankedWorld);
        Sort(_rankedWorld);
    } else {
        // Depths are looked at again only after DepthChanged; when the order turns out the same,
        // the flat list is kept.
        hasChanged = !_isSorted && SortAgain(_rankedWorld);
    }
    _isCurrent = _isSorted = true;
    if (!hasChanged) return;
    _world.clear();
    Append(_rankedWorld, _world);
}

// ---- Drawing

void DrawList::DrawItems(Painter& painter, const std::vector<DrawItem>& items, const Affine& toScreen) {
    painter.SetView(toScreen);
    const CanvasGroup* group = nullptr;
    const ClipArea* clip = nullptr;
    float alpha = 1;
    for (const DrawItem& item : items) {
        if (!item.What->IsShown()) continue;
        if (item.Group != group) {
            group = item.Group;
            alpha = group ? group->AlphaInTree() : 1;
            painter.SetTint({1, 1, 1, alpha});
        }
        // Leaving before the clip is looked at is harmless, because `clip` and the painter's clip
        // change only together.
        if (alpha <= 0) continue;
        if (item.Clip != clip) {
            clip = item.Clip;
            Rect area;
            if (clip) {
                Rect world = clip->AreaInTree();
                area = {toScreen * world.Min, toScreen * world.Max};
            }
            painter.SetClip(clip ? &area : nullptr);
        }
        item.What->Draw(painter, item.What->Object().ToWorld());
    }
    // Leaves no tint or clip behind for the next list, whose loop starts out assuming no group and
    // no clip.
    painter.SetTint({});
    painter.SetClip(nullptr);
}
