// The order in which things are drawn, and touched.
//
// First the world: by layer, then order number, then depth (the farther first), then the order of the tree. A DrawGroup
// is drawn as one, with everything below it. Then the canvases of the user interface by their order, each in the order
// of its tree. The list is made anew only when something appears, disappears or changes its rank; for those who come
// nearer or go farther it is sorted again.
#pragma once
#include "engine/base/fields.h"
#include "engine/base/geometry.h"
#include "engine/base/records.h"
#include "engine/scene/component.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Painter;
class SceneObject;

/// Names of the layers of the world, from the back to the front. The game sets them once; an unknown name counts as the
/// first one.
class DrawLayers {
public:
    static void Set(std::vector<std::string> names);
    static int RankOf(std::string_view name);
};

/// Where something stands among what is drawn in the world.
struct DrawRank {
    std::string Layer;
    int Order = 0;
    FIELDS(Layer, Order)
    bool operator==(const DrawRank&) const = default;
};

/// Base of all components that draw something.
class Drawn : public Component {
public:
    /// Draws with the object's own points; `toWorld` leads on to the world or the canvas.
    virtual void Draw(Painter& painter, const Affine& toWorld) = 0;
    /// What it covers, in the object's own points.
    virtual Rect LocalBounds() const = 0;
    /// The upright rectangle around it in the world, or on the canvas.
    Rect Bounds() const;
    /// Whether a point of the world, or of the canvas, lies on it.
    bool Covers(Vector2 worldPoint) const;
    /// Whether touches end here: of all such pieces at a point the topmost gets them, even when it is transparent.
    virtual bool TakesHits() const { return false; }

    bool IsShown() const { return _isShown; }
    void SetShown(bool isShown); // apart from the object's active state
    ::Color Color() const { return _color; }
    void SetColor(::Color color);
    void SetAlpha(float alpha) { SetColor(_color.WithAlpha(alpha)); }
    const DrawRank& Rank() const { return _rank; }
    void SetRank(DrawRank rank);
    void SetOrder(int order) { SetRank({_rank.Layer, order}); }
    /// Changes whenever its look does.
    uint32_t LookVersion() const { return _lookVersion; }

    void Describe(auto& field) {
        field("Shown", _isShown);
        field("Color", _color);
        field("Rank", _rank);
    }

protected:
    /// Whoever changes what Draw shows says so: what does not change is drawn only once.
    void LookChanged() { _lookVersion++; }

private:
    bool _isShown = true;
    ::Color _color;
    DrawRank _rank;
    uint32_t _lookVersion = 0;
};

/// Draws everything below its object as one, at one rank of the world.
class DrawGroup : public Component {
public:
    const DrawRank& Rank() const { return _rank; }
    void SetRank(DrawRank rank);
    void Describe(auto& field) { field("Rank", _rank); }

private:
    DrawRank _rank;
};

/// Fades, or closes to touches, everything below its object.
class CanvasGroup : public Component {
public:
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha) { _alpha = alpha; }
    void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }
    void SetTakesHits(bool takesHits) { _takesHits = takesHits; }

    void Describe(auto& field) {
        field("Alpha", _alpha);
        field("Interactable", _isInteractable);
        field("TakesHits", _takesHits);
    }

    // The questions again, with all groups above counted in.
    float AlphaInTree() const { return _above ? _alpha * _above->AlphaInTree() : _alpha; }
    bool IsInteractableInTree() const { return _isInteractable && (!_above || _above->IsInteractableInTree()); }
    bool TakesHitsInTree() const { return _takesHits && (!_above || _above->TakesHitsInTree()); }

private:
    friend class DrawList;
    float _alpha = 1;
    bool _isInteractable = true;
    bool _takesHits = true;
    const CanvasGroup* _above = nullptr; // as of the last update of the list
};

/// Cuts off what lies outside of a rectangle, for everything below its object.
class ClipArea : public Component {
public:
    /// In the object's own points.
    virtual Rect Area() const = 0;
    /// In the world, or on the canvas, cut by all clips above.
    Rect AreaInTree() const;

private:
    friend class DrawList;
    const ClipArea* _above = nullptr;
};

/// A component whose tree is laid over the screen, above all worlds: a canvas of the user interface.
class ScreenLayer {
public:
    /// Higher ones are drawn above lower ones; equal ones in the order of the tree.
    virtual int SortingOrder() const = 0;

protected:
    ~ScreenLayer() = default;
};

/// One thing to draw, with the nearest group and clip above it.
struct DrawItem {
    Drawn* What = nullptr;
    const CanvasGroup* Group = nullptr;
    const ClipArea* Clip = nullptr;
};

struct DrawnLayer {
    ScreenLayer* Layer;
    std::vector<DrawItem> Items;
};

class DrawList {
public:
    /// Something has appeared, disappeared, or changed its rank or its place in the tree.
    void TreeChanged() { _isCurrent = false; }
    void DepthChanged() { _isSorted = false; }

    /// Brings the list up to date when that is needed.
    void Update(const std::vector<SceneObject*>& topObjects);
    const std::vector<DrawItem>& World() const { return _world; }
    const std::vector<std::unique_ptr<DrawnLayer>>& Layers() const { return _layers; }

    void DrawWorld(Painter& painter, const Affine& toScreen) { DrawItems(painter, _world, toScreen); }
    static void DrawItems(Painter& painter, const std::vector<DrawItem>& items, const Affine& toScreen);

private:
    struct Ranked {
        int Layer, Order;
        float Depth;
        size_t Place; // in the order of the tree
        const SceneObject* Object;
        DrawItem Item;
        std::vector<Ranked> Group; // drawn as one, in the place of the item

        static Ranked Of(const DrawRank& rank, const SceneObject& object, size_t place);
        bool operator<(const Ranked& other) const;
    };
    struct Surroundings {
        CanvasGroup* Group = nullptr;
        ClipArea* Clip = nullptr;
        std::vector<DrawItem>* Layer = nullptr; // of a screen layer: everything goes there in the order of the tree
    };
    void Collect(SceneObject& object, Surroundings around, std::vector<Ranked>& world);
    static void Sort(std::vector<Ranked>& all);
    /// False when the order is still the same.
    static bool SortAgain(std::vector<Ranked>& all);
    static void Append(const std::vector<Ranked>& from, std::vector<DrawItem>& to);

    std::vector<Ranked> _rankedWorld;
    std::vector<DrawItem> _world;
    std::vector<std::unique_ptr<DrawnLayer>> _layers; // in the order of the tree
    bool _isCurrent = false;
    bool _isSorted = false;
};
