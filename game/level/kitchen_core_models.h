// Tells what is being played, or prepared.
#pragma once
#include "game/level/kitchen_name_type.h"

class IKitchenCoreModelsInformer {
public:
    virtual ~IKitchenCoreModelsInformer() = default;
    virtual KitchenNameType CurrentKitchenType() const = 0;
};
