#include "game/alternative_levels/place_windows.h"

#include "engine/data/database.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/analytics.h"
#include "game/alternative_levels/status.h"
#include "game/economy/animated_counter.h"
#include "game/economy/user_currency.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(AlternativeLevelsSaveProgressWindowView)
COMPONENT(AlternativeLevelsDropProgressWindowView)
WINDOW_CONTROLLER(AlternativeLevelSaveProgressWindow, AlternativeLevelsSaveProgressWindowController)
WINDOW_CONTROLLER(AlternativeLevelDropProgressWindow, AlternativeLevelsDropProgressWindowController)

/// Something points at the pawn of the level that was lost.
static AltLevelPawnView& ShowPlace(AlternativeLevelProgressView& view, const AlternativeLevelStages& stages) {
    int won = stages.CurrentIndexInsideStage - 1;
    view.ShowStage(stages.StartStageNumber(), stages.CurrentStage, stages.TotalStages);
    view.ShowWon(won);
    AltLevelPawnView& lost = view.Pawn(won);
    lost.SetActiveArrow(true);
    return lost;
}

// ---- Whoever pays stays

void AlternativeLevelsSaveProgressWindowView::InitViews(int price, const AlternativeLevelProgressApplicator& progress) {
    constexpr float BlinkTime = 1;
    _priceText->SetText(std::to_string(price));
    AltLevelPawnView& lost = ShowPlace(*_progressView, progress.StageInfo());
    auto set = [&lost](LevelPawnState state) { return [&lost, state] { lost.SetState(state); }; };
    Sequence(&lost)
        .Wait(BlinkTime)
        .Append(set(LevelPawnState::NonFinished))
        .Wait(BlinkTime)
        .Append(set(LevelPawnState::Current))
        .Loop();
}

void AlternativeLevelsSaveProgressWindowController::OnInitialized(const CustomObject&) {
    MyView().InitViews(Services().Configs.GetGemsForSaveProgress(), Services().Progress);
    MyView().CloseButton->Clicked.Subscribe(this, &AlternativeLevelsSaveProgressWindowController::OnCloseButton);
    MyView().BuyButton->Clicked.Subscribe(this, &AlternativeLevelsSaveProgressWindowController::OnBuyButton);
    Infrastructure().TopPanelController.OnButtonClick().Subscribe(
        this, &AlternativeLevelsSaveProgressWindowController::OnPanelButton);
}

bool AlternativeLevelsSaveProgressWindowController::TryBuy() {
    int price = Services().Configs.GetGemsForSaveProgress();
    bool isPaid = false;
    Services().Save.SaveTogether("a place on the long road", [&] {
        isPaid = Services().Wallet.TryRemoveCurrency(CurrencyType::Gems, price);
        if (isPaid) Services().Progress.UserSaveCurrentProgress();
    });
    if (!isPaid) return false;
    Services().Counters.UpdateCounters();
    Services().Analytics.SendCloseSaveWindow(true, price);
    return true;
}

void AlternativeLevelsSaveProgressWindowController::OnCloseButton() {
    Services().Analytics.SendCloseSaveWindow(false, 0);
    OnActionDone(CreateArgs(WindowActionType::CloseWindow));
}

void AlternativeLevelsSaveProgressWindowController::OnBuyButton() {
    if (Services().Timer.IsFinished()) return OnCloseButton(); // the road has closed meanwhile
    OnActionDone(CreateArgs(TryBuy() ? WindowActionType::RefillAndClose : WindowActionType::ShowGemsShop));
}

void AlternativeLevelsSaveProgressWindowController::OnPanelButton(WindowActionType action) {
    if (action == WindowActionType::ShowGemsShop) OnActionDone(CreateArgs(action));
}

// ---- All others walk back

void AlternativeLevelsDropProgressWindowView::OnInitialized(const CustomObject&) {
    for (const auto& button : {_closeButton, _continueButton})
        button->Clicked.Subscribe(this, [this] { CloseWindow(); });
}

void AlternativeLevelsDropProgressWindowView::InitViews(const AlternativeLevelProgressApplicator& progress) {
    AltLevelPawnView& lost = ShowPlace(*_progressView, progress.StageInfo());
    Sequence(this)
        .Wait(_delayForAnim)
        .Append(SlideTo(_progressView->ProgressBar(), 0, _sliderTimeAnim))
        .Then([this, &lost] {
            lost.SetActiveArrow(false);
            _progressView->ShowWon(0);
        });
}

void AlternativeLevelsDropProgressWindowController::OnInitialized(const CustomObject&) {
    MyView().InitViews(Services().Progress);
    if (Services().Timer.IsFinished()) MyView().TellThatRoadIsOver();
}
