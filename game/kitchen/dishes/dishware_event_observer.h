// What happens on the appliances has consequences elsewhere: a visitor gets his dish, the level may be lost, the trash
// can opens, something is heard.
#pragma once
#include "game/frame/signals/signals.h"
#include "game/kitchen/dishes/dishware_controller.h"

// Declares the statistics of wasted dishes and the observer that connects the slots with the
// services around them. The observer receives an event together with its slot, reports spoiled and
// discarded dishes to the statistics, and calls the other services as the kind of event demands.
// The counters live in the statistics object, the observer itself keeps only its services and the
// garbage view.
class GarbageView;
class IDishwareViewProvider;
class IGarbageViewFactory;
class IKitchenLoseConditionStrategy;
class ILevelResultProvider;
class ITutorialFacade;
class ITutorialsProgressProvider;
class IVisitorEntityStorage;

/// Counts for the statistics of a level.
class IDishwareStatisticProvider {
public:
    virtual ~IDishwareStatisticProvider() = default;
    virtual int SpoiledDishCount() const = 0;
    virtual int NormalDishMovedToTrashCount() const = 0;
    virtual void DishSpoiled(const IDishwareController& dishwareController) = 0;
    /// What has spoiled before has been counted.
    virtual void DishMovedToTrash(const IDishwareController& dishwareController) = 0;
};

class DishwareStatisticProvider final : public IDishwareStatisticProvider {
public:
    int SpoiledDishCount() const override { return _spoiledDishCount; }
    int NormalDishMovedToTrashCount() const override { return _normalDishMovedToTrashCount; }
    // Counts the event and does not look at the slot, so it must be called once for each spoiled
    // dish.
    void DishSpoiled(const IDishwareController&) override { _spoiledDishCount++; }
    void DishMovedToTrash(const IDishwareController& dishwareController) override;

private:
    int _spoiledDishCount = 0;
    // Dishes that were not yet spoiled when they were thrown away.
    int _normalDishMovedToTrashCount = 0;
};

class DishwareControllerEventObserver final : public ISceneResourceLoadListener, public Living {
public:
    // Holds references only: the services must outlive the observer, although the struct itself is
    // copied.
    struct Services {
        IVisitorEntityStorage& VisitorEntityStorage;
        IKitchenLoseConditionStrategy& KitchenLoseConditionStrategy;
        IDishwareStatisticProvider& DishwareStatisticProvider;
        ITutorialFacade& TutorialFacade;
        ILevelResultProvider& LevelResultProvider;
        IKitchenSoundPlayer& KitchenSoundPlayer;
        ITutorialsProgressProvider& TutorialsProgressProvider;
        IGarbageViewFactory& GarbageViewFactory;
        IDishwareViewProvider& DishwareViewProvider;
    };
    explicit DishwareControllerEventObserver(Services services) : _services(services) {}
    void AddDishwareController(IDishwareController& dishwareController);
    void NotifySignal(const SceneResourceLoadSignal& signal) override;
    bool IsSingleSignalTracked() const override { return false; }

private:
    // The one entry for events of the added slots; the handlers below are reached through it.
    void OnDishwareControllerEvent(KitchenEvent kitchenEvent, IDishwareController& slot);
    void Serve(IDishwareController& slot);
    void OnSpoiled(IDishwareController& slot);
    void OnMovedToTrash(IDishwareController& slot);
    void OnMovedToTrashByUser(IDishwareController& slot);
    void OnCookingStart(IDishwareController& slot);

    Services _services;
    // Null until NotifySignal has run.
    Ref<GarbageView> _garbageView;
};
