// The main window of the town. It lies over the map, below all others, and says what the player can do next: the level
// that waits, a quest, a gift on his way through the restaurant. Features have their icons at both sides of it
// (game/ui/widgets/map_icons.h).
//
// After a won level the bar fills first. What comes next is either a new restaurant, with the camera on it, or the gift
// of that level, or whatever else wants to greet the player.
#pragma once
#include "game/ui/town_windows/progress_bar.h"
#include "game/ui/windows/town_buttons.h"
#include "game/ui/windows/window_controller.h"

class DownloadBundlesButtonContainer;
class IGlobalMapAnalyticsEventObserver;
class IGlobalMapInformer;
class IKitchenCoreModelsInformer;
class IKitchenLevelModelProvider;
class IKitchenMetadataProvider;
class IKitchenResourcesStateProvider;
class ILevelsChainRewardsProvider;
class ILoadScreenPresenter;
class IMetaSceneCameraMovementStrategy;
class IMetagameAnimationsCounter;
class IMetagameMainWindowAnalyticsEventObserver;
class INextDownloadedKitchenProvider;
class IProgressProvider;
class IQuestBookInfoProvider;
class ISceneIconsComposite;
class ITownFeature;
class ITutorialFacade;
class IUpgradeShopAvailableStateProvider;
class IUserHealthFacade;
class LevelDifficultyViewSwitcher;
class LevelGifts;
class MapIconsLayoutContainer;
class Reachability;
class RestaurantOpening;

/// Lessons point at them.
struct TownTargets {
    Ref<Button> StartButton, QuestBookButton, MapButton;
};

// ---- What is seen

struct TownViewInfrastructure {
    IProgressProvider& Progress;
    IMetaProgressViewModelInformer& ProgressModel;
    IKitchenCoreModelsInformer& CoreModels;
    IUpgradeShopAvailableStateProvider& UpgradeShop;
    IGlobalMapInformer& GlobalMap;
    IQuestBookInfoProvider& QuestBook;
    IKitchenMetadataProvider& Kitchens;
    INextDownloadedKitchenProvider& NextDownload;
    ISceneIconsComposite& SceneIcons;
    TownTargets& Targets;
};

class MetagameMainWindowView final : public WindowViewOf<TownViewInfrastructure> {
public:
    void Block(WindowType windowType) override;
    bool IsBlocked() const { return _blocked; }
    void Unblock() override;
    MetaProgressBar& ProgressBar() const { return *_progressBar; }
    Event<>& UpgradeShopClicked() const;
    Event<>& MapClicked() const;
    void Leave();

    void OnInitialized(const CustomObject& payload) override;
    void SetVisibleState(bool isVisible);
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Play", _nextLevelButton, Required);
        field("PlayText", _playButtonText, Required);
        field("AllDone", _grayPlayButton, Required);
        field("AllDoneText", _playButtonGrayText, Required);
        field("QuestBook", _questBookButton, Required);
        field("QuestMark", _questNotificationIcon, Required);
        field("Map", _globalMapButton, Required);
        field("UpgradeShop", _upgradeShopButton, Required);
        field("Progress", _progressBar, Required);
        field("Downloads", _downloadBundlesButtonContainer, Required);
        field("Icons", _iconsContainer, Required);
        field("Difficulty", _difficultyViewSwitcher, Required);
        field("Buttons", _buttons, Required);
        field("HideDistance", _hideDistance);
    }

protected:
    bool CanHurry() const override;

private:
    void ReportUnlessBlocked(WindowActionType action, const CustomObject& payload = {});
    void OnPanelButton(WindowActionType action) { ReportUnlessBlocked(action); }
    void OnSceneIcon(WindowActionType action, WindowType window);
    void OnDownload(KitchenNameType kitchen);

    void UpdateView();
    void ShowLevel();

    void UpdateButtons();

    Ref<Button> _nextLevelButton, _questBookButton, _globalMapButton, _upgradeShopButton;
    Ref<Label> _playButtonText, _playButtonGrayText;
    Ref<SceneObject> _grayPlayButton; // in front of the usual one, once all levels are won
    Ref<SceneObject> _questNotificationIcon;
    Ref<MetaProgressBar> _progressBar;
    Ref<DownloadBundlesButtonContainer> _downloadBundlesButtonContainer;
    Ref<MapIconsLayoutContainer> _iconsContainer;
    Ref<LevelDifficultyViewSwitcher> _difficultyViewSwitcher;
    Ref<UiRect> _buttons; // all that slides away when something covers the town
    float _hideDistance = 300;

    bool _blocked = false, _visible = false;
    Tween _motion;
};

// ---- What is done

struct TownWindowInfrastructure {
    ITutorialFacade& Tutorials;
    IMetagameMainWindowControllerProxy& Proxy;
    IMetagameAnimationsCounter& StartAnimations;
    IProgressProvider& Progress;
    IMetaProgressViewModelInformer& ProgressModel;
    IKitchenLevelModelProvider& Levels;
    IKitchenCoreModelsInformer& CoreModels;
    IKitchenResourcesStateProvider& KitchenFiles;
    ::Reachability& Reachability;
    IUserHealthFacade& Health;
    ILoadScreenPresenter& LoadScreenPresenter;
    ILevelsChainRewardsProvider& LevelsChain;
    ::LevelGifts& LevelGifts;
    RestaurantOpening& Restaurants;
    IMetaSceneCameraMovementStrategy& Camera;
    IMetagameMainWindowAnalyticsEventObserver& Analytics;
    IGlobalMapAnalyticsEventObserver& MapAnalytics;
    std::vector<ITownFeature*> Features;
};

class MetagameMainWindowController final : public WindowControllerOf<TownWindowInfrastructure, MetagameMainWindowView>,
                                           public IMetagameMainWindowController {
public:
    void SetVisibleState(bool isVisible) override;
    void OpenGlobalMap(bool isTutorialClick);

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void Report(WindowActionType action, const CustomObject& payload = {});

    void Play(const CustomObject& payload);
    void OpenUpgradeShop();

    bool IsSomethingNew() const;
    void OnProgressBarFilled();
    void OnStartAnimationsComplete();
    void EndProgress();
    void ReportProgress() const;
    void OpenRestaurant();
    void ShowRestaurant();
    void HandOverGift();
    /// The player may act again, and sees this first.
    void EndGreeting(WindowActionType action, const CustomObject& payload = {});

    bool _bringsMore = false; // the bar is full, and a gift, a restaurant or a lesson follows
};
