// For developers: puts the appliances of a restaurant back to the grades for which a level was made.
#pragma once
#include "game/names/kitchen_name_type.h"

class IKitchenCookingModelProvider;
class IKitchenCoreModelsInformer;
class IKitchenLevelModelProvider;
class IMainUserDishwareProvider;
class IProgressProvider;
struct KitchenLevelModel;

class RecommendedGrades final {
public:
    struct Services {
        IMainUserDishwareProvider& Dishware;
        IKitchenLevelModelProvider& Levels;
        IKitchenCookingModelProvider& Kitchens;
        IProgressProvider& Progress;
        IKitchenCoreModelsInformer& Played;
    };

    explicit RecommendedGrades(const Services& services) : _services(services) {}
    /// Those of its first level.
    void SetForFirstLevel(KitchenNameType kitchen) const;
    /// Those of the level that is played next, if it belongs to this restaurant; else as above.
    void SetForCurrentLevel(KitchenNameType kitchen) const;

private:
    void DropAll(KitchenNameType kitchen) const;
    void Set(const KitchenLevelModel* level) const;

    Services _services;
};
