// A level has stopped before its goal was reached. One booster that fits the cause lets it go on, out of the stock or
// bought on the spot; whoever leaves loses a life.
#pragma once
#include "game/level/lives/lost_life.h"
#include "game/names/booster_names.h"
#include "game/ui/level_screens/level_info.h"
#include "game/ui/windows/window_controller.h"

class CanvasGroup;
class Database;
class IAnimatedCounterViewComposite;
class IBoostersViewProxy;
class IFunnelBuyGemsAnalyticsEventObserver;
class IKitchenBoosterController;
class IKitchenLoseConditionStrategy;
class IKitchenWinConditionStrategy;
class ILevelContinueAnalyticsEventObserver;
class ILevelFeature;
class ILevelResultProvider;
class IMascotFactory;
class IRestrictionBoosterModelProvider;
class IRestrictionItemVewProvider;
class ITradeShopContractProvider;
class ITradeShopFacade;
class IUseStartBoosterAnalyticsEventObserver;
class IUserBoosterProvider;
class LevelDifficultyViewSwitcher;
class MascotBubbleController;
class ProgressViewPrefabTypeProvider;
class RestrictionBoosterContainer;

/// What the window is told when it opens.
struct RestrictionWindowConfigModel {
    ::RestrictionType RestrictionType = ::RestrictionType::None;
    KitchenBoosterType BoosterType = KitchenBoosterType::SecondChance;
    std::optional<int> BoosterCost; // gems; none: it is not sold
    int BoosterCount = 1;

    bool operator==(const RestrictionWindowConfigModel&) const = default;
};

enum class MascotState : int;

struct RestrictionWindowInfrastructure {
    IKitchenWinConditionStrategy& KitchenWinConditionStrategy;
    IKitchenLoseConditionStrategy& LoseConditionStrategy;
    ProgressViewPrefabTypeProvider& ProgressViewPrefabTypeProvider;
    IUserBoosterProvider& UserBoosterProvider;
    IKitchenBoosterController& BoosterController;
    IUseStartBoosterAnalyticsEventObserver& UseStartBoosterAnalyticsEventObserver;
    ITradeShopFacade& TradeShopFacade;
    ITradeShopContractProvider& TradeShopContractProvider;
    ILevelContinueAnalyticsEventObserver& LevelContinueAnalyticsEventObserver;
    IFunnelBuyGemsAnalyticsEventObserver& FunnelBuyGemsAnalyticsEventObserver;
    IRestrictionItemVewProvider& RestrictionItemVewProvider;
    ILevelResultProvider& LevelResultProvider;
    IAnimatedCounterViewComposite& AnimatedCounterViewComposite;
    IMascotFactory& MascotFactory;
    IRestrictionBoosterModelProvider& RestrictionBoosterModelProvider;
    ::MascotBubbleController& MascotBubbleController;
    IBoostersViewProxy& BoostersViewProxy;
    ::LostLife LostLife;
    Database& Save;
    std::vector<ILevelFeature*> Features;
};

class RestrictionWindow final : public WindowViewOf<RestrictionWindowInfrastructure> {
public:
    Event<> OnClickBuyBoosterEvent;

    void OnInitialized(const CustomObject& payload) override;
    void SetTitle(const ILevelParametersProvider& level);
    /// The booster is bought, but could not act: it can be used from the stock.
    void RefreshView();
    void Block(WindowType) override;
    void Unblock() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        _windowTitleView.Describe(field);
        field("Group", _windowCanvasGroup, Required);
        field("Use", _useBoosterButton, Required);
        field("Buy", _buyBoosterButton, Required);
        field("Cost", _boosterCostText, Required);
        field("Count", _countText, Required);
        field("RestrictionText", _restrictionText, Required);
        field("BoosterText", _boosterText, Required);
        field("Progress", _progressViewParent, Required);
        field("Booster", _restrictionBoosterContainer, Required);
        field("LoseConditions", _loseConditionView, Required);
        field("Difficulty", _difficultyViewSwitcher, Required);
    }

protected:
    void UnsubscribeActions() override;
    void PlayOnOpenSound() override;
    void OnLocalizationChange() override;

private:
    void ShowTexts();
    void ShowOffer();
    void ShowProgress();
    void ShowLoseConditions();
    void OnBuyBooster();
    void OnTopPanelButton(WindowActionType action);

    LevelHeaderTextView _windowTitleView;
    Ref<CanvasGroup> _windowCanvasGroup;
    Ref<Button> _useBoosterButton, _buyBoosterButton;
    Ref<Label> _boosterCostText, _countText, _restrictionText, _boosterText;
    Ref<SceneObject> _progressViewParent;
    Ref<RestrictionBoosterContainer> _restrictionBoosterContainer;
    Ref<LoseConditionContainerView> _loseConditionView;
    Ref<LevelDifficultyViewSwitcher> _difficultyViewSwitcher;

    RestrictionWindowConfigModel _model;
    bool _isMusicMuffled = false;
};

class RestrictionWindowController final
    : public WindowControllerOf<RestrictionWindowInfrastructure, RestrictionWindow> {
public:
    void Close() override;
    void Block(WindowType windowType) override;
    void Unblock() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void SubscribeActions() override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    RestrictionType Cause() const;
    void Restore();
    void BuyBoosterHandler();
    void SendAnalytics(const BoosterNames& booster) const;
    void ReportContinue(RestrictionType cause);
    void OnLeaveLevel();
    void SetMascot(MascotState state) const;

    bool _additionalBubbleShown = false; // he has been warned
    bool _isCovered = false;
};
