// Over the road: the time that is left, the way on and home, the icons of other features, and what is in a chest that
// the player has tapped.
#pragma once
#include "game/ui/windows/window_controller.h"

class AltLevelSceneController;
class AlternativeLevelProgressApplicator;
class AlternativeLevelTimer;
class AutoFormatTimerView;
class Button;
class ILoadScreenPresenter;
class ISceneIconsComposite;
class IUserHealthFacade;
class Label;
class MapIconsLayoutContainer;
class RewardBubbleView;
class UiRect;

struct RoadMainWindowInfrastructure {
    AltLevelSceneController& Path;
    const AlternativeLevelProgressApplicator& Progress;
    AlternativeLevelTimer& Timer;
    ISceneIconsComposite& SceneIcons;
    IUserHealthFacade& Health;
    ILoadScreenPresenter& LoadScreenPresenter;
};

class AlternativeLevelsMainWindowView final : public WindowViewOf<RoadMainWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Show() override;
    void Block(WindowType windowType) override;
    void Unblock() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("NextLevel", _nextLevel, Required);
        field("PlayText", _playButtonText, Required);
        field("BackToMeta", _backToMeta, Required);
        field("Buttons", _buttons, Required);
        field("HideDistance", _hideDistance);
        field("Icons", _iconsContainer, Required);
        field("Reward", _rewardBubbleView, Required);
        field("Time", _timerView, Required);
    }

private:
    void CreateIcons();
    void SlideButtons(bool isShown);
    void Play();
    void OnClickReward(int stage, Vector2 screenPosition);
    void OnPanelButton(WindowActionType action) { OnActionDone(action); }
    void OnSceneIcon(WindowActionType action, WindowType window) { OnActionDone(action, CustomObject(window)); }

    Ref<Button> _nextLevel, _backToMeta;
    Ref<Label> _playButtonText;
    Ref<UiRect> _buttons; // all that slides away when something covers the road
    float _hideDistance = 300;
    Ref<MapIconsLayoutContainer> _iconsContainer;
    Ref<RewardBubbleView> _rewardBubbleView;
    Ref<AutoFormatTimerView> _timerView;
};
