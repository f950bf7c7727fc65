// What the game reports about the long road, while somebody walks it.
#pragma once
#include "game/analytics/observers/base_analytics_event_observer.h"
#include "game/frame/signals/signals.h"
#include "game/names/district_type.h"
#include "game/names/shop_product.h"

class AlternativeLevelProgressApplicator;
class IKitchenCoreModelsInformerComposite;
class IKitchenWinConditionStrategy;
class LevelAnalyticsDataBuilder;

class AlternativeLevelAnalyticsEventSender final : public BaseAnalyticsEventObserver {
public:
    struct Services {
        const AlternativeLevelProgressApplicator& Progress;
        IKitchenCoreModelsInformerComposite& Levels;
        LevelAnalyticsDataBuilder& LevelData;
    };
    AlternativeLevelAnalyticsEventSender(AnalyticsEventObserverInfrastructure infrastructure, const Services& services)
        : BaseAnalyticsEventObserver(infrastructure), _services(services) {}
    void SendClickIcon() { Send("icon_click", {}); }
    void SendCloseFailWindow(bool isContinue, int spentGems) { SendClose("fail_window", isContinue, spentGems); }
    void SendCloseSaveWindow(bool isContinue, int spentGems) { SendClose("save_window", isContinue, spentGems); }
    void SendLevelFail(int goal, int doneGoal, DistrictType district, int level) {
        SendResult("lvlfail", goal, doneGoal, district, level);
    }
    void SendLevelStart();
    void SendLevelWin(int goal, int doneGoal, DistrictType district, int level) {
        SendResult("lvlwin", goal, doneGoal, district, level);
    }
    void SendOpenMainWindow(bool isClickOnPlay);
    void SendReward(const std::vector<ShopProduct>& rewards);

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
    AlternativeLevelAnalyticsLevelStateListener(AlternativeLevelAnalyticsEventSender& sender,
                                                IKitchenWinConditionStrategy& winCondition)
        : _sender(sender), _winCondition(winCondition) {}
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const ChangeLevelResultSignal& signal) override;

private:
    AlternativeLevelAnalyticsEventSender& _sender;
    IKitchenWinConditionStrategy& _winCondition;
};
