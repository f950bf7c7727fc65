// The sounds of a kitchen, those that go on and on among them.
#pragma once

class IKitchenSoundPlayer {
public:
    virtual ~IKitchenSoundPlayer() = default;
    virtual void SetPauseState(bool state) = 0;
};
