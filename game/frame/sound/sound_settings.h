// The player's two switches.
#pragma once
#include "engine/base/events.h"

class IUserSoundSettingsProvider {
public:
    virtual ~IUserSoundSettingsProvider() = default;
    virtual Event<>& SettingsChanged() = 0;
    virtual bool Music() const = 0;
    virtual void SetMusic(bool isOn) = 0;
    virtual bool Sound() const = 0;
    virtual void SetSound(bool isOn) = 0;
};
