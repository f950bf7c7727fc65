// Makes the orders of a level, all at once. The money that the level is about is spent on dishes drawn by chance; they
// are then dealt out to as many visitors as the level wants. Orders that a designer has fixed come first.
#pragma once
#include "game/kitchen/visitors/order.h"

class IAvailableForOrderDishesProvider;
class IBoosterParametersProvider;
class IDataModule;
class IKitchenCoreModelsInformer;

class IOrderGenerationStrategy {
public:
    virtual ~IOrderGenerationStrategy() = default;
    /// Another queue each time.
    virtual std::vector<Order> GetOrderQueue() = 0;
    /// For a level that goes on after its visitors have run out.
    virtual std::vector<Order> GetAdditionalOrders() = 0;
};

class OrderGenerationStrategy final : public IOrderGenerationStrategy {
public:
    OrderGenerationStrategy(IBoosterParametersProvider& boosterParameters, IAvailableForOrderDishesProvider& dishes,
                            IKitchenCoreModelsInformer& informer, IDataModule& dataModule)
        : _boosterParameters(boosterParameters), _dishes(dishes), _informer(informer), _dataModule(dataModule) {}
    std::vector<Order> GetOrderQueue() override;
    std::vector<Order> GetAdditionalOrders() override;

private:
    std::vector<Order> GetFixedOrders(const std::vector<DishOrderModel>& available) const;
    void AddExtraOrders(std::vector<Order>& orders) const;

    IBoosterParametersProvider& _boosterParameters;
    IAvailableForOrderDishesProvider& _dishes;
    IKitchenCoreModelsInformer& _informer;
    IDataModule& _dataModule;
};
