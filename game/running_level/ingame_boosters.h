// The two boosters that have a button in the level: the super doughnut serves whoever is most annoyed, Freezing gives
// everybody time.
#pragma once
#include "engine/base/life.h"
#include "game/names/kitchen_booster_type.h"

class ISoundProvider;
class ISuperDonutViewProxy;
class IUseBoosterAnalyticsEventObserver;
class IUseBoosterStrategyComposite;
class IUserBoosterProvider;
class IVisitorMoodAssistant;

class IIngameBoosterFacade {
public:
    virtual ~IIngameBoosterFacade() = default;
    // False, and nothing is used up, when nobody waits or the stock has none.
    virtual bool UseSuperDonut() = 0;
    virtual bool UseFreezing() = 0;
};

class IngameBoosterFacade final : public IIngameBoosterFacade {
public:
    struct Services {
        IVisitorMoodAssistant& MoodAssistant;
        IUserBoosterProvider& Stock;
        ISuperDonutViewProxy& SuperDonutView;
        IUseBoosterStrategyComposite& Strategies;
        ISoundProvider& Sounds;
    };
    explicit IngameBoosterFacade(Services services) : _services(services) {}
    bool UseSuperDonut() override;
    bool UseFreezing() override;

private:
    Services _services;
};

class IngameBoosterFacadeDecorator final : public IIngameBoosterFacade {
public:
    IngameBoosterFacadeDecorator(IIngameBoosterFacade& inner, IUseBoosterAnalyticsEventObserver& analytics)
        : _inner(inner), _analytics(analytics) {}
    bool UseSuperDonut() override { return Told(_inner.UseSuperDonut(), KitchenBoosterType::SuperDoughnut); }
    bool UseFreezing() override { return Told(_inner.UseFreezing(), KitchenBoosterType::Freezing); }

private:
    bool Told(bool isUsed, KitchenBoosterType type);

    IIngameBoosterFacade& _inner;
    IUseBoosterAnalyticsEventObserver& _analytics;
};
