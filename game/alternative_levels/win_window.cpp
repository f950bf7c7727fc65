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

void AlternativeLevelWinWindowView::InitProgressView(const IAlternativeLevelProgressInformer& progress) {
    const AlternativeLevelStages& now = progress.StageInfo();
    // The win has been counted: whoever has completed a stage stands in the next one.
    bool isInNext = !progress.IsFinished() && now.CurrentIndexInsideStage == 1;
    bool isStageComplete = isInNext || progress.IsFinished();
    int stage = now.CurrentStage - (isInNext ? 1 : 0);
    _wonPawn = isStageComplete ? AlternativeLevelStages::LevelsInStage - 1 : now.CurrentIndexInsideStage - 2;

    _progressView->ShowStage(now.StartStageNumber() - (isInNext ? AlternativeLevelStages::LevelsInStage : 0), stage,
                             now.TotalStages);
    _progressView->ShowWon(_wonPawn);
    _box.Set(*_figures[BoxOfStage(stage, now.TotalStages, _figures.size())]);
    _box.PlayIdle();
}

std::vector<ActionSequence::Step> AlternativeLevelWinWindowView::GetAnimationAction() {
    constexpr float FirstRest = 1, SliderShare = 0.9f;
    return {[this](Next next) { After(this, FirstRest, std::move(next)); },
            [this](Next next) {
                Sequence(this)
                    .Append(_progressView->Pawn(_wonPawn).PlayCurrentToFinished(_pawnChangeStateDuration))
                    .Then(std::move(next));
            },
            [this](Next next) {
                SlideTo(_progressView->ProgressBar(), AlternativeLevelProgressView::ShareOf(_wonPawn + 1),
                        _sliderDuration);
                After(this, _sliderDuration * SliderShare, std::move(next));
            },
            [this](Next next) { PlayNextAnimation(std::move(next)); },
            [this](Next next) {
                Sequence(this).Append(FadeTo(*_continueText, 1, _fadeTextDuration)).Then(std::move(next));
            }};
}

void AlternativeLevelWinWindowView::PlayNextAnimation(Next next) {
    int pawn = _wonPawn + 1;
    if (pawn == AlternativeLevelStages::LevelsInStage) return _box.PlayJump(std::move(next));
    Sequence(this)
        .Append(_progressView->Pawn(pawn).PlayUnFinishedToCurrent(_pawnChangeStateDuration))
        .Then(std::move(next));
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
    std::vector<ActionSequence::Step> steps = MyView().GetAnimationAction(), ofFeatures;
    steps.emplace_back([this](auto next) { WaitWhenUserClick(std::move(next)); });
    for (IWinWindowFeature* feature : Services().Features)
        Guarded("steps after a won level", *feature, [&] {
            for (auto& step : feature->StepsToLeave(*this)) ofFeatures.push_back(std::move(step));
        });
    if (!ofFeatures.empty())
        steps.emplace_back([this](const auto& next) {
            MyView().MakeRoom();
            HurryWithNextTap();
            next();
        });
    std::ranges::move(ofFeatures, std::back_inserter(steps));
    _steps.Build(steps, [this] { Services().LeaveLevelController.OnWinLevel(); });
    _steps.Run();
}

void AlternativeLevelWinWindowController::HurryWithNextTap() {
    constexpr float Quicker = 3;
    _hurry->WaitWhenUserClick([this] {
        for (IWinWindowFeature* feature : Services().Features) feature->SetTimeScale(Quicker);
    });
}
