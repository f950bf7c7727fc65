// Plans the notifications that call a player back to the game.
#pragma once

class INotificationBuilder {
public:
    virtual ~INotificationBuilder() = default;
    virtual void Build() = 0;
};
