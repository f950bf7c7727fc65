// The mark that takes the place of a dish in an order when it has been served.
#pragma once
#include "engine/scene/component.h"
#include "game/frame/views/poolable.h"

class CheckmarkView : public Component, public IPoolable<CheckmarkView> {
public:
    virtual void Show(int comboLevel, SceneObject& place) = 0;
};
