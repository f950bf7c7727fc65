#include "game/alternative_levels/main_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_motion.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/path.h"
#include "game/alternative_levels/status.h"
#include "game/economy/reward_bubble.h"
#include "game/frame/scenes/load_scene.h"
#include "game/level/lives/user_health.h"
#include "game/ui/widgets/map_icons.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(AlternativeLevelsMainWindowView)
WINDOW_CONTROLLER(AlternativeLevelMainWindow, WindowController)

void AlternativeLevelsMainWindowView::OnInitialized(const CustomObject&) {
    const RoadMainWindowInfrastructure& services = Services();
    _buttons->SetAnchoredPosition({0, -_hideDistance});
    _iconsContainer->Hide();
    _rewardBubbleView->Object().SetActive(false);
    _playButtonText->SetText(std::to_string(services.Progress.CurrentIndex() + 1));
    ShowTimeOfRoad(services.Timer, *_timerView, ViewProviders().FormattedTimeProvider());
    CreateIcons();

    _nextLevel->Clicked.Subscribe(this, &AlternativeLevelsMainWindowView::Play);
    _backToMeta->Clicked.Subscribe(
        this, [this] { Services().LoadScreenPresenter.LoadScene(SceneType::Meta, KitchenNameType::None); });
    services.Path.ClickRewardEvent.Subscribe(this, &AlternativeLevelsMainWindowView::OnClickReward);
    services.SceneIcons.OnClick().Subscribe(this, &AlternativeLevelsMainWindowView::OnSceneIcon);
    Infrastructure().TopPanelController.OnButtonClick().Subscribe(this,
                                                                  &AlternativeLevelsMainWindowView::OnPanelButton);
    Infrastructure().TopPanelController.SetVisibleState(true); // the game may begin here
}

void AlternativeLevelsMainWindowView::CreateIcons() {
    for (BaseMapIcon* icon : Services().SceneIcons.CreateIcons()) _iconsContainer->AddIcon(*icon);
}

// ---- What lies over it comes and goes

void AlternativeLevelsMainWindowView::SlideButtons(bool isShown) {
    constexpr float SlideTime = 0.4f;
    KillTweensOf(_buttons.Get());
    MoveAnchoredYTo(_buttons, isShown ? 0 : -_hideDistance, SlideTime).Easing(isShown ? Ease::OutBack : Ease::InBack);
    if (isShown)
        _iconsContainer->Show();
    else
        _iconsContainer->Hide();
}

void AlternativeLevelsMainWindowView::Show() {
    WindowView::Show();
    SlideButtons(true);
}
void AlternativeLevelsMainWindowView::Block(WindowType windowType) {
    WindowView::Block(windowType);
    SlideButtons(false);
}
void AlternativeLevelsMainWindowView::Unblock() {
    WindowView::Unblock();
    CreateIcons();
    SlideButtons(true);
}

// ---- What the player does

void AlternativeLevelsMainWindowView::Play() {
    if (Services().Health.HealthIsOk())
        OnActionDone(WindowActionType::Show, CustomObject(WindowType::SelectLevelWindow));
    else
        OnActionDone(WindowActionType::ShowHealthPointsWindow);
}

void AlternativeLevelsMainWindowView::OnClickReward(int stage, Vector2 screenPosition) {
    std::vector<ShopProduct> reward = Services().Progress.GetStageReward(stage);
    if (reward.empty()) return;
    _rewardBubbleView->Init(reward, LocalizationProvider());
    _rewardBubbleView->Object().SetPosition(screenPosition);
    _rewardBubbleView->Show();
}
