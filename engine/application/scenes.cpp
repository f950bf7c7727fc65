#include "engine/application/scenes.h"

#include "engine/application/application.h"
#include "engine/base/boundary.h"
#include "engine/base/log.h"
#include "engine/device/picture.h"
#include "engine/inject/container.h"
#include "engine/motion/tween.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"

#include <map>

namespace {

std::map<int, SceneDefinition> definitions;
std::unique_ptr<Container> services;
int current = -1;

SceneLoad underWay;
const SceneObject* nextTemplate = nullptr; // read, and waiting for its pictures

} // namespace

void Scenes::Define(int number, SceneDefinition definition) { definitions[number] = std::move(definition); }
int Scenes::Current() { return current; }
Container* Scenes::Services() { return services.get(); }

Event<int>& Scenes::Loaded() {
    static Event<int> event;
    return event;
}

SceneLoad Scenes::Load(int number) {
    if (underWay._state && !underWay.IsDone()) {
        underWay._state->Number = number;
        nextTemplate = nullptr;
        return underWay;
    }
    underWay._state = std::make_shared<SceneLoad::State>();
    underWay._state->Number = number;
    return underWay;
}

void Scenes::Tick() {
    if (services) services->Tick();
}

void Scenes::FixedTick() {
    if (services) services->FixedTick();
}

void Scenes::Step() {
    if (!underWay._state || underWay.IsDone()) return;
    SceneLoad load = underWay;
    auto definition = definitions.find(load._state->Number);
    if (!nextTemplate) {
        nextTemplate = definition == definitions.end() ? nullptr : Templates::Get(definition->second.Template);
        load._state->Progress = 0.3f;
        if (!nextTemplate) {
            Log::Error("scene " + std::to_string(load._state->Number) + " cannot be loaded");
            load._state->HasFailed = true;
            load._state->Done.Happen();
        }
        return;
    }
    if (!Pictures::AreReady()) {
        load._state->Progress = std::min(load._state->Progress + 0.05f, 0.9f);
        return;
    }

    const SceneObject* original = nextTemplate;
    End(); // whoever asks for another scene from now on begins a new load
    auto scene = std::make_unique<Scene>(definition->second.Template);
    Scene& entered = *scene;
    Stage::Set(std::move(scene));
    Tweens::SetScene(&entered);
    current = load._state->Number;
    original->CopyTo(entered);
    Templates::Clear(); // and with them the pictures of the old scene
    Guarded("scene loaded", [] { Loaded()(current); });
    services = std::make_unique<Container>(&Application::Services());
    Guarded("installing a scene", [&] {
        if (definition->second.Install) definition->second.Install(*services, entered);
        services->Start();
    });
    load._state->Progress = 1;
    load._state->Done.Happen();
}

void Scenes::End() {
    underWay = {};
    nextTemplate = nullptr;
    if (Stage::Running()) EndLifeOf(*Stage::Running()); // its tasks and tweens end first
    Tweens::SetScene(nullptr);
    if (services) services->Dispose();
    Stage::Set(nullptr);
    services.reset();
    current = -1;
}
