// Puts a visitor together: his figure, his patience and his order.
#pragma once
#include "game/kitchen/visitors/visitor_entity.h"

class ICustomTimerBuilder;
class IMainUpdateManager;
class IVisitorEventObserver;

class IVisitorEntityCreator {
public:
    virtual ~IVisitorEntityCreator() = default;
    virtual Visitor CreateVisitor(const Order& order, Vector2 position) = 0;
};

class VisitorEntityCreator final : public IVisitorEntityCreator {
public:
    struct Services {
        IVisitorViewProvider& ViewProvider;
        IMainUpdateManager& UpdateManager;
        ICustomTimerBuilder& TimerBuilder;
        const VisitorLevelModel& Level;
        const VisitorMoodModel& Mood;
        IFreezeBoosterObserver& FreezeBooster;
        IBoosterParametersProvider& BoosterParameters;
        IVisitorEntityStorage& Storage;
        IVisitorEventObserver& EventObserver;
    };
    explicit VisitorEntityCreator(Services services) : _services(services) {}
    Visitor CreateVisitor(const Order& order, Vector2 position) override;

private:
    Services _services;
};
