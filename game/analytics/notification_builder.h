// Plans the notifications that call a player back to the game.
#pragma once

class INotificationBuilder {
public:
    virtual ~INotificationBuilder() = default;
    virtual void Build() = 0;
};

class INotificationEventObserver {
public:
    virtual ~INotificationEventObserver() = default;
    virtual void OnLevelWin() = 0;
};
