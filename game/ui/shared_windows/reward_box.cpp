#include "game/ui/shared_windows/reward_box.h"

#include "engine/scene/component_class.h"
#include "game/frame/views/bezier_trajectory.h"

COMPONENT(RewardBox)

void RewardBox::OnFieldsRead() {
    if (!_skeleton) _skeleton = Object().FindBelow<Skeleton>(true);
}

void RewardBox::ComeFrom(Vector2 position, Vector2 size) {
    _homePosition = Place().AnchoredPosition();
    _homeSize = Place().Size();
    Place().SetAnchoredPosition(position);
    Place().SetSize(size);
    Object().SetActive(true);
}

float RewardBox::ScreenHeight() const {
    UiRect* above = Object().Parent() ? UiRect::Find(*Object().Parent()) : nullptr;
    return above ? above->Size().Y : 0;
}

// ---- Movements

Tween RewardBox::Hop() {
    return Sequence(this)
        .Append(MoveAnchoredTo(Place(), _homePosition + Vector2{0, ScreenHeight() / 5}, 0.4f).Easing(Ease::OutSine))
        .Append(MoveAnchoredTo(Place(), _homePosition, 0.3f).Easing(Ease::InSine))
        .Join(ResizeTo(Place(), _homeSize, 0.3f))
        .Append(PunchScale(this, {0.3f, -0.3f}, 0.5f, 1));
}

Tween RewardBox::FlyInCurve() {
    constexpr float Time = 0.5f;
    return Sequence(this)
        .Append(MoveAnchoredXTo(Place(), _homePosition.X, Time).Easing(Ease::Linear))
        .Join(MoveAnchoredYTo(Place(), _homePosition.Y, Time).Easing(Ease::OutCubic))
        .Join(ResizeTo(Place(), _homeSize, Time))
        .Join(PunchScale(this, {0.3f, 0.3f}, Time, 1));
}

Tween RewardBox::FlyStraight() {
    constexpr float Time = 0.5f;
    return Sequence(this)
        .Append(MoveAnchoredTo(Place(), _homePosition, Time).Easing(Ease::Linear))
        .Join(ResizeTo(Place(), _homeSize, Time))
        .Join(PunchScale(this, {0.3f, 0.3f}, Time, 1));
}

Tween RewardBox::Fall() {
    Vector2 size = Place().Size();
    auto way = BezierTrajectory::CreateDownTrajectory(Place().AnchoredPosition(), _homePosition, 1);
    auto moveTo = [this, way, size](float share) {
        Place().SetAnchoredPosition(way.GetPoint(share));
        Place().SetSize(Lerp(size, _homeSize, share));
    };
    return TweenNumber(this, 0, 1, 0.7f, moveTo).Easing(Ease::InSine);
}

Tween RewardBox::Jump() {
    float top = _homePosition.Y + ScreenHeight() / 8;
    return Sequence(this)
        .Append(ScaleTo(this, Vector2{1.2f, 0.8f}, 0.3f))
        .Append(ScaleTo(this, 1, 0.2f))
        .Append(MoveAnchoredYTo(Place(), top, 0.3f).Easing(Ease::OutCubic))
        .Join(ScaleTo(this, Vector2{0.8f, 1.2f}, 0.3f))
        .Append(MoveAnchoredYTo(Place(), _homePosition.Y, 0.3f).Easing(Ease::InCubic))
        .Append(ScaleTo(this, Vector2{1.2f, 0.75f}, 0.1f))
        .Append(ScaleTo(this, 1, 0.2f));
}

// ---- What it does by itself

void RewardBox::Land(std::function<void()> onLanded) {
    if (!_skeleton) return onLanded();
    Play(_startAnimationName, false, std::move(onLanded));
}

void RewardBox::Wait() {
    if (_skeleton) Play(_idleAnimationName, true);
}

void RewardBox::Open(std::function<void()> onOpened) {
    auto vanish = [this, onOpened = std::move(onOpened)] { Vanish(onOpened); };
    if (_skeleton) return Play(_openAnimationName, false, vanish);
    Place().SetPivot({0.5f, 0.5f});
    Sequence(this).Append(ScaleTo(this, 0, 0.5f).Easing(Ease::InBack)).Then(vanish);
}

void RewardBox::Vanish(const std::function<void()>& onOpened) {
    Object().SetActive(false);
    onOpened();
}

/// One that lacks the animation must not keep the player waiting.
void RewardBox::Play(const std::string& animation, bool isLooping, std::function<void()> onCompleted) {
    constexpr int Track = 1;
    _skeleton->ClearTracks();
    _skeleton->SetToSetupPose();
    _entry = _skeleton->Play(Track, animation, isLooping);
    if (!_entry) return onCompleted ? onCompleted() : void();
    _onCompleted = std::move(onCompleted);
    _entry->Completed.Subscribe(this, &RewardBox::OnCompleted);
}

void RewardBox::OnCompleted(SkeletonEntry& entry) {
    if (_entry.Get() != &entry) return;
    if (auto call = std::exchange(_onCompleted, nullptr)) call();
}
