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

void AlternativeLevelsRewardWindowView::PrepareReward(int box, Vector2 screenPosition, int wonLevels) {
    _subtitle->SetText(Localize("wnd.AlternateQuestChain8.description", wonLevels));
    _box.Set(*_figures[static_cast<size_t>(box)]);
    Box().SetActive(true);
    Box().SetLocalScale(_sizeOnRoad);
    _box.PlayIdle();
    // Its foot stands there.
    Box().SetPosition(screenPosition + Box().Position().XY() - _box.Figure()->Object().Position().XY());
}

void AlternativeLevelsRewardWindowView::MoveBoxToCenter(Next next) {
    constexpr float FlightTime = 1;
    PlaySound(SoundGroup::StarFly);
    Sequence(this)
        .Append(MoveTo(Box(), Screen::Size() / 2, FlightTime))
        .Join(ScaleTo(Box(), Vector2{-_sizeInMiddle, _sizeInMiddle}, FlightTime))
        .Then(std::move(next));
}

void AlternativeLevelsRewardWindowView::IdleBox() {
    _textObject->SetActive(true);
    _tap->SetActive(true);
    _box.PlayLoop();
}

void AlternativeLevelsRewardWindowView::OpenBox(Next next) {
    _tap->SetActive(false);
    _title->SetAlpha(0);
    _subtitle->SetAlpha(0);
    PlaySound(SoundGroup::NewRestOpen);
    _box.PlayReward(std::move(next));
}

void AlternativeLevelsRewardWindowView::GiveReward(Next next) {
    _rays->Object().SetActive(true);
    _tap->SetActive(true);
    _openGiftParticles->Play();
    PlaySound(SoundGroup::KitUpgrade);
    Gifts().SetLocalScale(0);
    UiRect& gifts = UiRect::Of(Gifts());
    gifts.SetAnchoredPosition({0, -150});
    Sequence(this)
        .Append(FadeTo(_giftsCanvasGroup, 1, 0.5f))
        .Join(ScaleTo(Gifts(), 1, 0.3f))
        .Join(MoveAnchoredTo(gifts, {}, 0.3f))
        .Join(FadeTo(_title, 1, 0.1f))
        .Join(FadeTo(*_subtitle, 1, 0.5f))
        .Append(FadeTo(_rays, 1, 0.5f))
        .Then(std::move(next));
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
    using Next = std::function<void()>;
    auto tap = [this](Next next) { _inputBlock->WaitWhenUserClick(std::move(next)); };
    auto block = [this](const Next& next) { _inputBlock->Block(next); };
    _steps.Build({[this](Next next) { PrepareView(std::move(next)); },
                  [this](Next next) { MyView().JumpBox(std::move(next)); },
                  [this](Next next) { MyView().MoveBoxToCenter(std::move(next)); },
                  [this](const Next& next) {
                      if (IFadePanelView* panel = Services().FadePanel.GetCurrentView())
                          panel->SetOrder(Order(), WindowFadeLevel::Big);
                      MyView().IdleBox();
                      next();
                  },
                  tap, block, [this](Next next) { MyView().OpenBox(std::move(next)); },
                  [this](Next next) {
                      Services().RewardAnimations.ShowGifts();
                      MyView().GiveReward(std::move(next));
                  },
                  tap, block, [this](Next next) { Services().RewardAnimations.PlayAnimationReward(std::move(next)); }},
                 [this] { CloseWindow(); });
    _steps.Run();
}

void AlternativeLevelsRewardWindowController::PrepareView(std::function<void()> next) {
    AlternativeLevelRewardView* box = Services().Path.GetRewardView(_rewardStage);
    if (!box) {
        Logger::LogError(Format("Wrong stage {0}", _rewardStage));
        return CloseWindow(); // the reward comes without its chest
    }
    const IAlternativeLevelProgressInformer& progress = Services().Progress;
    size_t figure = BoxOfStage(_rewardStage, progress.StageInfo().TotalStages, MyView().BoxCount());
    MyView().PrepareReward(static_cast<int>(figure), box->RewardBoxScreenPosition(), progress.CurrentIndex());
    box->Hide();
    After(this, 0, std::move(next));
}

void AlternativeLevelsRewardWindowController::CloseWindow() {
    _inputBlock->Unblock();
    OnActionDone(CreateArgs(WindowActionType::CloseWindow, CustomObject(_rewards)));
    Close();
}
