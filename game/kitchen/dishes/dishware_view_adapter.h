// What an animation may ask about the appliance on which it plays.
#pragma once
#include "game/kitchen/dishes/dishware_command_type.h"

class IDishwareViewAdapter {
public:
    virtual ~IDishwareViewAdapter() = default;
    virtual int GetCurrentDishwareCommandGrade(DishwareCommandType commandType) = 0;
};
