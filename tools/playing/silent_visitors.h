// Visitors whom nobody sees. They take as long to walk as others do.
#pragma once
#include "engine/scene/scene.h"
#include "game/content/config/what_is_played.h"
#include "game/content/loading/restaurant_resources.h"
#include "game/frame/time/timer_builders.h"
#include "game/kitchen/visitors/seen_visitor.h"
#include "game/kitchen/visitors/views/tips_view.h"
#include "game/kitchen/visitors/visitor_mood.h"

struct SimulatedFigure final : IVisitorView, IVisitorMoodView, Living {
    int Number;
    SceneObject& Place;
    std::shared_ptr<ICustomTimer> Way;
    bool IsUsed = false;
    std::string Told; // "order Likely dish Happy goodbye ", as far as a test looks

    SimulatedFigure(int number, ICustomTimerBuilder& timers)
        : Number(number), Place(Stage::Running()->Make("Visitor")), Way(timers.Create()) {}
    SceneObject& Transform() override { return Place; }
    SceneObject& TipsPosition() override { return Place; }
    SceneObject& StrokePosition() override { return Place; }
    int Index() const override { return Number; }
    IOrderView* OrderView() override { return nullptr; }
    IVisitorMoodView& VisitorMoodView() override { return *this; }
    void MoveToSlot(SceneObject&, float duration, std::function<void()> callback) override {
        Way->Run(duration, std::move(callback));
    }
    void MoveToSlotImminently() override { Way->StopWithAction(); }
    void MoveToExit(Vector2, float duration) override {
        Way->Run(duration, [this] { IsUsed = false; });
    }
    void ShowOrder() override { Told += "order "; }
    void DishReceived() override { Told += "dish "; }
    void OrderReceived() override { Told += "goodbye "; }
    void RemoveDishFromOrder(const DishOrderModel&) override {}
    void SetValue(float) override {}
    void SetMood(VisitorMood mood, bool isFreezing) override { Told += NameOf(mood) + (isFreezing ? "* " : " "); }
    void SetMoodRemainingTime(float) override {}
};

struct SimulatedFigures final : IVisitorViewProvider {
    explicit SimulatedFigures(ICustomTimerBuilder& timers) : _timers(timers) {}
    IVisitorView& GetVisitor(const Order&, const std::vector<int>&, Vector2) override {
        for (const auto& figure : Figures)
            if (!figure->IsUsed) return Use(*figure);
        return Use(*Figures.emplace_back(std::make_unique<SimulatedFigure>(static_cast<int>(Figures.size()), _timers)));
    }
    void SetLastLeaveVisitor(int) override {}

    std::vector<std::unique_ptr<SimulatedFigure>> Figures;

private:
    static IVisitorView& Use(SimulatedFigure& figure) {
        figure.IsUsed = true;
        figure.Told.clear();
        return figure;
    }
    ICustomTimerBuilder& _timers;
};

struct NoTipsLabels final : ITipsViewFactory {
    ITipsView* Create(SceneObject&) override { return nullptr; }
};

/// The places at the counter, and where visitors come from.
struct CounterAlone final : IRestaurantResourcesProvider {
    const ResourceConfigContainer& Restaurants;
    IKitchenCoreModelsInformer& Informer;

    CounterAlone(const ResourceConfigContainer& restaurants, IKitchenCoreModelsInformer& informer)
        : Restaurants(restaurants), Informer(informer) {}
    void Initialize() override {}
    const SceneObject* GetVisitorSlotsPrefab() override {
        return GetCurrentRestaurantResourceConfig()->VisitorSlots.Get();
    }
    const SceneObject* GetVisitorViewSpawnPositionProviderPrefab() override {
        return GetCurrentRestaurantResourceConfig()->VisitorViewSpawnPositionProvider.Get();
    }
    const SceneObject* GetPrefab(KitchenDishware) override { return nullptr; }
    const RestaurantResourceConfig* GetCurrentRestaurantResourceConfig() override {
        return Restaurants.GetRestaurantConfig(Informer.CurrentKitchenType());
    }

protected:
    SceneObject* Create(KitchenIngredient) override { return nullptr; }
};
