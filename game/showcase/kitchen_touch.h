// Tells the things of a kitchen when they are touched: the topmost one under the finger.
#pragma once
#include "engine/scene/component.h"

struct Finger;

class Touchable {
public:
    virtual void OnTouched() = 0;

protected:
    ~Touchable() = default;
};

class KitchenTouch : public Component {
public:
    void OnCreated() override;
    void Describe(auto&) {}

private:
    void OnTouchDown(Finger& finger);
};
