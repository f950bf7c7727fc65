// Puts a visitor together: his figure, his patience and his order.
#pragma once
#include "game/kitchen/visitors/visitor_entity.h"

class ICustomTimerBuilder;
class IMainUpdateManager;
class VisitorEventObserver;

class VisitorEntityCreator final {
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
        VisitorEventObserver& EventObserver;
    };
    explicit VisitorEntityCreator(Services services) : _services(services) {}
    Visitor CreateVisitor(const Order& order, Vector2 position);

private:
    Services _services;
};
