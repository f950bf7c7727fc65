#include "game/alternative_levels/card_window.h"

#include "engine/scene/component_class.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/status.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/scenes/load_scene.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/views/booster_rows.h"
#include "game/level/lives/user_health.h"
#include "game/ui/level_screens/level_card.h"
#include "game/ui/widgets/info_bubble.h"
#include "game/ui/widgets/level_difficulty_views.h"

COMPONENT(AlternativeLevelSelectLevelWindowView)

void AlternativeLevelSelectLevelWindowView::SetTimeLeft(float seconds) {
    if (seconds > 0) return;
    _running->SetActive(false);
    _over->SetActive(true);
}

// ---- What is done

const KitchenLevelModel* AlternativeLevelBriefingWindowController::Level() const {
    return Services().KitchenCoreModelsInformer.CurrentLevelModel();
}

void AlternativeLevelBriefingWindowController::OnInitialized(const CustomObject&) {
    ICommonViewProviders& views = Infrastructure().CommonViewProviders;
    MyView().ProgressView().InitProgressView(Services().Progress.StageInfo(), views.LocalizationProvider());
    MyView().OnStartLevelEvent.Subscribe(this, &AlternativeLevelBriefingWindowController::OnStartLevel);
    for (const auto& button : MyView().LevelView().Boosters().BoosterButtons())
        button->StateChanged().Subscribe(this, &AlternativeLevelBriefingWindowController::UpdateBoosterData);
    ShowTimeOfRoad(Services().Timer, MyView().Time(), views.FormattedTimeProvider());
    Services().Timer.ShowIn(MyView());
}

void AlternativeLevelBriefingWindowController::UnsubscribeActions() {
    WindowControllerOf::UnsubscribeActions();
    if (!WindowObject()) return;
    MyView().OnStartLevelEvent.Unsubscribe(this, &AlternativeLevelBriefingWindowController::OnStartLevel);
}

void AlternativeLevelBriefingWindowController::Show() {
    WindowControllerOf::Show();
    LevelView& card = MyView().LevelView();
    card.PreShow();
    if (const KitchenLevelModel* level = Level())
        card.Open(CardOf(*level, Services().KitchenCoreModelsInformer, Services().BoosterViewDataModelFactory), false,
                  {});
}

void AlternativeLevelBriefingWindowController::UpdateBoosterData() {
    MyView().LevelView().ShowBoosters(Services().BoosterViewDataModelFactory.GetBoosters(Level()));
}

void AlternativeLevelBriefingWindowController::Block(WindowType windowType) {
    _blockedWindow = windowType;
    WindowControllerOf::Block(windowType);
}

void AlternativeLevelBriefingWindowController::Unblock() {
    WindowControllerOf::Unblock();
    UpdateBoosterData();
    WindowType covered = std::exchange(_blockedWindow, WindowType::Undefined);
    // These do not hide it.
    if (covered != WindowType::TutorialWindow && covered != WindowType::BoostersInfoWindow)
        MyView().ShowLevelWindowAfterUnblock();
}

void AlternativeLevelBriefingWindowController::OnStartLevel(const std::vector<KitchenBoosterType>& startBoosters) {
    const KitchenLevelModel* level = Level();
    if (!level) return;
    if (!Services().UserHealthFacade.HealthIsOk())
        return OnActionDone(CreateArgs(WindowActionType::SelectLevelWindowNotEnoughHealthPoints));
    for (KitchenBoosterType booster : startBoosters) Services().BoosterController.AddStartBooster(booster);
    UnsubscribeActions();
    Services().LoadScreenPresenter.LoadScene(SceneType::Core, level->Kitchen);
}
