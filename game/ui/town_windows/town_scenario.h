// Which window follows which in the town. The main window is opened first, and stays. What wants to greet the player
// waits (game/ui/greetings/special_windows.h) and comes one after the other: whenever a window closes that leaves him
// in the town with nothing else to do, the next one has its turn. Who comes back on another day finds the town anew,
// with all that this day brings.
//
// A feature adds rows of its own:
//
//     class BoatWindowActions final : public IAdditionalWindowActionHandler {             // bound to its interface
//         void InitActions(WindowScenario& town) override {
//             town.AddClosing(WindowType::TournamentBoatInfoWindow);
#pragma once
#include "game/frame/time/application_pause.h"
#include "game/ui/shops/shop_scenario.h"

class IChapterMetaQuestProvider;
class IDialogueCommandExecutionStrategy;
class IInputBlocker;
class ILoadScreenPresenter;
class IMetaGameCheckSpecialWindow;
class IMetaGameStartDialogAutoRun;
class IMetaGameTutorialAutoRun;
class IMetagameAnimationsCounter;
class IMetagameButtonsMediator;
class IPurchasingFacade;
class IQuestStartupService;

struct TownScenarioServices {
    IChapterMetaQuestProvider& Chapters;
    IMetaGameCheckSpecialWindow& SpecialWindows;
    IMetaGameTutorialAutoRun& Tutorials;
    IMetaGameStartDialogAutoRun& StartDialogs;
    IDialogueCommandExecutionStrategy& Dialogues;
    IShopInitializationStateProvider& Shop;
    IPurchasingFacade& Store;
    IWindowControllerProvider& WindowControllers;
    IInputBlocker& InputBlocker;
    IQuestStartupService& Quests;
    IMetagameAnimationsCounter& StartAnimations;
    IMetagameButtonsMediator& Buttons;
    IApplicationFocusHandler& Pauses;
    ILoadScreenPresenter& Scenes;
    std::vector<IAdditionalWindowActionHandler*> AdditionalActions;
};

class MetagameMainWindowScenario final : public ShopScenario, public IAppPauseListener {
public:
    using Services = TownScenarioServices;
    explicit MetagameMainWindowScenario(const TownScenarioServices& services);
    void Execute(const CustomObject& payload) override;
    /// Whatever has lain above may leave something to be done, as if a window had reported it.
    void Resume(const CustomObject& payload) override;
    void BlockBy(WindowScenarioType scenarioType) override;
    void UnblockBy(WindowScenarioType scenarioType) override;
    void RunSpinnerAction() override;
    void CheckWindowQueue() override;
    void AddWindowToQueue(WindowType windowType, const CustomObject& payload) override;
    void OnApplicationPause(bool isPaused, float pauseDuration) override;

protected:
    void InitializeActions() override;

private:
    void AddMainWindowActions();
    void AddLevelActions();
    void AddStarsActions();
    void AddRewardActions();
    void AddSideWindowActions();
    void AddQuestActions();

    bool IsInFront(WindowType windowType) const;
    void OpenWhatIsNamed(const CustomObject& payload, bool instead);
    void OnRewardClosed();
    void TryOpenSpecialWindow();
    bool ThankForLatePurchase();

    TownScenarioServices _services;
    bool _healthWindowWasShow = false; // once in each visit of the town
    bool _isCovered = false;           // by a lesson, say
    bool _isOfYesterday = false, _isLeaving = false;
};
