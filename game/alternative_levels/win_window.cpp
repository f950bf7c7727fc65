#include "game/alternative_levels/win_window.h"

#include "engine/base/boundary.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/ui_motion.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/content/config/what_is_played.h"
#include "game/kitchen/dishes/kitchen_sound_player.h"
#include "game/level/leave_level.h"
#include "game/level/level_parameters.h"
#include "game/ui/mascot/mascot.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>

COMPONENT(AlternativeLevelWinWindowView)
WINDOW_CONTROLLER(AlternativeLevelWinWindow, AlternativeLevelWinWindowController)

// ---- What is seen

void AlternativeLevelWinWindowView::OnInitialized(const CustomObject&) {
    for (const auto& figure : _figures) figure->Object().SetActive(false);
    _continueText->SetAlpha(0);
}

void AlternativeLevelWinWindowView::InitProgressView(const AlternativeLevelProgressApplicator& progress) {
    const AlternativeLevelStages& now = progress.StageInfo();
    // The win has been counted: whoever has completed a stage stands in the next one.
    bool isInNext = !progress.IsFinished() && now.CurrentIndexInsideStage == 1;
    bool isStageComplete = isInNext || progress.IsFinished();
    int stage = now.CurrentStage - (isInNext ? 1 : 0);
    _wonPawn = isStageComplete ? AlternativeLevelStages::LevelsInStage - 1 : now.CurrentIndexInsideStage - 2;

    _progressView->ShowStage(now.StartStageNumber() - (isInNext ? AlternativeLevelStages::LevelsInStage : 0), stage,
                             now.TotalStages);
    _progressView->ShowWon(_wonPawn);
    _box = _figures[BoxOfStage(stage, now.TotalStages, _figures.size())];
    _box->Play("Idle", true, false);
}

Task<> AlternativeLevelWinWindowView::ShowProgress() {
    constexpr float FirstRest = 1, SliderShare = 0.9f;
    int next = _wonPawn + 1;
    co_await Delay(FirstRest);
    co_await _progressView->Pawn(_wonPawn).PlayCurrentToFinished(_pawnChangeStateDuration);
    SlideTo(_progressView->ProgressBar(), AlternativeLevelProgressView::ShareOf(next), _sliderDuration);
    co_await Delay(_sliderDuration * SliderShare);
    if (next < AlternativeLevelStages::LevelsInStage)
        co_await _progressView->Pawn(next).PlayUnFinishedToCurrent(_pawnChangeStateDuration);
    else
        co_await PlayBox(_box, "Jump");
    co_await FadeTo(*_continueText, 1, _fadeTextDuration);
}

void AlternativeLevelWinWindowView::MakeRoom() {
    constexpr float FadeTime = 0.3f;
    FadeTo(_progressView->Object().Find<CanvasGroup>(), 0, FadeTime);
    FadeTo(*_continueText, 0, FadeTime);
}

// ---- What is done

LevelDifficulty AlternativeLevelWinWindowController::Difficulty() const {
    return Services().Levels.LevelParametersProvider().Difficulty();
}

void AlternativeLevelWinWindowController::OnInitialized(const CustomObject&) {
    _taps.emplace(Services().InputBlocker);
    _hurry.emplace(Services().InputBlocker);
    Services().KitchenSoundPlayer.StopLoopingSounds();
    Infrastructure().TopPanelController.SetWindow(WindowType::Undefined);
    MyView().InitProgressView(Services().Progress);
    Services().MascotFactory.GetMascotStateController().SetState(MascotState::Happy);
    for (IWinWindowFeature* feature : Services().Features)
        Guarded("a won level of the long road", *feature, [&] { feature->Show(*this); });
}

void AlternativeLevelWinWindowController::Show() {
    WindowControllerOf::Show();
    StartTask(this, Celebrate());
}

/// Goes on when the step has called back. One that fails keeps nobody in the level.
static Task<> Do(IWinWindowFeature::Step step) {
    Moment done;
    auto goOn = [done]() mutable { done.Happen(); };
    try {
        step(goOn);
    } catch (...) {
        ReportError("a step after a won level");
        goOn();
    }
    co_await done;
}

Task<> AlternativeLevelWinWindowController::Celebrate() {
    IWinWindowFeature::Steps steps;
    for (IWinWindowFeature* feature : Services().Features)
        Guarded("steps after a won level", *feature,
                [&] { std::ranges::move(feature->StepsToLeave(*this), std::back_inserter(steps)); });
    co_await MyView().ShowProgress();
    Moment tapped;
    WaitWhenUserClick([tapped]() mutable { tapped.Happen(); });
    co_await tapped;
    if (!steps.empty()) {
        MyView().MakeRoom();
        HurryWithNextTap();
    }
    for (const IWinWindowFeature::Step& step : steps) co_await Do(step);
    Services().LeaveLevelController.OnWinLevel();
}

void AlternativeLevelWinWindowController::HurryWithNextTap() {
    constexpr float Quicker = 3;
    _hurry->WaitWhenUserClick([this] {
        for (IWinWindowFeature* feature : Services().Features) feature->SetTimeScale(Quicker);
    });
}
