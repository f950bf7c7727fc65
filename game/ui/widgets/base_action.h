// Something that a template lets happen: views run it without knowing what it is.
#pragma once
#include "engine/scene/component.h"

class BaseAction : public Component {
public:
    virtual void Run() {}
    virtual void Stop() {}
    /// For actions that move whatever they are given.
    virtual void SetTransform(SceneObject&) {}
    /// To the end at once, for actions that can do that.
    virtual void FastRun() {}
    void Describe(auto&) {}
};
