// Lets several things of one kind not look and move all alike.
#pragma once
#include "engine/base/events.h"
#include "engine/base/records.h"
#include "engine/base/tasks.h"
#include "engine/scene/component.h"

#include <string>
#include <vector>

/// A figure appears a little later, in whole seconds.
class DelayAfterInstantiate final : public Component {
public:
    Event<> ActionAfterDelay;

    void OnStart() override;
    void Describe(auto& field) {
        field("MinDelay", _startMinDelay);
        field("MaxDelay", _startMaxDelay);
    }

private:
    static Task<> Run(DelayAfterInstantiate& delay);

    float _startMinDelay = 0, _startMaxDelay = 0;
};

/// Chooses one of several looks when its object starts: the skin of a skeleton, or the picture of a sprite.
class MeshRendererMaterialReplacer final : public Component {
public:
    void RandomColor();

    void OnStart() override;
    void Describe(auto& field) {
        field("ReplaceOnStart", _replaceOnStart);
        field("Looks", _materials, Required);
    }

private:
    bool _replaceOnStart = true;
    std::vector<std::string> _materials;
};
