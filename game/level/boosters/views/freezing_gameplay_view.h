// What is seen on the screen of a level while the Freezing booster acts: snow, and how long it still lasts.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/frame/time/timer_view.h"

class SnowAnimation;

class FreezingGameplayView final : public Component, public ICustomTimerView {
public:
    void ActivateFreezing() { SetFreezing(true); }
    void DeactivateFreezing() { SetFreezing(false); }
    void SetTimeLeft(float seconds) override;

    void Describe(auto& field) {
        field("TimerBack", _timerBack, Required);
        field("Timer", _timerText, Required);
        field("Snow", _snow, Required);
        field("StateIcon", _stateIcon, Required);
        field("ButtonsBack", _buttonsBack, Required);
        field("SnowyButtonsBack", _snowyButtonsBack, Required);
    }

private:
    void SetFreezing(bool isFreezing);

    Ref<SceneObject> _timerBack;
    Ref<Label> _timerText;
    Ref<SnowAnimation> _snow;
    Ref<SceneObject> _stateIcon; // seen at all other times
    Ref<Image> _buttonsBack;     // behind the buttons of the boosters
    PictureRef _snowyButtonsBack;
};
