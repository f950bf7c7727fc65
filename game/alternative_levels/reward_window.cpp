#include "game/alternative_levels/reward_window.h"

#include "engine/device/screen.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/particles.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_motion.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/path.h"
#include "game/alternative_levels/stage_view.h"
#include "game/economy/reward_flights.h"
#include "game/ui/windows/fade_panel.h"

COMPONENT(AlternativeLevelsRewardWindowView)

// ---- What is seen

void AlternativeLevelsRewardWindowView::OnInitialized(const CustomObject&) {
    for (const auto& figure : _figures) figure->Object().Parent()->SetActive(false);
    _tap->SetActive(false);
    _textObject->SetActive(false);
    _rays->Object().SetActive(false);
    _rays->SetAlpha(0);
    _giftsCanvasGroup->SetAlpha(0);
}

SceneObject& AlternativeLevelsRewardWindowView::Gifts() const { return _giftsCanvasGroup->Object(); }

void AlternativeLevelsRewardWindowView::PrepareReward(size_t box, Vector2 screenPosition, int wonLevels) {
    _subtitle->SetText(Localize("wnd.AlternateQuestChain8.description", wonLevels));
    _box = _figures[box];
    Box().SetActive(true);
    Box().SetLocalScale(_sizeOnRoad);
    _box->Play("Idle", true, false);
    // Its foot stands there.
    Box().SetPosition(screenPosition + Box().Position().XY() - _box->Object().Position().XY());
}

Task<> AlternativeLevelsRewardWindowView::MoveBoxToCenter() {
    constexpr float FlightTime = 1;
    co_await PlayBox(_box, "Jump");
    PlaySound(SoundGroup::StarFly);
    ScaleTo(Box(), Vector2{-_sizeInMiddle, _sizeInMiddle}, FlightTime);
    co_await MoveTo(Box(), Screen::Size() / 2, FlightTime);
}

void AlternativeLevelsRewardWindowView::IdleBox() {
    _textObject->SetActive(true);
    _tap->SetActive(true);
    _box->Play("Loop", true, false);
}

Task<> AlternativeLevelsRewardWindowView::OpenBox() {
    constexpr float ShareUntilOpen = 0.65f;
    _tap->SetActive(false);
    _title->SetAlpha(0);
    _subtitle->SetAlpha(0);
    PlaySound(SoundGroup::NewRestOpen);
    co_await PlayBox(_box, "Open", ShareUntilOpen);
}

Tween AlternativeLevelsRewardWindowView::GiveReward() {
    _rays->Object().SetActive(true);
    _tapText->SetKey("Common/common.tapToContinue");
    _tap->SetActive(true);
    _openGiftParticles->Play();
    PlaySound(SoundGroup::KitUpgrade);
    Gifts().SetLocalScale(0);
    UiRect& gifts = UiRect::Of(Gifts());
    gifts.SetAnchoredPosition({0, -150});
    return Sequence(this)
        .Append(FadeTo(_giftsCanvasGroup, 1, 0.5f))
        .Join(ScaleTo(Gifts(), 1, 0.3f))
        .Join(MoveAnchoredTo(gifts, {}, 0.3f))
        .Join(FadeTo(_title, 1, 0.1f))
        .Join(FadeTo(*_subtitle, 1, 0.5f))
        .Append(FadeTo(_rays, 1, 0.5f));
}

// ---- What is done

void AlternativeLevelsRewardWindowController::OnInitialized(const CustomObject&) {
    _rewardStage = Services().Progress.LastCompleteStage();
    _rewards = Services().Progress.GetStageReward(_rewardStage);
    Services().RewardAnimations.InitRewards(_rewards, MyView().Gifts());
    _inputBlock.emplace(Services().InputBlocker);
    _inputBlock->Block();
}

void AlternativeLevelsRewardWindowController::Show() {
    WindowControllerOf::Show();
    StartTask(this, GiveOut());
}

Task<> AlternativeLevelsRewardWindowController::GiveOut() {
    if (!TakeBoxFromRoad()) co_return CloseWindow(); // the reward comes without its chest
    co_await MyView().MoveBoxToCenter();
    if (IFadePanelView* panel = Services().FadePanel.GetCurrentView()) panel->SetOrder(Order(), WindowFadeLevel::Big);
    MyView().IdleBox();
    co_await WaitForTap();
    co_await MyView().OpenBox();
    Services().RewardAnimations.ShowGifts();
    co_await MyView().GiveReward();
    co_await WaitForTap();
    Moment arrived;
    Services().RewardAnimations.PlayAnimationReward([arrived]() mutable { arrived.Happen(); });
    co_await arrived;
    CloseWindow();
}

Task<> AlternativeLevelsRewardWindowController::WaitForTap() {
    Moment tapped;
    _inputBlock->WaitWhenUserClick([tapped]() mutable { tapped.Happen(); });
    co_await tapped;
    _inputBlock->Block();
}

bool AlternativeLevelsRewardWindowController::TakeBoxFromRoad() {
    AlternativeLevelRewardView* box = Services().Path.GetRewardView(_rewardStage);
    if (!box) {
        Logger::LogError(Format("Wrong stage {0}", _rewardStage));
        return false;
    }
    const AlternativeLevelProgressApplicator& progress = Services().Progress;
    size_t figure = BoxOfStage(_rewardStage, progress.StageInfo().TotalStages, MyView().BoxCount());
    MyView().PrepareReward(figure, box->RewardBoxScreenPosition(), progress.CurrentIndex());
    box->Hide();
    return true;
}

void AlternativeLevelsRewardWindowController::CloseWindow() {
    _inputBlock->Unblock();
    OnActionDone(CreateArgs(WindowActionType::CloseWindow, CustomObject(_rewards)));
    Close();
}
