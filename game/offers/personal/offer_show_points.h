// When the window of an offer greets the player: at the start, shortly before its end, and after what went well or
// badly. Each of these once in a run.
#pragma once
#include "engine/inject/hooks.h"
#include "game/names/game_event_type.h"
#include "game/offers/adaptive_show_point.h"
#include "game/ui/greetings/greeting_rules.h"

#include <map>

class IChapterMetaQuestProvider;
class IRuntimeGameEventProvider;
class IStageProgressProvider;
class IUIManagerProxy;
class Offers;
struct ChapterMetaQuestChainDataModel;
struct GameEventStateObserver;
struct OfferItemDef;

class OfferAdaptiveShowPoint final : public IOfferAdaptiveShowPoint,
                                     public ICanShowWindowElementChecker,
                                     public IInitializable,
                                     public ITickable,
                                     public Living {
public:
    struct Services {
        Offers& Offer;
        IStageProgressProvider& Levels;
        IChapterMetaQuestProvider& Chapters;
        IUIManagerProxy& Windows;
        GameEventStateObserver* EventStates; // none, and no provider: there are no events
        IRuntimeGameEventProvider* Events;
    };
    explicit OfferAdaptiveShowPoint(const Services& services) : _services(services) {}

    std::vector<WindowType> AvailableElementToCheck() const override { return {WindowType::OfferWindow}; }
    bool CanShow(WindowType) override { return CheckNeedShowOffer(); }
    bool CheckNeedShowOffer() override;
    void NeedShowAfter(OfferAdaptiveShowType end) override;
    void Initialize() override;
    void Tick() override;

private:
    struct ShowPoint {
        bool NeedShow = false, WasShow = false;
    };
    double SecondsLeft() const;
    void OnEventOver(GameEventType type);
    /// The chest of a chapter opens when the next one has begun.
    void CheckChapter();
    void CheckLevels();

    Services _services;
    std::map<OfferAdaptiveShowType, ShowPoint> _points;
    bool _firstShow = false;
    const OfferItemDef* _timedOffer = nullptr; // that of the start; its end is near once
    const ChapterMetaQuestChainDataModel* _chapter = nullptr;
    int _levelNumberOnActivate = 0, _levelAttemptsOnActivate = 0;
};
