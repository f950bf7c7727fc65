#include "game/ui/widgets/layout_components.h"

#include "engine/base/frame_clock.h"
#include "engine/base/random.h"
#include "engine/scene/component_class.h"
#include "engine/scene/skeleton.h"
#include "engine/scene/sprite.h"
#include "engine/ui/ui_motion.h"

#include <cmath>

DESCRIBED(SizeMode)
COMPONENT(SizeModeController)
COMPONENT(RectTransformLoopRandomMovement)
COMPONENT(RawImageScroll)
COMPONENT(SortingComponentUI)
COMPONENT(SceneObjectEventNotifier)
COMPONENT(DelayAfterInstantiate)
COMPONENT(MeshRendererMaterialReplacer)

void SizeModeController::SetSize(SizeModeType type) {
    auto mode =
        std::find_if(_sizes.begin(), _sizes.end(), [type](const SizeMode& one) { return one.SizeModeType == type; });
    if (mode != _sizes.end()) UiRect::Of(Object()).SetSize(mode->Size);
}

// ---- Wandering

void RectTransformLoopRandomMovement::OnCreated() { _originPosition = UiRect::Of(Object()).AnchoredPosition(); }

void RectTransformLoopRandomMovement::OnEnabled() { Move(); }
void RectTransformLoopRandomMovement::OnDisabled() { _movement.Kill(); }

void RectTransformLoopRandomMovement::Move() {
    UiRect& rect = UiRect::Of(Object());
    Vector2 target = _originPosition + Random::Shared().Direction() * _moveAmplitude;
    float seconds = std::abs(_moveSpeed) < 0.0001f ? 1 : Distance(rect.AnchoredPosition(), target) / _moveSpeed;
    _movement.Kill();
    _movement = MoveAnchoredTo(rect, target, seconds).Easing(_moveEase).Then([this] { Move(); });
}

void RawImageScroll::OnFrame() {
    auto* image = Object().Find<Image>();
    if (!image) return;
    Rect part = image->Part();
    Vector2 way = _speed * FrameClock::Step();
    image->SetPart({part.Min + way, part.Max + way});
}

// ---- Not all alike

void DelayAfterInstantiate::OnStart() {
    if (_startMaxDelay > 0 && Object().Find<Skeleton>()) StartTask(this, Run(*this));
}

Task<> DelayAfterInstantiate::Run(DelayAfterInstantiate& delay) {
    delay.Object().SetActive(false);
    float seconds = std::trunc(Random::Shared().Between(delay._startMinDelay, delay._startMaxDelay));
    co_await Delay(seconds);
    delay.Object().SetActive(true);
    delay.Object().Find<Skeleton>()->Restart();
    delay.ActionAfterDelay();
}

void MeshRendererMaterialReplacer::OnStart() {
    if (_replaceOnStart) RandomColor();
}

void MeshRendererMaterialReplacer::RandomColor() {
    if (_materials.empty()) return;
    const std::string& look = Random::Shared().Pick(_materials);
    if (auto* skeleton = Object().Find<Skeleton>())
        skeleton->SetSkin(look);
    else if (auto* sprite = Object().Find<Sprite>())
        sprite->SetPicture(Pictures::Get(look));
}
