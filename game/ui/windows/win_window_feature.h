// What a feature brings along to the window of a won level: an event its progress, a race its points, a challenge its
// prize. The window knows none of them. It asks all that are bound, in the order of binding:
//
//     class StampWinFeature final : public IWinWindowFeature {
//     public:
//         void Show(IWinWindow& window) override { _view = window.Find<StampView>(); }
//         Steps StepsToLeave(IWinWindow&) override { return {[this](auto next) { _view->Fly(std::move(next)); }}; }
//     };
//     container.Bind<StampWinFeature>().ToAll();                       // once, for the whole game
//
// One that fails is told in the log, and keeps the player neither from the rest nor from going on.
#pragma once
#include "engine/scene/scene_object.h"
#include "game/names/level_types.h"
#include "game/names/shop_product.h"
#include "game/ui/windows/window_view.h"

#include <functional>
#include <vector>

struct RewardWindowModel;

/// The window, as the features see it.
class IWinWindow {
public:
    virtual ~IWinWindow() = default;
    virtual IWindowView& View() = 0;
    /// A piece of the window's template, also one that is not seen yet; null when it has none.
    template <class T>
    T* Find() {
        return View().Transform().FindBelow<T>(true);
    }
    /// Where further rewards stand, beside those of the level.
    virtual SceneObject& RewardParent() const = 0;
    /// Of the level, as a challenge if it was one.
    virtual LevelDifficulty Difficulty() const = 0;

    // For the steps. They go on by themselves.

    /// In a box, in the window above this one.
    virtual void ShowRewardWindow(const RewardWindowModel& model, std::function<void()> next) = 0;
    virtual void WaitWhenUserClick(std::function<void()> next) = 0;
};

class IWinWindowFeature {
public:
    /// Calls `next` when it is over.
    using Step = std::function<void(std::function<void()> next)>;
    using Steps = std::vector<Step>;

    virtual ~IWinWindowFeature() = default;
    /// The window opens. What it shows has been paid with the level (game/level/win_listener.h).
    virtual void Show(IWinWindow&) {}
    /// What it has paid, but opens only in one of its steps, or in the scene after the level. The counters do not show
    /// it before it calls OpenGifts (game/economy/shown_currency.h), or the level is left.
    virtual std::vector<ShopProduct> HiddenGifts() { return {}; }
    /// The rewards of the level have flown to their counters. These steps follow before the player leaves.
    virtual Steps StepsToLeave(IWinWindow&) { return {}; }
    /// The player is in a hurry.
    virtual void SetTimeScale(float) {}
};
