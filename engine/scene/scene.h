// A scene owns a tree of objects and lets them live: it calls their hooks in each frame, finds them by name, and frees
// the memory of destroyed ones at the end of the frame.
//
// One scene runs at a time. Beside it stands the lasting scene, whose objects outlive every change: start screen, load
// screens, sound. Stage knows both.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/camera.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/scene_object.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Camera;

class Scene final : public Living {
public:
    explicit Scene(std::string name);
    ~Scene();
    Scene(const Scene&) = delete;
    Scene& operator=(const Scene&) = delete;

    const std::string& Name() const { return _name; }
    SceneObject& Make(std::string name, SceneObject* parent = nullptr);
    const std::vector<SceneObject*>& TopObjects() const { return _top; }
    /// By name or path, active or not; null when there is none.
    SceneObject* FindObject(std::string_view path) const;
    template <class T>
    T* Find(bool withInactive = false) const {
        for (SceneObject* object : _top)
            if (withInactive || object->IsActive())
                if (T* found = object->FindBelow<T>(withInactive)) return found;
        return nullptr;
    }
    template <class T>
    std::vector<T*> FindAll(bool withInactive = false) const {
        std::vector<T*> found;
        for (SceneObject* object : _top)
            if (withInactive || object->IsActive()) object->FindAllBelow<T>(found, withInactive);
        return found;
    }
    /// The camera that shows the world, or null.
    ::Camera* MainCamera() const { return _mainCamera.Get(); }
    void SetMainCamera(::Camera* camera) { _mainCamera = camera; }
    DrawList& Drawing() { return _drawing; }

    // ---- The steps of a frame, called by the application in its order

    void Frame(); // OnStart of what is new, then OnFrame
    void Animate();
    void LateFrame();
    void FreeDestroyed();
    void Pause(bool isPaused, float seconds);
    /// Takes over an object of another scene, with everything below it. It stands at the top then.
    void Adopt(SceneObject& object);
    /// Destroys all objects, the latest first, and frees them.
    void Clear();

private:
    friend class SceneObject;

    // Components that have one hook, in the order in which they became active. What comes while the list is walked
    // waits for the next frame; what leaves is skipped at once.
    class HookList {
    public:
        void Add(Component& component) { _new.push_back(&component); }
        void Remove(Component& component);
        void Clear() { _all.clear(); }
        /// Lets those in that came since the last time.
        void TakeNew();
        template <class Call>
        void Run(const char* hook, Call call);

    private:
        std::vector<Component*> _all;
        std::vector<Component*> _new;
        bool _hasGaps = false;
    };

    void JoinHooks(Component& component);
    void LeaveHooks(Component& component);
    void ComponentEnabled(Component& component);
    void ComponentDisabled(Component& component);
    void BringToLife(SceneObject& top);
    /// Lets an object of another scene live in this one, with everything below it. Its place in the tree is not
    /// touched.
    void TakeOver(SceneObject& object);

    std::string _name;
    std::vector<SceneObject*> _top;
    std::vector<SceneObject*> _destroyed;
    HookList _starting, _frame, _animate, _lateFrame, _paused;
    Ref<::Camera> _mainCamera;
    DrawList _drawing;
};

/// What is played right now: the running scene, and the one whose objects outlive every change of scene.
class Stage {
public:
    /// Null between two scenes.
    static Scene* Running();
    static Scene& Lasting();
    /// Lets an object with everything below it outlive its scene.
    static void KeepAcrossScenes(SceneObject& object);

    /// Puts another scene in the place of the running one, which is cleared first. Only between two frames.
    static void Set(std::unique_ptr<Scene> scene);
    /// Ends everything, the lasting scene too.
    static void Clear();

    // One step of a frame for both.
    static void Frame();
    static void Animate();
    static void LateFrame();
    static void FreeDestroyed();
    static void Pause(bool isPaused, float seconds);
    /// The canvases of both scenes, from the lowest to the topmost. Valid until something appears or disappears.
    static const std::vector<DrawnLayer*>& ScreenLayers();
    /// Draws the worlds, then all canvases by their order.
    static void Draw(Painter& painter);
};
