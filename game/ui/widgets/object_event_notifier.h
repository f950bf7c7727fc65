// Lets others hear when an object appears.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/component.h"

class SceneObjectEventNotifier final : public Component {
public:
    Event<> ShownEvent;
    Event<> StartedEvent;

    void OnEnabled() override { ShownEvent(); }
    void OnStart() override { StartedEvent(); }
    void Describe(auto&) {}
};
