// The story, the small windows of the town, and what is downloaded there.
#pragma once
#include "game/analytics/download_analytics.h"
#include "game/analytics/observers/base_analytics_event_observer.h"
#include "game/analytics/town_analytics.h"

class QuestsAnalyticsEventObserver final : public IQuestsAnalyticsEventObserver, public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnEvent(KitchenNameType kitchen, const std::string& localizationNameKey, bool finished) override;
};

class DialogueAnalyticsEventObserver final : public IDialogueAnalyticsEventObserver, public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnEvent(const std::string& localizationKey, bool skip) override;
};

class EpisodeRewardAnalyticsEventObserver final : public IEpisodeRewardAnalyticsEventObserver,
                                                  public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnEvent(std::vector<ShopProduct> gifts, int chapterIndex) override;
};

class InputNameWindowAnalyticsEventObserver final : public IInputNameWindowAnalyticsEventObserver,
                                                    public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnEvent(CharacterNameType character, bool nameChanged, bool okBtnPressed, bool minimized) override;
};

class RateUsWindowAnalyticsEventObserver final : public IRateUsWindowAnalyticsEventObserver,
                                                 public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnEvent(int firedAmount, int userMark, bool closed) override;
};

class DownloadBundlesAnalyticsEventObserver final : public IDownloadBundlesAnalyticsEventObserver,
                                                    public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void RaiseEvent(AnalyticsEventType eventType, KitchenNameType kitchen, WindowType prevWindow) override;
};

class MetagameMainWindowAnalyticsEventObserver final : public IMetagameMainWindowAnalyticsEventObserver,
                                                       public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void OnFillProgressBar(int levels, int wonLevel, const std::vector<ShopProduct>& rewards) override;
};

class GlobalMapAnalyticsEventObserver final : public IGlobalMapAnalyticsEventObserver,
                                              public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    void MetaGlobalMapButtonClick(bool isTutorial) override;
    void OpenGlobalMap(DistrictType currentDistrict) override;
    void DistrictMarkerClick(bool isLocked) override { _lockedMarkersClick += isLocked; }
    void CloseGlobalMap(DistrictType targetDistrict) override;

private:
    DistrictType _fromDistrict = DistrictType::UndefinedCity;
    int _lockedMarkersClick = 0;
};
