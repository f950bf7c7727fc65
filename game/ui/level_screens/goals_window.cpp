#include "game/ui/level_screens/goals_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/ui_motion.h"
#include "engine/ui/ui_rect.h"
#include "game/content/config/what_is_played.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/level/level_parameters.h"
#include "game/level/level_progress.h"
#include "game/running_level/gameplay_window.h"
#include "game/ui/level_screens/level_info.h"
#include "game/ui/widgets/level_difficulty_views.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>

COMPONENT(KitchenGoalsWindowView)
WINDOW_CONTROLLER(KitchenGoalsScreen, KitchenGoalsWindowController)

/// From the third level on, the player first sees his kitchen.
static float DelayOf(const IProgressProvider& progress) {
    constexpr int LastQuickLevel = 2;
    constexpr float QuickDelay = 0.5f, UsualDelay = 2.5f;
    return progress.MaxAvailableLevel() <= LastQuickLevel ? QuickDelay : UsualDelay;
}

static bool HasSigns(const ILevelParametersProvider& level) {
    std::vector<LoseCondition> conditions = level.LoseConditions();
    return std::any_of(conditions.begin(), conditions.end(), [](auto one) { return one != LoseCondition::None; });
}

void KitchenGoalsWindowView::OnInitialized(const CustomObject&) {
    const KitchenGoalsWindowInfrastructure& services = Services();
    const ILevelParametersProvider& level = services.KitchenCoreModelsInformer.LevelParametersProvider();
    _levelInfoView->Init(level, LocalizationProvider(), nullptr);
    if (!HasSigns(level)) {
        UiRect& place = *_levelInfoView->Object().Find<UiRect>();
        place.SetAnchoredPosition(place.AnchoredPosition() - Vector2{0, _roomForSigns / 2});
        _movingTransform->SetSize(_movingTransform->Size() - Vector2{0, _roomForSigns});
    }
    _difficultyViewSwitcher->Init(level.Difficulty());
    ShowAnimation(DelayOf(services.ProgressProvider));
}

void KitchenGoalsWindowView::ShowAnimation(float delay) {
    constexpr float MoveTime = 0.5f, ReadingTime = 0.75f, LastPause = 0.2f;
    float target = _movingTransform->AnchoredPosition().Y, hidden = -_rogerTransform->Size().X;
    _movingTransform->SetAnchoredPosition({0, _topPosition});
    _rogerTransform->SetAnchoredPosition({hidden, 0});
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Wait(delay)
                    .Append(MoveAnchoredXTo(_rogerTransform, 0, MoveTime).Easing(Ease::OutBack))
                    .Append(MoveAnchoredYTo(_movingTransform, target, MoveTime).Easing(Ease::OutBack))
                    .Wait(ReadingTime)
                    .Append(MoveAnchoredYTo(_movingTransform, _topPosition, MoveTime).Easing(Ease::InBack))
                    .Join(MoveAnchoredXTo(_rogerTransform, hidden, MoveTime).Easing(Ease::InBack))
                    .Wait(LastPause)
                    .Then([this] { CloseWindow(); });
}

/// Once, whoever asks for it.
void KitchenGoalsWindowController::OnActionDone(const WindowActionArgs& args) {
    WindowControllerOf::OnActionDone(args);
    if (args.ActionType != WindowActionType::CloseWindow || IsClosed()) return;
    const KitchenGoalsWindowInfrastructure& services = Services();
    services.VisitorQueueController.ActivateQueue(true);
    Close();
    services.KitchenGoalsWindowListener.OnAnimationShowComplete();
}
