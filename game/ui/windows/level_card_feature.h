// What a feature shows beside the card of the next level: how far an event has come, who leads a race. The window knows
// none of them. It asks all that are bound, in the order of binding:
//
//     class StampsOnCard final : public ILevelCardFeature, public Living {
//     public:
//         void Show(ILevelCard& card) override {
//             if (!_strip) {
//                 _strip = _pieces.Create<StampStrip>(PrefabType::StampStrip, &card.View().Transform());
//                 _strip->Clicked().Subscribe(this, [&card] { card.Leave(WindowType::StampAlbum); });
//             }
//             _strip->SlideIn();
//         }
//     };
//     container.Bind<StampsOnCard>().ToAll();                      // once, for the whole game
#pragma once
#include "engine/scene/scene_object.h"
#include "game/names/level_types.h"
#include "game/ui/windows/window_view.h"

/// The window, as the features see it. It lives as long as its objects.
class ILevelCard {
public:
    virtual ~ILevelCard() = default;
    virtual IWindowView& View() = 0;
    /// A piece of the window's template, also one that is not seen yet; null when it has none.
    template <class T>
    T* Find() {
        return View().Transform().FindBelow<T>(true);
    }
    /// Of the level, as a challenge if it is one.
    virtual LevelDifficulty Difficulty() const = 0;
    /// The card makes room: for this window, or for another scene.
    virtual void Leave(WindowType next = WindowType::Undefined) = 0;
};

class ILevelCardFeature {
public:
    virtual ~ILevelCardFeature() = default;
    /// The card has opened, or can be seen again.
    virtual void Show(ILevelCard& card) = 0;
    /// It goes.
    virtual void Hide() {}
};
