#include "engine/ui/ui_rect.h"

#include "engine/scene/component_class.h"
#include "engine/ui/canvas.h"

#include <charconv>

COMPONENT(UiRect)

// ---- Anchors and points in templates

namespace {

struct NamedAnchor {
    std::string_view Name;
    UiAnchor Anchor;
};
constexpr NamedAnchor namedAnchors[] = {
    {"Centre", {{0.5f, 0.5f}, {0.5f, 0.5f}}},
    {"Left", {{0, 0.5f}, {0, 0.5f}}},
    {"TopLeft", {{0, 1}, {0, 1}}},
    {"Top", {{0.5f, 1}, {0.5f, 1}}},
    {"TopRight", {{1, 1}, {1, 1}}},
    {"Right", {{1, 0.5f}, {1, 0.5f}}},
    {"BottomRight", {{1, 0}, {1, 0}}},
    {"Bottom", {{0.5f, 0}, {0.5f, 0}}},
    {"BottomLeft", {{0, 0}, {0, 0}}},
    {"Stretch", {{0, 0}, {1, 1}}},
    {"StretchTop", {{0, 1}, {1, 1}}},
    {"StretchMiddle", {{0, 0.5f}, {1, 0.5f}}},
    {"StretchBottom", {{0, 0}, {1, 0}}},
    {"StretchLeft", {{0, 0}, {0, 1}}},
    {"StretchCentre", {{0.5f, 0}, {0.5f, 1}}},
    {"StretchRight", {{1, 0}, {1, 1}}},
};

// "0.3 1" or "0 0.5 1 1".
std::optional<UiAnchor> ParseShares(std::string_view text) {
    float shares[4];
    size_t count = 0;
    const char* next = text.data();
    const char* end = next + text.size();
    while (next != end) {
        if (count == std::size(shares)) return std::nullopt;
        auto [after, error] = std::from_chars(next, end, shares[count++]);
        if (error != std::errc{} || (after != end && *after != ' ')) return std::nullopt;
        next = after == end ? end : after + 1;
    }
    if (count == 2) return UiAnchor::At({shares[0], shares[1]});
    if (count == 4) return UiAnchor{{shares[0], shares[1]}, {shares[2], shares[3]}};
    return std::nullopt;
}

std::optional<UiAnchor> ParseAnchor(std::string_view text) {
    for (const NamedAnchor& one : namedAnchors)
        if (one.Name == text) return one.Anchor;
    return ParseShares(text);
}

std::string WriteAnchor(const UiAnchor& anchor) {
    for (const NamedAnchor& one : namedAnchors)
        if (one.Anchor == anchor) return std::string(one.Name);
    if (anchor.Min == anchor.Max) return fmt::format("{} {}", anchor.Min.X, anchor.Min.Y);
    return fmt::format("{} {} {} {}", anchor.Min.X, anchor.Min.Y, anchor.Max.X, anchor.Max.Y);
}

} // namespace

ValueType CustomValue<UiAnchor>::Make() {
    ValueType type{ValueKind::Named, &typeid(UiAnchor), sizeof(UiAnchor)};
    type.FromName = [](void* value, std::string_view name) {
        std::optional<UiAnchor> anchor = ParseAnchor(name);
        if (anchor) *static_cast<UiAnchor*>(value) = *anchor;
        return anchor.has_value();
    };
    type.ToName = [](const void* value) { return WriteAnchor(*static_cast<const UiAnchor*>(value)); };
    return type;
}

ValueType CustomValue<UiPoint>::Make() {
    ValueType type{ValueKind::Named, &typeid(UiPoint), sizeof(UiPoint)};
    type.FromName = [](void* value, std::string_view name) {
        std::optional<UiAnchor> anchor = ParseAnchor(name);
        if (!anchor || anchor->Min != anchor->Max) return false;
        static_cast<UiPoint*>(value)->Share = anchor->Min;
        return true;
    };
    type.ToName = [](const void* value) {
        return WriteAnchor(UiAnchor::At(static_cast<const UiPoint*>(value)->Share));
    };
    return type;
}

ValueType CustomValue<Sides>::Make() {
    ValueType type{ValueKind::Record, &typeid(Sides), sizeof(Sides)};
    type.Fields = []() -> const RecordFields& {
        static const RecordFields fields = [] {
            RecordFields list(typeid(Sides));
            list.Add({"Left", offsetof(Sides, Left), &TypeOf<float>(), Plain});
            list.Add({"Top", offsetof(Sides, Top), &TypeOf<float>(), Plain});
            list.Add({"Right", offsetof(Sides, Right), &TypeOf<float>(), Plain});
            list.Add({"Bottom", offsetof(Sides, Bottom), &TypeOf<float>(), Plain});
            return list;
        }();
        return fields;
    };
    return type;
}

// ---- How it is held

namespace {

// The two margins along an axis, that at the lower end first.
float& LowMargin(Axis axis, Sides& sides) { return axis == Axis::X ? sides.Left : sides.Bottom; }
float& HighMargin(Axis axis, Sides& sides) { return axis == Axis::X ? sides.Right : sides.Top; }
float LowMargin(Axis axis, const Sides& sides) { return axis == Axis::X ? sides.Left : sides.Bottom; }
float HighMargin(Axis axis, const Sides& sides) { return axis == Axis::X ? sides.Right : sides.Top; }

} // namespace

UiRect& UiRect::Of(SceneObject& object) {
    if (UiRect* found = Find(object)) return *found;
    Vector2 position = object.LocalPosition().XY();
    UiRect& added = object.Add<UiRect>();
    added.SetAnchoredPosition(position);
    return added;
}

void UiRect::SetAnchor(UiAnchor anchor) {
    Vector2 size = Size(), position = AnchoredPosition();
    bool wasStretched[] = {IsStretched(Axis::X), IsStretched(Axis::Y)};
    _anchor = anchor;
    for (Axis axis : {Axis::X, Axis::Y})
        if (wasStretched[static_cast<int>(axis)] != IsStretched(axis)) {
            SetLength(axis, Along(axis, size));
            SetPositionAlong(axis, Along(axis, position));
        }
    Object().PlaceChanged();
}

void UiRect::FillParent() {
    _anchor = UiAnchor::Stretch();
    SetMargins({});
}

void UiRect::SetMargins(Sides margins) {
    _margins = margins;
    Object().PlaceChanged();
}

void UiRect::SetPivot(Vector2 pivot) {
    const SceneObject& object = Object();
    Affine toParent = Affine::Of(LocalPosition(), object.LocalRotation(), object.LocalScale());
    Vector2 place = toParent * Area().At(pivot);
    _pivot.Share = pivot;
    OnLocalPositionSet(place);
    Object().PlaceChanged();
}

// ---- Place and size

Rect UiRect::AreaAbove() const {
    const SceneObject* parent = Object().Parent();
    const UiRect* above = parent ? Find(*parent) : nullptr;
    return above ? above->Area() : Rect{};
}

float UiRect::PositionAlong(Axis axis) const {
    if (!IsStretched(axis)) return Along(axis, _position);
    float pivot = Along(axis, Pivot());
    return LowMargin(axis, _margins) * (1 - pivot) - HighMargin(axis, _margins) * pivot;
}

void UiRect::SetPositionAlong(Axis axis, float position) {
    if (IsStretched(axis)) {
        float way = position - PositionAlong(axis);
        LowMargin(axis, _margins) += way;
        HighMargin(axis, _margins) -= way;
    } else {
        Along(axis, _position) = position;
    }
}

void UiRect::SetAnchoredPosition(Vector2 position) {
    if (position == AnchoredPosition()) return;
    SetPositionAlong(Axis::X, position.X);
    SetPositionAlong(Axis::Y, position.Y);
    Object().PlaceChanged();
}

float UiRect::Length(Axis axis) const {
    if (IsStretched(axis)) {
        float part = Along(axis, _anchor.Max) - Along(axis, _anchor.Min);
        float length = part * Along(axis, AreaAbove().Size());
        return std::max(0.0f, length - LowMargin(axis, _margins) - HighMargin(axis, _margins));
    }
    float length = Along(axis, _size);
    if (length != ByContent) return length;
    const UiContent* content = Content();
    return content ? Along(axis, content->NeededSize()) : 0;
}

void UiRect::SetLength(Axis axis, float length) {
    if (IsStretched(axis)) {
        if (length == ByContent) return; // it follows the one above
        float change = Length(axis) - length, pivot = Along(axis, Pivot());
        LowMargin(axis, _margins) += change * pivot;
        HighMargin(axis, _margins) += change * (1 - pivot);
    } else {
        Along(axis, _size) = length;
    }
}

void UiRect::SetSize(Vector2 size) {
    SetLength(Axis::X, size.X);
    SetLength(Axis::Y, size.Y);
    Object().PlaceChanged();
}

void UiRect::SetLookScale(float scale) {
    _lookScale = scale;
    Object().PlaceChanged();
}

void UiRect::ContentChanged() {
    if (IsByContent(Axis::X) || IsByContent(Axis::Y)) Object().PlaceChanged();
}

const UiContent* UiRect::Content() const {
    const auto& components = Object().Components();
    if (_componentsAsked == components.size()) return _content; // components are never taken away
    _componentsAsked = components.size();
    for (const auto& component : components)
        if (auto* content = dynamic_cast<const UiContent*>(component.get()))
            if (!_content || content->ContentKind() > _content->ContentKind()) _content = content;
    return _content;
}

std::array<Vector2, 4> UiRect::Corners() const {
    return {WorldPoint({0, 0}), WorldPoint({0, 1}), WorldPoint({1, 1}), WorldPoint({1, 0})};
}

Vector2 UiRect::PointIn(const SceneObject& other, Vector2 point) const {
    return Canvas::ToScreen(other).Inverse() * (Canvas::ToScreen(Object()) * point);
}

Rect UiRect::AreaIn(const SceneObject& other) const {
    return (Canvas::ToScreen(other).Inverse() * Canvas::ToScreen(Object())).Around(Area());
}

// ---- For the engine

void UiRect::OnAttached() {
    if (Find(Object())) throw std::logic_error("\"" + Object().Name() + "\" has two rectangles");
    Object().SetPlaceRule(this);
}

void UiRect::OnFieldsRead() {
    if (_size.X == 0) _size.X = ByContent;
    if (_size.Y == 0) _size.Y = ByContent;
}

float UiRect::LocalPosition(Axis axis) const {
    Rect above = AreaAbove();
    float start = Along(axis, above.Min), length = Along(axis, above.Size());
    if (!IsStretched(axis)) return start + length * Along(axis, _anchor.Min) + Along(axis, _position);
    float low = start + length * Along(axis, _anchor.Min) + LowMargin(axis, _margins);
    return low + Length(axis) * Along(axis, Pivot());
}

void UiRect::TakeRoom(Axis axis, float low, float length, float ownScale) {
    Rect above = AreaAbove();
    float start = Along(axis, above.Min), lengthAbove = Along(axis, above.Size());
    if (IsStretched(axis)) {
        float lowMargin = low - start - lengthAbove * Along(axis, _anchor.Min);
        float highMargin = start + lengthAbove * Along(axis, _anchor.Max) - low - length;
        if (LowMargin(axis, _margins) == lowMargin && HighMargin(axis, _margins) == highMargin) return;
        LowMargin(axis, _margins) = lowMargin;
        HighMargin(axis, _margins) = highMargin;
    } else {
        float pivot = low + Length(axis) * ownScale * Along(axis, Pivot());
        float position = pivot - start - lengthAbove * Along(axis, _anchor.Min);
        if (Along(axis, _position) == position) return;
        Along(axis, _position) = position;
    }
    Object().PlaceChanged();
}

void UiRect::OnLocalPositionSet(Vector2 position) {
    for (Axis axis : {Axis::X, Axis::Y}) {
        float way = Along(axis, position) - LocalPosition(axis);
        SetPositionAlong(axis, PositionAlong(axis) + way);
    }
}
