// Tells what is being played, or prepared: the level, its kitchen with the player's appliances, and the numbers that
// decide about it. It stays as it is for a whole level.
#pragma once
#include "game/names/kitchen_name_type.h"

class ILevelParametersProvider;
class IUserDishwareProvider;
struct KitchenCookingModel;
struct KitchenLevelModel;
enum class WindowType : int;

/// Which windows end a level of this kind.
class IWindowTypeCoreProvider {
public:
    virtual ~IWindowTypeCoreProvider() = default;
    virtual WindowType WinWindowType() const = 0;
    virtual WindowType RepeatWindowType() const = 0;
};

class IKitchenCoreModelsInformer {
public:
    virtual ~IKitchenCoreModelsInformer() = default;
    /// Null before a level has been chosen.
    virtual const KitchenLevelModel* CurrentLevelModel() const = 0;
    /// With the appliances that the player has, at his grades; null before a level has been chosen.
    virtual const KitchenCookingModel* CurrentKitchenModel() const = 0;
    virtual KitchenNameType CurrentKitchenType() const = 0;
    virtual IUserDishwareProvider* UserDishwareProvider() const = 0;
    virtual const IWindowTypeCoreProvider& WindowTypeCoreProvider() const = 0;
    virtual const ILevelParametersProvider& LevelParametersProvider() const = 0;
};
