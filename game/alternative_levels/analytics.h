// What the game reports about the long road, while somebody walks it.
#pragma once
#include "game/analytics/observers/base_analytics_event_observer.h"
#include "game/frame/signals/signals.h"
#include "game/names/district_type.h"
#include "game/names/shop_product.h"

class IAlternativeLevelProgressInformer;
class IKitchenCoreModelsInformerComposite;
class IKitchenWinConditionStrategy;
class LevelAnalyticsDataBuilder;

class IAlternativeLevelAnalyticsEventSender {
public:
    virtual ~IAlternativeLevelAnalyticsEventSender() = default;
    virtual void SendClickIcon() = 0;
    virtual void SendCloseFailWindow(bool isContinue, int spentGems) = 0;
    virtual void SendCloseSaveWindow(bool isContinue, int spentGems) = 0;
    virtual void SendLevelFail(int goal, int doneGoal, DistrictType district, int level) = 0;
    virtual void SendLevelStart() = 0;
    virtual void SendLevelWin(int goal, int doneGoal, DistrictType district, int level) = 0;
    virtual void SendOpenMainWindow(bool isClickOnPlay) = 0;
    virtual void SendReward(const std::vector<ShopProduct>& rewards) = 0;
};

class AlternativeLevelAnalyticsEventSender final : public IAlternativeLevelAnalyticsEventSender,
                                                   public BaseAnalyticsEventObserver {
public:
    struct Services {
        IAlternativeLevelProgressInformer& Progress;
        IKitchenCoreModelsInformerComposite& Levels;
        LevelAnalyticsDataBuilder& LevelData;
    };
    AlternativeLevelAnalyticsEventSender(AnalyticsEventObserverInfrastructure infrastructure, const Services& services)
        : BaseAnalyticsEventObserver(infrastructure), _services(services) {}
    void SendClickIcon() override { Send("icon_click", {}); }
    void SendCloseFailWindow(bool isContinue, int spentGems) override {
        SendClose("fail_window", isContinue, spentGems);
    }
    void SendCloseSaveWindow(bool isContinue, int spentGems) override {
        SendClose("save_window", isContinue, spentGems);
    }
    void SendLevelFail(int goal, int doneGoal, DistrictType district, int level) override {
        SendResult("lvlfail", goal, doneGoal, district, level);
    }
    void SendLevelStart() override;
    void SendLevelWin(int goal, int doneGoal, DistrictType district, int level) override {
        SendResult("lvlwin", goal, doneGoal, district, level);
    }
    void SendOpenMainWindow(bool isClickOnPlay) override;
    void SendReward(const std::vector<ShopProduct>& rewards) override;

private:
    /// Behind the level of the story and that of the road, which every report has.
    void Send(const char* key, const std::function<void(ValueMap&)>& add) const;
    void SendClose(const char* key, bool isContinue, int spentGems) const;
    void SendResult(const char* key, int goal, int doneGoal, DistrictType district, int level) const;
    void AddLevelPack(ValueMap& data) const;

    Services _services;
};

/// In each level, it hears how that goes.
class AlternativeLevelAnalyticsLevelStateListener final : public IChangeLevelResultListener {
public:
    AlternativeLevelAnalyticsLevelStateListener(IAlternativeLevelAnalyticsEventSender& sender,
                                                IKitchenWinConditionStrategy& winCondition)
        : _sender(sender), _winCondition(winCondition) {}
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const ChangeLevelResultSignal& signal) override;

private:
    IAlternativeLevelAnalyticsEventSender& _sender;
    IKitchenWinConditionStrategy& _winCondition;
};
