// Some dishes of a level bring a cookie while the cascading event runs.
#pragma once

class OrderModel;

class ICascadingEventOrdersModel {
public:
    virtual ~ICascadingEventOrdersModel() = default;
    virtual bool Contains(const OrderModel& order, int dishPosition) const = 0;
};
