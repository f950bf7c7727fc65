// Builds the map of the current district.
#pragma once
#include "game/names/kitchen_name_type.h"

class ICityMapBuilder {
public:
    virtual ~ICityMapBuilder() = default;
    virtual void Run() = 0;
    /// The files of a restaurant have arrived: what was held back of its part of the town is built.
    virtual void Rebuild(KitchenNameType kitchen) = 0;
};
