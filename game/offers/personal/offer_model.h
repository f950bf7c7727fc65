// The personal offer that a player has now, as its window, its icon and its reminders see it.
#pragma once
#include "engine/base/dates.h"

struct OfferGroupDef;
struct OfferItemDef;

class IOfferModel {
public:
    virtual ~IOfferModel() = default;
    /// Null when there is none.
    virtual const OfferItemDef* CurrentItemDef() const = 0;
    virtual const OfferGroupDef* CurrentGroupDef() const = 0;
    /// When its sale has begun, by the device's own clock.
    virtual DateTime DateShowOfferItem() const = 0;
};

class IOfferModelInformer {
public:
    virtual ~IOfferModelInformer() = default;
    /// Null when none is on sale.
    virtual const OfferItemDef* GetOfferToShow() = 0;
    virtual DateTime GetCurrentOfferFinishDate() = 0;
};
