#include "game/alternative_levels/pawns.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

#include <algorithm>

COMPONENT(AltLevelPawnView)

constexpr float SizeOfCurrent = 1.18f;

const AltLevelPawnView::StateView& AltLevelPawnView::ViewOf(LevelPawnState state) const {
    auto found = std::ranges::find(_states, state, &StateView::State);
    return found == _states.end() ? _states.front() : *found;
}

void AltLevelPawnView::SetState(LevelPawnState state) {
    const StateView& shown = ViewOf(state);
    for (const StateView& one : _states) one.Icon->SetActive(&one == &shown);
    _levelNumber->SetStyle(shown.NumberStyle);
}

void AltLevelPawnView::SetActiveArrow(bool isActive) {
    if (_arrow) _arrow->SetActive(isActive);
}

Tween AltLevelPawnView::PlayAnimation(LevelPawnState from, LevelPawnState to, float fromScale, float toScale,
                                      float seconds) {
    SceneObject &before = *ViewOf(from).Icon, &after = *ViewOf(to).Icon;
    for (SceneObject* icon : {&before, &after}) icon->SetLocalScale(fromScale);
    after.SetActive(true);
    _levelNumber->SetStyle(ViewOf(to).NumberStyle);
    return Sequence(this)
        .Join(FadeTo(before.Find<Drawn>(), 0, seconds))
        .Join(ScaleTo(after, toScale, seconds))
        .Join(ScaleTo(before, toScale, seconds));
}

static void Burst(Tween change, const Ref<SceneObject>& particle) {
    if (particle) change.Append([particle] { particle->SetActive(true); });
}

Tween AltLevelPawnView::PlayCurrentToFinished(float seconds) {
    Tween change = PlayAnimation(LevelPawnState::Current, LevelPawnState::Finished, SizeOfCurrent, 1, seconds);
    Burst(change, _finishedParticle);
    return change;
}

Tween AltLevelPawnView::PlayUnFinishedToCurrent(float seconds) {
    Tween change = PlayAnimation(LevelPawnState::NonFinished, LevelPawnState::Current, 1, SizeOfCurrent, seconds);
    Burst(change, _currentParticle);
    return change;
}

void SetCurrentLevelIndex(const std::vector<Ref<AltLevelPawnView>>& pawns, int currentIndex) {
    for (int i = 0; i < static_cast<int>(pawns.size()); i++)
        pawns[static_cast<size_t>(i)]->SetState(i < currentIndex    ? LevelPawnState::Finished
                                                : i == currentIndex ? LevelPawnState::Current
                                                                    : LevelPawnState::NonFinished);
}
