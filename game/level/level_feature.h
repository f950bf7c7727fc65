// What a feature does with the levels that are played, from the moment in which one begins to the scene after it: an
// event opens its gift, a race tells what a win is worth, and whoever gives up hears what he would lose.
//
//     class StampsInLevel final : public ILevelFeature {
//     public:
//         void OnBegin(SceneObject& hud) override { _pieces.CreateSceneObject(PrefabType::StampsInLevel, &hud); }
//     };
//     container.Bind<StampsInLevel>().ToAll();                     // once, for the whole game
//
// All that are bound are asked, in the order of binding. One that fails is told in the log, and keeps the player
// neither from the level nor from the rest. What a won level counts and pays belongs to IKitchenWinEventListener
// (win_listener.h).
#pragma once
#include "game/names/scene_type.h"
#include "game/names/window_type.h"

#include <functional>
#include <optional>
#include <vector>

class SceneObject;
struct LevelResultModel;

class ILevelFeature {
public:
    /// Calls `next` when it is over.
    using Step = std::function<void(std::function<void()> next)>;

    virtual ~ILevelFeature() = default;
    /// Before the level begins, while it stands still. None: there is nothing to do.
    virtual Step BeforeLevel() { return {}; }
    /// A lesson of its own for this level, in the place of the usual one. True: it has started, and lies over the
    /// level.
    virtual bool StartLesson() { return false; }
    /// The level begins, and no lesson is in the way. What shall be seen over the kitchen lies below `hud`.
    virtual void OnBegin(SceneObject& /*hud*/) {}
    /// The player is about to give up. What he would lose is shown below `clouds`, beside the mascot, until that one
    /// takes another pose. Null: it is nothing. Of several features the first one speaks.
    virtual SceneObject* WarnOfLoss(SceneObject& /*clouds*/) { return nullptr; }
    /// He has decided in a window that had stopped the level. `gems` is what it has cost him to go on.
    virtual void OnDecided(WindowType /*window*/, bool /*goesOn*/, int /*gems*/) {}
    /// He has lost the level or given it up. What he sees before he may try again. Undefined: nothing.
    virtual WindowType AfterLoss() { return WindowType::Undefined; }
    /// Where he goes after the level. None: home, unless another feature says more.
    virtual std::optional<SceneType> SceneAfter(const LevelResultModel& /*level*/) { return {}; }

    static void TellDecision(const std::vector<ILevelFeature*>& features, WindowType window, bool goesOn, int gems = 0);
};
