// Visitors come one after the other, as the level wants it.
#pragma once

class IVisitorMovementParametersProvider {
public:
    virtual ~IVisitorMovementParametersProvider() = default;
    virtual void Initialize() = 0;
};

class IVisitorQueueController {
public:
    virtual ~IVisitorQueueController() = default;
    virtual void Initialize() = 0;
};

class IVisitorQueueControllerEventObserver {
public:
    virtual ~IVisitorQueueControllerEventObserver() = default;
    virtual void Initialize() = 0;
};

class IVisitorSlotEntityProvider {
public:
    virtual ~IVisitorSlotEntityProvider() = default;
    virtual void Initialize() = 0;
};
