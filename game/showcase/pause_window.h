// The pause window: comes in with a spring, goes quietly, and sets how loud the music is. The level stands meanwhile.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/slider.h"

class PauseWindow : public Component {
public:
    void Close();

    void OnCreated() override;
    void OnStart() override;
    void OnDestroyed() override;
    void Describe(auto& field) {
        field("Panel", _panel, Required);
        field("Close", _close, Required);
        field("Continue", _continue, Required);
        field("Music", _music, Required);
    }

private:
    void OnMusicChanged(float volume);

    Ref<SceneObject> _panel;
    Ref<Button> _close, _continue;
    Ref<Slider> _music;
};
