// Tells what is being played, or prepared.
#pragma once
#include "game/level/kitchen_name_type.h"

class IUserDishwareProvider;
struct KitchenCookingModel;
struct KitchenLevelModel;

class IKitchenCoreModelsInformer {
public:
    virtual ~IKitchenCoreModelsInformer() = default;
    /// Null before a level has been chosen.
    virtual const KitchenLevelModel* CurrentLevelModel() const = 0;
    /// With the appliances that the player has, at his grades; null before a level has been chosen.
    virtual const KitchenCookingModel* CurrentKitchenModel() const = 0;
    virtual KitchenNameType CurrentKitchenType() const = 0;
    virtual IUserDishwareProvider* UserDishwareProvider() const = 0;
};
