/*
 * Collects what is drawn and visible as pieces with pixel areas, and answers from that list. Both
 * public calls gather it afresh, the world before the screen layers, so that later pieces lie on
 * top, and pass the objects they pick to Describe. Describe unites the areas of the pieces at or
 * below an object and asks TakerAt who would get a tap in the middle of them.
 */
#include "engine/ui/screen_reader.h"

#include "engine/device/screen.h"
#include "engine/scene/camera.h"
#include "engine/scene/scene.h"
#include "engine/scene/touch_area.h"
#include "engine/ui/canvas.h"
#include "engine/ui/ui_touch.h"

namespace {

struct SeenPiece {
    Drawn* What;
    Rect Area; // on the screen
};

void AddSeen(const std::vector<DrawItem>& items, const Affine& toScreen, std::vector<SeenPiece>& seen) {
    Rect screen{{0, 0}, Screen::Size()};
    for (const DrawItem& item : items) {
        if (!item.What->IsShown() || (item.Group && item.Group->AlphaInTree() <= 0)) continue;
        Rect area = toScreen.Around(item.What->Bounds()).CutBy(screen);
        // The clip area lies in the space of the items, so it takes the same way to the screen.
        if (item.Clip) area = area.CutBy(toScreen.Around(item.Clip->AreaInTree()));
        if (!area.IsEmpty()) seen.push_back({item.What, area});
    }
}

std::vector<SeenPiece> AllSeen() {
    std::vector<SeenPiece> seen;
    const std::vector<DrawnLayer*>& layers = Stage::ScreenLayers();
    for (Scene* scene : {Stage::Running(), &Stage::Lasting()})
        if (Camera* camera = scene ? scene->MainCamera() : nullptr)
            AddSeen(scene->Drawing().World(), camera->ToScreen(), seen);
    // The items of screen layers count as pixels already, hence the transform that changes
    // nothing.
    for (const DrawnLayer* layer : layers) AddSeen(layer->Items, Affine(), seen);
    return seen;
}

bool IsAtOrBelow(const SceneObject& object, const SceneObject& other) {
    return &object == &other || object.IsBelow(other);
}

// The last name must be the object's own; each earlier one may stand at any height above.
// "PauseWindow/Play" thus fits a Play in a Buttons in a PauseWindow.
bool HasPath(const SceneObject& object, std::string_view path) {
    size_t slash = path.rfind('/');
    if (object.Name() != path.substr(slash == path.npos ? 0 : slash + 1)) return false;
    if (slash == path.npos) return true;
    for (const SceneObject* above = object.Parent(); above; above = above->Parent())
        if (HasPath(*above, path.substr(0, slash))) return true;
    return false;
}

// Who gets a tap there: a piece of the user interface, or else a box in the world.
const SceneObject* TakerAt(Vector2 point) {
    if (const Drawn* piece = UiTouch::PieceAt(point)) return &piece->Object();
    Scene* scene = Stage::Running();
    const Camera* camera = scene ? scene->MainCamera() : nullptr;
    const TouchArea* area = camera ? TouchArea::Find(*scene, camera->ToWorld(point)) : nullptr;
    return area ? &area->Object() : nullptr;
}

// Callers pass an object with at least one seen piece at or below it, so an area is found.
SeenObject Describe(SceneObject& object, const std::vector<SeenPiece>& seen) {
    SeenObject found;
    found.Object = &object;
    found.Path = object.Path();
    bool hasArea = false;
    for (const SeenPiece& piece : seen) {
        if (!IsAtOrBelow(piece.What->Object(), object)) continue;
        // The first area replaces the default one, which must not be counted in.
        found.Area = hasArea ? found.Area.Including(piece.Area) : piece.Area;
        hasArea = true;
        if (const auto* text = dynamic_cast<const ShownText*>(piece.What)) {
            if (!found.Text.empty()) found.Text += ' ';
            found.Text += text->TextShown();
        }
    }
    const SceneObject* taker = TakerAt(found.Area.Centre());
    // A child of the object, or a parent such as the button around a label, does not cover it.
    bool isTaken = taker && !IsAtOrBelow(*taker, object) && !object.IsBelow(*taker);
    if (isTaken) found.CoveredBy = taker->Path();
    // A bare thing of the world needs no box: the game looks for itself what lies under a finger.
    bool isInWorld = !object.FindAbove<ScreenLayer>();
    const CanvasGroup* group = object.FindAbove<CanvasGroup>();
    bool isAtRest = group && !group->IsInteractableInTree();
    found.IsReachable = UiTouch::IsEnabled() && !isTaken && !isAtRest && (taker || isInWorld);
    return found;
}

} // namespace

std::optional<SeenObject> ScreenReader::Find(std::string_view nameOrText) {
    std::vector<SeenPiece> seen = AllSeen();
    // Backwards, so the topmost piece wins. At each piece its exact text goes before names, and
    // the climb through the parents also finds objects that draw nothing themselves.
    for (auto piece = seen.rbegin(); piece != seen.rend(); ++piece) {
        const auto* text = dynamic_cast<const ShownText*>(piece->What);
        if (text && text->TextShown() == nameOrText) return Describe(piece->What->Object(), seen);
        for (SceneObject* object = &piece->What->Object(); object; object = object->Parent())
            if (HasPath(*object, nameOrText)) return Describe(*object, seen);
    }
    return std::nullopt;
}

std::vector<SeenObject> ScreenReader::All() {
    std::vector<SeenPiece> seen = AllSeen();
    std::vector<SeenObject> all;
    const SceneObject* last = nullptr;
    for (const SeenPiece& piece : seen) {
        SceneObject& object = piece.What->Object();
        // Pieces of one object that follow each other give one entry.
        if (std::exchange(last, &object) != &object) all.push_back(Describe(object, seen));
    }
    return all;
}
