// A cookie that was on a served dish rises from there, with its number.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/scene/sprite.h"
#include "engine/ui/label.h"

class CascadingEventCookiePickupFX final : public Component {
public:
    /// From here, whatever becomes of the order. It is gone afterwards.
    void Rise(Vector2 place);
    void Describe(auto& field) {
        field("Icon", _icon, Required);
        field("Beside", _beside, Required);
        field("Text", _text, Required);
    }

private:
    Ref<Sprite> _icon;
    Ref<SceneObject> _beside;
    Ref<Label> _text;
};
