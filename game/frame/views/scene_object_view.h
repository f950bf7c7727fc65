// Base of small views that are switched on and off.
#pragma once
#include "engine/scene/scene_object.h"

class SceneObjectView : public Component {
public:
    virtual void Show() { Object().SetActive(true); }
    virtual void Hide() { Object().SetActive(false); }
    void Describe(auto&) {}
};
