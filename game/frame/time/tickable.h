// Whatever lives on game time: timers, walks, cooking. It is a client of an update manager, which hands it the time
// that has passed and lets go of it when it is released.
#pragma once
#include "engine/base/events.h"

class ICustomTickableObject {
public:
    virtual ~ICustomTickableObject() = default;
    /// Raised once the object needs no more time.
    virtual Event<ICustomTickableObject&>& OnRelease() = 0;
    virtual void Tick(float deltaTime) = 0;
    virtual void Release() = 0;
};

class CustomTickableObject : public virtual ICustomTickableObject, public Living {
public:
    Event<ICustomTickableObject&>& OnRelease() override { return _onRelease; }
    void Release() override { _onRelease(*this); }

private:
    Event<ICustomTickableObject&> _onRelease;
};
