/*
 * Places the children of all enabled layouts and tells each layout's rectangle how much room they
 * need. Layouts::Settle gives every layout a turn, round after round, until none has changed
 * anything or the rounds run out. In its turn a layout gathers its children and makes a number of
 * all that its arrangement depends on; only when this or its own size differs from last time does
 * it measure and arrange. A kind of layout supplies Measure, Arrange and Settings, and a setting
 * left out of the last would change without being noticed.
 */
#include "engine/ui/layout.h"

#include "engine/scene/component_class.h"
#include "engine/ui/image.h"

#include <bit>

COMPONENT(RowLayout)
COMPONENT(ColumnLayout)
COMPONENT(GridLayout)

namespace {

std::vector<Layout*> active; // mostly those above before those below

/// A number for everything that an arrangement depends on.
class StateNumber {
public:
    // Each part is mixed in before the multiplication, so the order of the parts counts as well as
    // their values.
    void Add(uint64_t part) { _number = (_number ^ part) * 1099511628211u; }
    // Takes the bits, not a rounded value, so that the smallest difference counts.
    void Add(float part) { Add(uint64_t{std::bit_cast<uint32_t>(part)}); }
    void Add(Vector2 part) {
        Add(part.X);
        Add(part.Y);
    }
    void Add(const Sides& part) {
        for (float side : {part.Left, part.Top, part.Right, part.Bottom}) Add(side);
    }
    uint64_t Get() const { return _number; }

private:
    uint64_t _number = 14695981039346656037u;
};

} // namespace

void Layout::OnEnabled() {
    // Settle uses the rectangle that Find returns without a check, so it is asked for here.
    UiRect::Of(Object());
    _frame = Object().Find<Image>();
    _arrangedState = 0;
    active.push_back(this);
}

void Layout::OnDisabled() { std::erase(active, this); }

void Layout::Rebuild() {
    // Forgets the last arrangement, so that this layout is arranged again even if no difference
    // would be noticed.
    _arrangedState = 0;
    Layouts::Settle();
}

// Changing one layout may give others another size: they take turns, those below first, until nothing changes any more.
void Layouts::Settle() {
    constexpr int MostRounds = 20; // a text that never agrees with its row goes on in the next frame
    bool isSettled = false;
    for (int round = 0; round < MostRounds && !isSettled; round++) {
        isSettled = true;
        // Goes from the end, so that layouts below mostly have their new size before those above
        // measure them. One that changes does not end the round: the others still get their turn.
        for (size_t i = active.size(); i-- > 0;)
            if (active[i]->Settle()) isSettled = false;
    }
}

// All layouts share the one vector: the span holds only until the next call, by whichever layout.
// Measure and Arrange must not cause another one while they use it.
std::span<const Layout::Child> Layout::FindChildren() const {
    static std::vector<Child> children; // kept, so that looking costs no memory
    children.clear();
    for (const SceneObject* object : Object().Children()) {
        UiRect* place = UiRect::Find(*object);
        if (!object->IsActive() || !place || place->IgnoresLayout()) continue;
        Vector2 scale = _countsScale ? object->LocalScale() : Vector2{1, 1};
        // A stretched side counts as 0, or the length that the layout gave it would come back as a
        // need.
        Vector2 size{place->IsStretched(Axis::X) ? 0 : place->Length(Axis::X) * scale.X,
                     place->IsStretched(Axis::Y) ? 0 : place->Length(Axis::Y) * scale.Y};
        children.push_back({place, size, scale});
    }
    return children;
}

Sides Layout::Padding() const {
    if (_padding) return *_padding;
    const Image* frame = _frame.Get();
    return frame && frame->ShownPicture() ? frame->ShownPicture()->Content : Sides();
}

bool Layout::Settle() {
    UiRect& place = *UiRect::Find(Object());
    std::span<const Child> children = FindChildren();
    Sides padding = Padding();
    StateNumber state;
    state.Add(Settings());
    state.Add(padding);
    state.Add(Align());
    for (const Child& child : children) {
        // The object's number makes two children of equal size that change places count as a
        // change.
        state.Add(static_cast<uint64_t>(child.Place->Object().Number()));
        state.Add(child.Size);
    }
    if (state.Get() == _arrangedState && place.Size() == _arrangedSize) return false;

    Vector2 needed = Measure(children) + Vector2{padding.Left + padding.Right, padding.Top + padding.Bottom};
    // Reported before the area is read below, so that a rectangle as large as its content can
    // already answer with its new size. An unchanged need is not reported again.
    if (needed != _needed) {
        _needed = needed;
        place.ContentChanged();
    }
    Rect area = place.Area();
    Arrange(children,
            {area.Min + Vector2{padding.Left, padding.Bottom}, area.Max - Vector2{padding.Right, padding.Top}});
    _arrangedState = state.Get();
    _arrangedSize = area.Size();
    return true;
}

void Layout::GiveRoom(const Child& child, Axis axis, float low, float length, float align) {
    if (child.Place->IsStretched(axis)) return child.Place->TakeRoom(axis, low, length, 1);
    float own = Along(axis, child.Size);
    // A child of 40 in a length of 100 with align 0.5 begins at low + 30. One of 120 begins at low
    // - 10 and stands out equally at both ends. The scale goes along because the size already
    // includes it.
    child.Place->TakeRoom(axis, low + (length - own) * align, own, Along(axis, child.Scale));
}

// ---- Rows and columns

uint64_t LineLayout::Settings() const { return std::bit_cast<uint32_t>(_spacing); }

Vector2 LineLayout::Measure(std::span<const Child> children) const {
    Axis across = _along == Axis::X ? Axis::Y : Axis::X;
    Vector2 needed;
    for (const Child& child : children) {
        Along(_along, needed) += Along(_along, child.Size);
        Along(across, needed) = std::max(Along(across, needed), Along(across, child.Size));
    }
    // Gaps lie only between children: three of 50 with a spacing of 10 need 170.
    if (!children.empty()) Along(_along, needed) += _spacing * static_cast<float>(children.size() - 1);
    return needed;
}

void LineLayout::Arrange(std::span<const Child> children, const Rect& room) const {
    Axis across = _along == Axis::X ? Axis::Y : Axis::X;
    float free = Along(_along, room.Size()) - Along(_along, Measure(children));
    auto stretched = std::count_if(children.begin(), children.end(),
                                   [this](const Child& child) { return child.Place->IsStretched(_along); });
    // Stretched children share what the others and the gaps leave. In a room of 300 with two
    // children of 50, a stretched one and a spacing of 10, Measure gives 120 and the stretched one
    // gets 180. If nothing is left they get 0.
    float share = stretched ? std::max(0.0f, free) / static_cast<float>(stretched) : 0;
    // Stretched children use up free room, so nothing remains to align; a lack of room stays
    // negative and is spread by the alignment.
    if (stretched) free = std::min(0.0f, free);

    // A column begins at its upper end, so it is filled downwards.
    bool isDownwards = _along == Axis::Y;
    // In a column from 0 to 200 with 60 free and an align of 0.5, the first child's upper edge is
    // at 170.
    float next = isDownwards ? room.Max.Y - free * (1 - Align().Y) : room.Min.X + free * Align().X;
    for (const Child& child : children) {
        float length = child.Place->IsStretched(_along) ? share : Along(_along, child.Size);
        // Next is the upper edge in a column, while GiveRoom wants the lower end. The length is
        // the child's own or its share, so there is nothing to align.
        GiveRoom(child, _along, isDownwards ? next - length : next, length, 0);
        GiveRoom(child, across, Along(across, room.Min), Along(across, room.Size()), Along(across, Align()));
        next += isDownwards ? -length - _spacing : length + _spacing;
    }
}

// ---- Grids

uint64_t GridLayout::Settings() const {
    StateNumber settings;
    settings.Add(static_cast<uint64_t>(_columns));
    settings.Add(_spacing);
    return settings.Get();
}

// Width and height may come from different children: 80 x 20 and 30 x 60 make cells of 80 x 60.
Vector2 GridLayout::CellSize(std::span<const Child> children) {
    Vector2 largest;
    for (const Child& child : children)
        largest = {std::max(largest.X, child.Size.X), std::max(largest.Y, child.Size.Y)};
    return largest;
}

Vector2 GridLayout::Measure(std::span<const Child> children) const {
    if (children.empty()) return {};
    int count = static_cast<int>(children.size());
    // Seven children in 3 columns make (7 + 2) / 3 = 3 lines. Columns beyond the number of
    // children are not counted; the check above keeps count at 1 or more, as clamp needs.
    int columns = std::clamp(_columns, 1, count), lines = (count + columns - 1) / columns;
    Vector2 cells{static_cast<float>(columns), static_cast<float>(lines)};
    return CellSize(children) * cells + _spacing * (cells - Vector2{1, 1});
}

void GridLayout::Arrange(std::span<const Child> children, const Rect& room) const {
    Vector2 cell = CellSize(children), step = cell + _spacing, free = room.Size() - Measure(children);
    float top = room.Max.Y - free.Y * (1 - Align().Y);
    // At least 1, or the loop below would never move on.
    size_t columns = std::max(_columns, 1);
    for (size_t first = 0; first < children.size(); first += columns, top -= step.Y) {
        // A last line that is not full stands as the whole grid does.
        std::span<const Child> line = children.subspan(first, std::min(columns, children.size() - first));
        // The last cell has no gap after it: two cells of 50 with a spacing of 10 are 110 wide. In
        // a room of 170 with an align of 0.5 such a line begins 30 from the left.
        float width = step.X * static_cast<float>(line.size()) - _spacing.X;
        float left = room.Min.X + (room.Width() - width) * Align().X;
        for (const Child& child : line) {
            // Align moves whole lines; within its cell a smaller child stands in the middle.
            GiveRoom(child, Axis::X, left, cell.X, 0.5f);
            GiveRoom(child, Axis::Y, top - cell.Y, cell.Y, 0.5f);
            left += step.X;
        }
    }
}
