// Asks whether the player really wants to leave a level that has begun, and shows what would stay behind. Leaving costs
// a life.
#pragma once
#include "engine/scene/object_reference.h"
#include "game/level/lives/lost_life.h"
#include "game/ui/windows/window_controller.h"

class Button;
class Database;
class IKitchenCoreModelsInformer;
class IKitchenWinConditionStrategy;
class ILevelFeature;
class ILevelResultProvider;
class IMascotFactory;
class IMetagameAvailabilityProvider;
class IMoneyCountProvider;
class InfoBubbleView;
class Label;
class LevelDifficultyViewSwitcher;
class MascotBubbleController;
class ProgressLevelGoalContainerView;
struct KitchenLevelModel;

struct ExitWindowInfrastructure {
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    IKitchenWinConditionStrategy& KitchenWinConditionStrategy;
    ILevelResultProvider& LevelResultProvider;
    ::LostLife LostLife;
    IMoneyCountProvider& MoneyCountProvider;
    IMascotFactory& MascotFactory;
    ::MascotBubbleController& MascotBubbleController;
    IMetagameAvailabilityProvider& MetagameAvailabilityProvider;
    Database& Save;
    std::vector<ILevelFeature*> Features;
};

/// What has been earned in the level, what it would have paid, and the life.
class LostRewardsView final : public Component {
public:
    void Init(const IMoneyCountProvider& money, const KitchenLevelModel& level, bool endlessLives);
    void Describe(auto& field) {
        field("Text", _textGo, Required);
        field("Coins", _coinsGo, Required);
        field("CoinsText", _coinsText, Required);
        field("Gems", _gemsGo, Required);
        field("GemsText", _gemsText, Required);
        field("Heart", _heartGo, Required);
    }

private:
    Ref<SceneObject> _textGo, _coinsGo, _gemsGo, _heartGo;
    Ref<Label> _coinsText, _gemsText;
};

class ExitWindowView final : public WindowViewOf<ExitWindowInfrastructure> {
public:
    Event<> ContinueEvent, ExitEvent;

    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Close", _closeButton, Required);
        field("Continue", _continueButton, Required);
        field("Exit", _exitButton, Required);
        field("Difficulty", _difficultyViewSwitcher, Required);
        field("LostRewards", _lostRewardsView, Required);
        field("Goals", _goalContainer, Required);
        field("InfoBubble", _infoBubbleView, Required);
    }

protected:
    void CloseWindow(const CustomObject&) override { OnContinue(); }

private:
    void OnContinue() { ContinueEvent(); }
    void OnExit() { ExitEvent(); }

    Ref<Button> _closeButton, _continueButton, _exitButton;
    Ref<LevelDifficultyViewSwitcher> _difficultyViewSwitcher;
    Ref<LostRewardsView> _lostRewardsView;
    Ref<ProgressLevelGoalContainerView> _goalContainer;
    Ref<InfoBubbleView> _infoBubbleView;
};

class ExitWindowController final : public WindowControllerOf<ExitWindowInfrastructure, ExitWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    void OnContinue();
    void OnExit();

    bool _additionalBubbleShown = false; // he has been warned
};
