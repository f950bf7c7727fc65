// What happens in a kitchen, and what its appliances are told to show.
//
// Whoever something happens to owns the event: a slot, an appliance, an order, a visitor. Handlers run at once, and may
// cause the next event before the others have heard of the first one. So hold on to no list and no state while raising.
#pragma once
#include "engine/base/enumerations.h"

/// The first digit tells who raises it: 1 the slots of appliances, 2 orders and visitors.
ENUM(KitchenEvent, None = 0,
     CookingEnd = 101,        // it is cooked and goes on
     CookingEndSpecial = 102, // a dish wants to go to another appliance
     PortionGive = 103,       // ... or one portion of it
     CloneGive = 104,         // ... or one of several that were cooked together
     CookingStart = 105,
     TryGiveDishToOrder = 111,    // somebody may want it
     TryGivePortionToOrder = 112, //
     MoveDishToTrashByUser = 121, // while the dish is still there
     MoveDishToTrashBySystem = 122, DishSpoiled = 131,
     DishMovedToDishware = 135, // told by the slot that it came from
     IngredientMergeFail = 141, // nobody wanted what was just taken out of a bowl
     IngredientMergeSuccess = 142, SpoilingStart = 143, ClickOnDishware = 144, GiveDishToOrderFailed = 160,
     OnOrderStateChanged = 201, OnVisitorReady = 210, OnVisitorLeaveSlot = 211, VisitorPatienceOff = 212,
     ReceiveDish = 215)

/// How an appliance answers.
ENUM(KitchenDishEvent, CanNotAddIngredient = 0, StartStoring = 1, CanNotServeDish = 2, CanServeDish = 3,
     CanAddIngredient = 4)
