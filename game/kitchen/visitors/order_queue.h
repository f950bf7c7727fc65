// The orders of the running level, and which of them still wait for a visitor to bring them.
#pragma once
#include "game/kitchen/visitors/order.h"

class ILogger;
class IOrderGenerationStrategy;

class IOrderControllerStorage {
public:
    virtual ~IOrderControllerStorage() = default;
    /// With their new number.
    virtual Event<int>& OnChangeTotalOrders() = 0;
    /// Of those whose visitor is not yet being served; he may be on his way already.
    virtual int TotalOrders() const = 0;
    virtual int TotalUndistributedOrders() const = 0;
    virtual const std::vector<Order>& Orders() const = 0;
    virtual void AddOrder(const Order& order) = 0;
    virtual void RemoveOrder(const OrderController& order) = 0;
    /// There must be one.
    virtual Order GetAndRemoveFirstUndistributedOrder() = 0;
    virtual void ClearUndistributedOrders() = 0;
};

class OrderControllerStorage final : public IOrderControllerStorage {
public:
    Event<int>& OnChangeTotalOrders() override { return _onChangeTotalOrders; }
    int TotalOrders() const override { return static_cast<int>(_orders.size()); }
    int TotalUndistributedOrders() const override { return static_cast<int>(_undistributedOrders.size()); }
    const std::vector<Order>& Orders() const override { return _orders; }
    void AddOrder(const Order& order) override;
    void RemoveOrder(const OrderController& order) override;
    Order GetAndRemoveFirstUndistributedOrder() override;
    void ClearUndistributedOrders() override { _undistributedOrders.clear(); }

private:
    Event<int> _onChangeTotalOrders;
    std::vector<Order> _orders;
    std::vector<Order> _undistributedOrders;
};

class IOrderQueueController {
public:
    virtual ~IOrderQueueController() = default;
    virtual void CreateOrders() = 0;
    /// For a level that goes on after its visitors have run out.
    virtual void CreateAdditionalOrders() = 0;
};

class OrderQueueController final : public IOrderQueueController, public Living {
public:
    OrderQueueController(IOrderGenerationStrategy& orderGeneration, IOrderControllerStorage& storage)
        : _orderGeneration(orderGeneration), _storage(storage) {}
    void CreateOrders() override;
    void CreateAdditionalOrders() override;

private:
    void Add(const std::vector<Order>& orders);
    void OnOrderStateChanged(OrderController& order);

    IOrderGenerationStrategy& _orderGeneration;
    IOrderControllerStorage& _storage;
};

/// Tells designers what came out.
class LoggedOrderQueueController final : public IOrderQueueController {
public:
    LoggedOrderQueueController(IOrderQueueController& inner, ILogger& logger, IOrderControllerStorage& storage)
        : _inner(inner), _logger(logger), _storage(storage) {}
    void CreateOrders() override;
    void CreateAdditionalOrders() override { _inner.CreateAdditionalOrders(); }

private:
    std::string DishReport() const;
    std::string OrderReport() const;

    IOrderQueueController& _inner;
    ILogger& _logger;
    IOrderControllerStorage& _storage;
};
