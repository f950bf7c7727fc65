// The scenes of the game and the change from one to the next.
//
//     Scenes::Define(int(SceneType::Core), {"scenes/Core", &InstallCore});
//     SceneLoad load = Scenes::Load(int(SceneType::Core));       // never finishes inside the call
//     co_await load;
//
// The old scene lives on until the new one has been read, at least to the end of the frame, and hears everything that
// is said meanwhile. Then, between two frames: the dispose hooks of its container run, its objects are destroyed, its
// services die; the new scene's objects are made, Loaded is raised, and its container is installed and started. What
// stands in the lasting scene is not touched.
#pragma once
#include "engine/base/events.h"
#include "engine/base/tasks.h"

#include <functional>
#include <memory>
#include <string>

class Container;
class Scene;

struct SceneDefinition {
    std::string Template;
    /// Binds the scene's services. Its objects exist already.
    std::function<void(Container& services, ::Scene& scene)> Install;
};

/// A change of scene under way. Copies mean the same one.
class SceneLoad {
public:
    /// From 0 to 1.
    float Progress() const { return _state ? _state->Progress : 0; }
    /// Also when the scene could not be read: the old one goes on then.
    bool IsDone() const { return _state && _state->Done.HasHappened(); }
    bool HasFailed() const { return _state && _state->HasFailed; }

    bool await_ready() const { return !_state || _state->Done.await_ready(); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> place) {
        _state->Done.await_suspend(place);
    }
    void await_resume() const {}

private:
    friend class Scenes;
    struct State {
        int Number = 0;
        float Progress = 0;
        bool HasFailed = false;
        Moment Done;
    };
    std::shared_ptr<State> _state;
};

class Scenes {
public:
    static void Define(int number, SceneDefinition definition);
    /// A second call while a load is under way replaces its target.
    static SceneLoad Load(int number);
    /// The running scene's number; -1 before the first one.
    static int Current();
    /// The running scene's services, or null.
    static Container* Services();
    /// The objects of the new scene are there, its services are not yet.
    static Event<int>& Loaded();

    // The application's part.

    static void FixedTick();
    static void Tick();
    /// Between two frames: goes on with the load that is under way.
    static void Step();
    /// Ends the running scene.
    static void End();
};
