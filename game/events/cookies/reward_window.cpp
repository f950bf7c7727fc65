#include "game/events/cookies/reward_window.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/ui_motion.h"
#include "game/level/boosters/views/booster_button.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/level_screens/kitchen_gameplay_window.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(CookieJarRewardWindowView)
WINDOW_CONTROLLER(GetCookieJarRewardWindow, WindowController)

void CookieJarRewardWindowView::OnInitialized(const CustomObject& payload) {
    payload.TryGetValue(_model);
    Drop().Then([this] {
        PlaySound(SoundGroup::KitUpgrade);
        constexpr auto First = TutorialStartEventType::StartLevelCookiesGameEvent;
        ITutorialFacade& tutorials = Services().Tutorials;
        _isTaught = tutorials.CheckTutorial(First) && tutorials.OnTutorialEvent(First, {}) != TutorialNameType::None;
        if (!_isTaught) return Open();
        tutorials.OnTutorialComplete().Subscribe(this, [this](TutorialNameType) { CloseWindow(); });
    });
}

Tween CookieJarRewardWindowView::Drop() {
    Vector2 place = _gift->AnchoredPosition(), scale = _gift->Object().LocalScale();
    _gift->SetAnchoredPosition(_startPosition->AnchoredPosition());
    _gift->Object().SetLocalScale(0);
    _giftGroup->SetAlpha(0);
    _figure->Play(1, Format("booster{0}_idle", _model.Gifts));
    return Sequence(this)
        .Append(ScaleTo(_gift, scale, 0.3f))
        .Join(FadeTo(_giftGroup, 1, 0.3f))
        .Insert(0.3f, MoveAnchoredXTo(_gift, place.X, 0.3f).Easing(Ease::Linear))
        .Insert(0.7f, MoveAnchoredYTo(_gift, place.Y - 200, 0.5f).Easing(Ease::OutCubic))
        .Insert(0.9f, MoveAnchoredYTo(_gift, place.Y, 0.3f).Easing(Ease::InCubic));
}

/// With another number of gifts there is no such movement: then the level simply begins.
void CookieJarRewardWindowView::Open() {
    Ref<SkeletonEntry> opening = _figure->Play(1, Format("booster{0}", _model.Gifts));
    if (!opening) return CloseWindow();
    opening->Completed.SubscribeOnce(this, &CookieJarRewardWindowView::OnOpened);
}

void CookieJarRewardWindowView::OnOpened(SkeletonEntry&) {
    _gift->Object().SetActive(false);
    Fly();
}

void CookieJarRewardWindowView::Fly() {
    auto numbered = [](const std::vector<Ref<SceneObject>>& pictures, int number) -> SceneObject* {
        return number >= 1 && number <= static_cast<int>(pictures.size()) ? pictures[number - 1].Get() : nullptr;
    };
    auto placeOf = [](const Ref<IButtonBoosterView>& button) { return button ? &button->Transform() : nullptr; };
    const KitchenGameplayTargets& level = Services().Level;
    if (level.BoosterButtons) level.BoosterButtons->SetActive(true); // the window has hidden them
    Sequence(this)
        .Wait(0.1f)
        .Append(FlyTo(numbered(_coins, _model.Gifts), level.ComboBarTransform.Get(), *_comboSparks, 0.35f))
        .Join(FlyTo(numbered(_doughnuts, _model.Gifts - 1), placeOf(level.InGameBoosterButton), *_doughnutSparks, 0))
        .Join(FlyTo(_model.Gifts == 3 ? _snowflake.Get() : nullptr, placeOf(level.FreezingBoosterButton),
                    *_snowflakeSparks, 0))
        .Wait(0.5f) // the sparks
        .Then([this] {
            if (_isTaught)
                ShowLesson();
            else
                CloseWindow();
        });
}

void CookieJarRewardWindowView::ShowLesson() {
    _lesson->SetActive(true);
    _jars[0]->Object().SetLocalScale(0);
    Tween sequence = Sequence(this).Append(ScaleTo(_jars[0], 1, 0.3f));
    Vector2 former = _jars[0]->AnchoredPosition();
    for (size_t i = 1; i < _jars.size(); i++) {
        UiRect& jar = *_jars[i];
        auto* group = jar.Object().Find<CanvasGroup>();
        Vector2 place = jar.AnchoredPosition();
        jar.SetAnchoredPosition(std::exchange(former, place));
        jar.Object().SetLocalScale(0.7f);
        group->SetAlpha(0);
        _arrows[i - 1]->Object().SetLocalScale(0);
        sequence.Append(ScaleTo(&jar, 1, 0.3f))
            .Join(MoveAnchoredTo(jar, place, 0.3f))
            .Join(FadeTo(group, 1, 0.1f))
            .Join(ScaleTo(_arrows[i - 1], 1, 0.2f).Delay(0.1f));
    }
}

Tween CookieJarRewardWindowView::FlyTo(SceneObject* picture, SceneObject* target, SceneObject& sparks, float scale) {
    if (!picture || !target) return {};
    picture->SetActive(true);
    Vector2 place = target->Position().XY();
    return Sequence(this)
        .Append(MoveXTo(picture, place.X, 0.2f).Easing(Ease::Linear))
        .Join(MoveYTo(picture, place.Y, 0.2f).Easing(Ease::InCubic))
        .Append(ScaleTo(picture, scale, 0.2f).Easing(Ease::OutBack))
        .Append([picture = Ref<SceneObject>(picture), target = Ref<SceneObject>(target),
                 sparks = Ref<SceneObject>(&sparks)] {
            if (picture) picture->SetActive(false);
            if (!target || !sparks) return;
            sparks->SetPosition(target->Position().XY());
            sparks->SetActive(true);
            PunchScale(target, {0.1f, 0.1f}, 0.2f, 1, 0);
        });
}

void CookieJarRewardWindowView::CloseWindow(const CustomObject& customObject) {
    if (std::exchange(_isClosing, true)) return;
    auto beginLevel = std::move(_model.BeginLevel);
    WindowView::CloseWindow(customObject);
    if (beginLevel) beginLevel();
}
