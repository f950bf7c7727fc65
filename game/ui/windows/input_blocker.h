// Stops the player's fingers while something happens by itself.
//
//     _inputBlocker.Block();  ...  _inputBlocker.Unblock();
//
// It is a switch, not a count: two blocks end with one unblock. Where a scene ends, so does every block.
#pragma once
#include "engine/base/events.h"

#include <functional>
#include <vector>

class TouchDevice;
struct Finger;

class IInputBlocker {
public:
    virtual ~IInputBlocker() = default;
    virtual void Block() = 0;
    virtual void Unblock() = 0;
};

class InputBlocker final : public IInputBlocker, public Living {
public:
    InputBlocker();
    /// The devices outlive the game.
    ~InputBlocker() override { Unblock(); }
    /// A device that appears later is not blocked.
    void Block() override;
    void Unblock() override;

private:
    std::vector<Ref<TouchDevice>> _touchComponents; // that the last block switched off
    bool _isBlock = false;
};

/// Blocks the input while something is shown, and waits for a tap in between.
class InputBlockUIHelper final : public Living {
public:
    explicit InputBlockUIHelper(IInputBlocker& inputBlocker) : _inputBlocker(inputBlocker) {}
    void Block(const std::function<void()>& callback = {});
    void Unblock(const std::function<void()>& callback = {});
    /// Unblocks, and calls after the next tap, wherever that is.
    void WaitWhenUserClick(std::function<void()> callback);

private:
    void OnTap(Finger& finger);

    IInputBlocker& _inputBlocker;
    std::function<void()> _callback;
};
