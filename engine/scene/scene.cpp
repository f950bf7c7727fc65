/*
 * Lets the objects of a scene live: enabled components wait in one list for each hook their class
 * has, and each step of a frame lets the waiting ones in and calls them in order. Objects enter
 * through BringToLife or TakeOver and leave through Destroy, which keeps their memory until
 * FreeDestroyed, so that a walk still under way can touch them. The stage passes each step to the
 * running scene first, then to the lasting one.
 */
#include "engine/scene/scene.h"

#include "engine/base/boundary.h"
#include "engine/device/painter.h"
#include "engine/scene/camera.h"
#include "engine/scene/component_class.h"

Scene::Scene(std::string name) : _name(std::move(name)) {}
Scene::~Scene() { Clear(); }

SceneObject& Scene::Make(std::string name, SceneObject* parent) {
    auto* object = new SceneObject(std::move(name));
    object->_parent = parent;
    (parent ? parent->_children : _top).push_back(object);
    BringToLife(*object);
    return *object;
}

void Scene::BringToLife(SceneObject& top) {
    auto enter = [this](auto& self, SceneObject& object) -> void {
        object._scene = this;
        for (SceneObject* child : object._children) self(self, *child);
    };
    // The whole tree knows its scene before the first hook runs, because a hook may reach any
    // object of it. A top object counts as having an active parent.
    enter(enter, top);
    _drawing.TreeChanged();
    top.UpdateActive(!top._parent || top._parent->_wasActiveInTree);
}

// The first part is compared with a top object and the rest is searched below it; failing that,
// the whole path is tried deeper down. The first hit in tree order wins.
SceneObject* Scene::FindObject(std::string_view path) const {
    size_t slash = path.find('/');
    for (SceneObject* top : _top) {
        if (top->Name() == path.substr(0, slash)) {
            if (slash == path.npos) return top;
            if (SceneObject* found = top->FindObject(path.substr(slash + 1))) return found;
        }
        if (SceneObject* found = top->FindObject(path)) return found;
    }
    return nullptr;
}

// ---- Hooks

void Scene::HookList::Remove(Component& component) {
    // Leaves a null instead of erasing, so that the indexes of a walk under way stay right. A
    // component that left and came back since the last TakeNew is found only among the new ones.
    if (auto last = std::find(_all.rbegin(), _all.rend(), &component); last != _all.rend()) {
        *last = nullptr;
        _hasGaps = true;
    } else {
        std::erase(_new, &component);
    }
}

void Scene::HookList::TakeNew() {
    if (_hasGaps) std::erase(_all, nullptr);
    _hasGaps = false;
    _all.insert(_all.end(), _new.begin(), _new.end());
    _new.clear();
}

template <class Call>
void Scene::HookList::Run(const char* hook, Call call) {
    // The list does not grow during the walk, since Add fills the other one. Each entry is read
    // only at its turn: one that an earlier call removed is null by then.
    for (size_t i = 0; i < _all.size(); i++)
        if (Component* component = _all[i]) Guarded(hook, *component, [&] { call(*component); });
}

void Scene::JoinHooks(Component& component) {
    const ComponentClass& type = component.Class();
    // A component that is disabled before its start leaves this list and joins it again when it is
    // next enabled; once started, it never comes back.
    if (type.Has(HasStart) && !component._isStarted) _starting.Add(component);
    if (type.Has(HasFrame)) _frame.Add(component);
    if (type.Has(HasAnimate)) _animate.Add(component);
    if (type.Has(HasLateFrame)) _lateFrame.Add(component);
    if (type.Has(HasPaused)) _paused.Add(component);
}

void Scene::LeaveHooks(Component& component) {
    const ComponentClass& type = component.Class();
    if (type.Has(HasStart) && !component._isStarted) _starting.Remove(component);
    if (type.Has(HasFrame)) _frame.Remove(component);
    if (type.Has(HasAnimate)) _animate.Remove(component);
    if (type.Has(HasLateFrame)) _lateFrame.Remove(component);
    if (type.Has(HasPaused)) _paused.Remove(component);
}

void Scene::ComponentEnabled(Component& component) {
    if (component._isEnabled) return;
    // Set before any hook, so that a nested call returns at once.
    component._isEnabled = true;
    JoinHooks(component);
    if (!std::exchange(component._isCreated, true)) Guarded("OnCreated", component, [&] { component.OnCreated(); });
    // OnCreated may have disabled the component again; then OnEnabled must not follow.
    if (component._isEnabled) Guarded("OnEnabled", component, [&] { component.OnEnabled(); });
}

void Scene::ComponentDisabled(Component& component) {
    if (!component._isEnabled) return;
    component._isEnabled = false;
    LeaveHooks(component);
    Guarded("OnDisabled", component, [&] { component.OnDisabled(); });
}

void Scene::Frame() {
    // Both lists let in the same newcomers, so OnStart comes before the first OnFrame, within one
    // frame.
    _starting.TakeNew();
    _frame.TakeNew(); // before anybody starts: what comes now starts in the next frame
    _starting.Run("OnStart", [](Component& component) {
        // Set before the call: if OnStart disables and enables its component, it is not queued for
        // a second start.
        component._isStarted = true;
        component.OnStart();
    });
    // Empties only the walked part; those that came during OnStart still wait for the next frame.
    _starting.Clear();
    _frame.Run("OnFrame", [](Component& component) { component.OnFrame(); });
}

void Scene::Animate() {
    _animate.TakeNew();
    _animate.Run("OnAnimate", [](Component& component) { component.OnAnimate(); });
}

void Scene::LateFrame() {
    _lateFrame.TakeNew();
    _lateFrame.Run("OnLateFrame", [](Component& component) { component.OnLateFrame(); });
}

void Scene::Pause(bool isPaused, float seconds) {
    _paused.TakeNew();
    _paused.Run("OnPaused", [&](Component& component) { component.OnPaused(isPaused, seconds); });
}

// The object must already stand in a scene, since TakeOver reads the former one from it.
void Scene::Adopt(SceneObject& object) {
    object.SetParent(nullptr);
    if (object._scene == this || !object.IsAlive()) return;
    // Has to come before TakeOver: Siblings looks into the list of the object's present scene, and
    // afterwards that would be this one.
    object.LeaveSiblings();
    TakeOver(object);
    _top.push_back(&object);
}

void Scene::TakeOver(SceneObject& object) {
    Scene& former = *object._scene;
    object._scene = this;
    // Only the places in the hook lists move; neither OnDisabled nor OnEnabled is called. In the
    // new scene the components wait for the next TakeNew.
    for (const auto& component : object._components)
        if (component->_isEnabled) {
            former.LeaveHooks(*component);
            JoinHooks(*component);
        }
    for (SceneObject* child : object._children) TakeOver(*child);
    former._drawing.TreeChanged();
    _drawing.TreeChanged();
}

void Scene::FreeDestroyed() {
    // The list holds only the top of each destroyed tree; its destructor frees the children. The
    // size is read anew each round, in case the list grows meanwhile.
    for (size_t i = 0; i < _destroyed.size(); i++) delete _destroyed[i];
    _destroyed.clear();
}

void Scene::Clear() {
    while (!_top.empty()) _top.back()->Destroy();
    FreeDestroyed();
}

// ---- The stage

namespace {

std::unique_ptr<Scene> running;
std::unique_ptr<Scene> lasting;

template <class Call>
void ForBoth(Call call) {
    // The lasting scene is looked up only after the running one is done, so one that was made
    // during this call takes part at once.
    if (running) call(*running);
    if (lasting) call(*lasting);
}

} // namespace

Scene* Stage::Running() { return running.get(); }

Scene& Stage::Lasting() {
    if (!lasting) lasting = std::make_unique<Scene>("Lasting");
    return *lasting;
}

void Stage::KeepAcrossScenes(SceneObject& object) { Lasting().Adopt(object); }

void Stage::Set(std::unique_ptr<Scene> scene) {
    // Ends the old scene while Running gives null. With the assignment alone, the last hooks of
    // the old objects would already see the new scene.
    running.reset();
    running = std::move(scene);
}

void Stage::Clear() {
    // The running scene goes first, so that its last hooks still find the lasting one.
    running.reset();
    lasting.reset();
}

void Stage::Frame() {
    ForBoth([](Scene& scene) { scene.Frame(); });
}
void Stage::Animate() {
    ForBoth([](Scene& scene) { scene.Animate(); });
}
void Stage::LateFrame() {
    ForBoth([](Scene& scene) { scene.LateFrame(); });
}
void Stage::FreeDestroyed() {
    ForBoth([](Scene& scene) { scene.FreeDestroyed(); });
}
void Stage::Pause(bool isPaused, float seconds) {
    ForBoth([&](Scene& scene) { scene.Pause(isPaused, seconds); });
}

const std::vector<DrawnLayer*>& Stage::ScreenLayers() {
    // One list serves all calls: each call refills what the one before returned.
    static std::vector<DrawnLayer*> layers;
    layers.clear();
    ForBoth([](Scene& scene) {
        scene.Drawing().Update(scene.TopObjects());
        for (const auto& layer : scene.Drawing().Layers()) layers.push_back(layer.get());
    });
    // Few and nearly always in order: insertion keeps equal ones as they stand and needs no memory.
    for (size_t i = 1; i < layers.size(); i++)
        for (size_t j = i; j > 0 && layers[j - 1]->Layer->SortingOrder() > layers[j]->Layer->SortingOrder(); j--)
            std::swap(layers[j - 1], layers[j]);
    return layers;
}

void Stage::Draw(Painter& painter) {
    // This also updates the draw lists of both scenes, before their worlds are drawn. A scene
    // without a main camera shows no world, but its canvases still appear.
    const std::vector<DrawnLayer*>& layers = ScreenLayers();
    ForBoth([&](Scene& scene) {
        if (Camera* camera = scene.MainCamera()) scene.Drawing().DrawWorld(painter, camera->ToScreen());
    });
    for (const DrawnLayer* layer : layers) DrawList::DrawItems(painter, layer->Items, Affine());
}
