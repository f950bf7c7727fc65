// For developers: puts the appliances of a restaurant back to the grades for which its first level was made.
#pragma once
#include "game/names/kitchen_name_type.h"

class IKitchenCookingModelProvider;
class IKitchenLevelModelProvider;
class IMainUserDishwareProvider;

struct RecommendedGrades {
    IMainUserDishwareProvider& Dishware;
    IKitchenLevelModelProvider& Levels;
    IKitchenCookingModelProvider& Kitchens;

    void Set(KitchenNameType kitchen) const;
};
