// The long road opens, and it closes again.
#pragma once
#include "game/names/shop_product.h"
#include "game/ui/windows/window_controller.h"

class AlternativeLevelAnalyticsEventSender;
class AlternativeLevelProgressApplicator;
class AlternativeLevelTimer;
class AlternativeLevelsModuleInitialisation;
class AutoFormatTimerView;
class Button;
class Database;
class ILoadScreenPresenter;
class IShopRewardsAdapterComposite;
class Label;

class AlternativeLevelsStartMetaWindowView final : public WindowView {
public:
    AutoFormatTimerView& Time() const { return *_time; }
    void SetTotalLevels(int levels);

    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Time", _time, Required);
        field("Close", _closeButton, Required);
        field("Play", _playButton, Required);
        field("Description", _descriptionText, Required);
        field("DescriptionKey", _descriptionKey);
    }

private:
    Ref<AutoFormatTimerView> _time;
    Ref<Button> _closeButton, _playButton;
    Ref<Label> _descriptionText;
    std::string _descriptionKey = "wnd.AlternativeLevels.startDescription";
};

struct RoadStartWindowInfrastructure {
    AlternativeLevelsModuleInitialisation& Status;
    AlternativeLevelProgressApplicator& Progress;
    AlternativeLevelTimer& Timer;
    ILoadScreenPresenter& LoadScreenPresenter;
    AlternativeLevelAnalyticsEventSender& Analytics;
};

/// The road begins as soon as the player hears of it.
class AlternativeLevelsStartMetaWindowController final
    : public WindowControllerOf<RoadStartWindowInfrastructure, AlternativeLevelsStartMetaWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;
};

class AlternativeLevelsEndMetaWindowView final : public WindowView {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Close", _closeButton, Required);
        field("Play", _playButton, Required);
    }

private:
    Ref<Button> _closeButton, _playButton;
};

struct RoadEndWindowInfrastructure {
    AlternativeLevelProgressApplicator& Progress;
    AlternativeLevelTimer& Timer;
    IShopRewardsAdapterComposite& Rewards;
    Database& Save;
};

/// What the player has won on the road and not taken yet comes when this window closes.
class AlternativeLevelsEndMetaWindowController final
    : public WindowControllerOf<RoadEndWindowInfrastructure, AlternativeLevelsEndMetaWindowView> {
public:
    void Show() override;

protected:
    void OnActionDone(const WindowActionArgs& args) override;

private:
    std::vector<ShopProduct> _lateReward;
};
