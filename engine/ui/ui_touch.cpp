#include "engine/ui/ui_touch.h"

#include "engine/base/boundary.h"
#include "engine/device/screen.h"
#include "engine/device/touch.h"
#include "engine/scene/camera.h"
#include "engine/scene/scene.h"

#include <vector>

namespace {

// A finger that has moved so far drags; less is the trembling of a hand. Pixels of a screen 1080 high.
constexpr float DragDistance = 20;

// ---- What lies under a finger

Drawn* TopmostAt(const std::vector<DrawItem>& items, Vector2 point) {
    for (auto item = items.rbegin(); item != items.rend(); ++item) {
        Drawn& piece = *item->What;
        if (!piece.TakesHits() || !piece.IsShown() || !piece.Covers(point)) continue;
        if (item->Group && !item->Group->TakesHitsInTree()) continue;
        if (item->Clip && !item->Clip->AreaInTree().Contains(point)) continue;
        return &piece;
    }
    return nullptr;
}

Drawn* InWorld(Scene* scene, Vector2 screenPoint) {
    const Camera* camera = scene ? scene->MainCamera() : nullptr;
    return camera ? TopmostAt(scene->Drawing().World(), camera->ToWorld(screenPoint)) : nullptr;
}

/// The object itself, or the nearest one above it, that has a component of the kind.
template <class Receiver>
SceneObject* NearestWith(SceneObject* object) {
    while (object && !object->Find<Receiver>()) object = object->Parent();
    return object;
}

// ---- Telling the receivers

// Each may destroy the object, or add others to it.
template <class Receiver>
void Tell(const Ref<SceneObject>& object, void (Receiver::*what)(const Finger&), const Finger& finger) {
    for (size_t i = 0; object && i < object->Components().size(); i++) {
        Component& component = *object->Components()[i];
        if (auto* receiver = dynamic_cast<Receiver*>(&component))
            Guarded("touch", component, [&] { (receiver->*what)(finger); });
    }
}

// A finger that is down, with those who have heard of it.
struct Hold {
    Finger Last;
    Ref<SceneObject> Under;   // where the finger is now
    Ref<SceneObject> Pressed; // where it went down; empty once the click is lost
    Ref<SceneObject> Dragged; // who would hear of a drag
    bool IsDragging = false;
};
std::vector<Hold> holds;
bool isEnabled = true;

void ComeOnto(Hold& hold, SceneObject* under) {
    if (hold.Under == under) return;
    Ref<SceneObject> left = std::exchange(hold.Under, under);
    Tell(left, &TouchReceiver::OnTouchExit, hold.Last);
    Tell(hold.Under, &TouchReceiver::OnTouchEnter, hold.Last);
}

void LetGo(Hold& hold) {
    Ref<SceneObject> pressed = std::exchange(hold.Pressed, nullptr);
    Tell(pressed, &TouchReceiver::OnTouchUp, hold.Last);
}

void Drag(Hold& hold) {
    if (!hold.IsDragging) {
        float scale = Screen::Size().Y / 1080;
        if (Distance(hold.Last.Start, hold.Last.Position) <= DragDistance * scale) return;
        hold.IsDragging = true;
        if (hold.Pressed != hold.Dragged) LetGo(hold);
        Tell(hold.Dragged, &DragReceiver::OnDragBegin, hold.Last);
    }
    if (hold.Last.Phase == FingerPhase::Moved) Tell(hold.Dragged, &DragReceiver::OnDrag, hold.Last);
}

struct LastTap {
    Ref<SceneObject> On; // empty for the world
    Vector2 Place;
} lastTap;

/// The second of two quick taps is not meant for what has come under the finger in between.
bool IsMeantFor(const Ref<SceneObject>& object, const Finger& finger) {
    constexpr float SamePlace = 30; // pixels of a screen 1080 high
    LastTap before = std::exchange(lastTap, {object, finger.Position});
    return finger.TapCount < 2 || before.On == object ||
           Distance(before.Place, finger.Position) > SamePlace * Screen::Size().Y / 1080;
}

void End(Hold& hold, bool mayClick) {
    Ref<SceneObject> pressed = hold.Pressed;
    LetGo(hold);
    if (mayClick && isEnabled && hold.Under == pressed && IsMeantFor(pressed, hold.Last))
        Tell(pressed, &TouchReceiver::OnClick, hold.Last);
    if (hold.IsDragging) Tell(hold.Dragged, &DragReceiver::OnDragEnd, hold.Last);
    ComeOnto(hold, nullptr);
}

class Fingers final : public PointerReceiver {
public:
    bool IsOver(Vector2 point) override { return UiTouch::IsOver(point); }

    void OnPointer(const Finger& finger) override {
        if (!isEnabled) return;
        Hold hold; // taken out of the list: whoever is told may switch everything off
        if (!finger.WentDown() && !TakeOut(finger.Id, hold)) return;
        hold.Last = finger;

        Drawn* piece = UiTouch::PieceAt(finger.Position);
        SceneObject* object = piece ? &piece->Object() : nullptr;
        if (finger.WentDown()) hold.Dragged = NearestWith<DragReceiver>(object);
        ComeOnto(hold, NearestWith<TouchReceiver>(object));
        if (finger.WentDown()) {
            hold.Pressed = hold.Under;
            Tell(hold.Pressed, &TouchReceiver::OnTouchDown, finger);
            if (!hold.Pressed) Touch::InVain()();
        } else if (hold.Dragged) {
            Drag(hold);
        }

        if (finger.Phase == FingerPhase::Up || !isEnabled)
            End(hold, !finger.IsCancelled);
        else
            holds.push_back(std::move(hold));
    }

private:
    static bool TakeOut(int finger, Hold& hold) {
        auto found = std::find_if(holds.begin(), holds.end(), [&](const Hold& one) { return one.Last.Id == finger; });
        if (found == holds.end()) return false;
        hold = std::move(*found);
        holds.erase(found);
        return true;
    }
};

} // namespace

bool UiTouch::IsOver(Vector2 screenPoint) { return !isEnabled || PieceAt(screenPoint); }

Drawn* UiTouch::PieceAt(Vector2 screenPoint) {
    const std::vector<DrawnLayer*>& layers = Stage::ScreenLayers();
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer)
        if (Drawn* piece = TopmostAt((*layer)->Items, screenPoint)) return piece;
    if (Drawn* piece = InWorld(&Stage::Lasting(), screenPoint)) return piece;
    return InWorld(Stage::Running(), screenPoint);
}

bool UiTouch::IsEnabled() { return isEnabled; }

void UiTouch::SetEnabled(bool enabled) {
    isEnabled = enabled;
    if (isEnabled) return;
    std::vector<Hold> held = std::exchange(holds, {});
    for (Hold& hold : held) End(hold, false);
}

PointerReceiver& UiTouch::Receiver() {
    static Fingers fingers;
    return fingers;
}
