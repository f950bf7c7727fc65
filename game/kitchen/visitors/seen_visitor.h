// What is seen of a visitor, for his logic: he himself, and the bubble with his order. See views/ for how it looks.
#pragma once
#include "engine/base/geometry.h"
#include "game/kitchen/visitors/order.h"

#include <functional>

class IVisitorMoodView;
class SceneObject;

class IOrderView {
public:
    virtual ~IOrderView() = default;
    virtual SceneObject& Transform() = 0;
    virtual IVisitorMoodView& VisitorMoodView() = 0;
    virtual void SetActiveState(bool state) = 0;
    virtual void DestroyView() = 0;
    /// From now on it stands here.
    virtual void UpdatePosition(SceneObject& parent) = 0;
    /// It has been served.
    virtual void RemoveDish(const DishOrderModel& dish) = 0;
    /// The place of its picture in the world, to which the dish flies.
    virtual Vector2 DishPosition(const DishOrderModel& dish) = 0;
};

class IVisitorView {
public:
    virtual ~IVisitorView() = default;
    virtual SceneObject& Transform() = 0;
    /// Where tips appear.
    virtual SceneObject& TipsPosition() = 0;
    /// What a lost level points at.
    virtual SceneObject& StrokePosition() = 0;
    /// Which of the figures it is.
    virtual int Index() const = 0;
    virtual IOrderView* OrderView() = 0;
    virtual IVisitorMoodView& VisitorMoodView() = 0;

    /// Seconds.
    virtual void MoveToSlot(SceneObject& slot, float duration, std::function<void()> callback) = 0;
    /// For lessons: he is there at once.
    virtual void MoveToSlotImminently() = 0;
    /// At the end of the way the view is free for somebody else.
    virtual void MoveToExit(Vector2 position, float duration) = 0;
    virtual void ShowOrder() = 0;
    virtual void DishReceived() = 0;
    virtual void OrderReceived() = 0;
    virtual void RemoveDishFromOrder(const DishOrderModel& dish) = 0;
};

class IVisitorViewProvider {
public:
    virtual ~IVisitorViewProvider() = default;
    /// Unlike all who are there, if that is possible. It stands at a place of the world.
    virtual IVisitorView& GetVisitor(const Order& order, const std::vector<int>& busyIndexes, Vector2 position) = 0;
    /// He has begun to leave, and should not come back at once.
    virtual void SetLastLeaveVisitor(int index) = 0;
};
