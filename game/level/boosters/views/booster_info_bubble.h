// Tells beside a booster's button what it does, or at which level it opens.
#pragma once
#include "engine/base/tasks.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/names/kitchen_booster_type.h"

class ILocalizationProvider;
class ISoundProvider;
struct Finger;

class BoosterProgressInfoBubble final : public Component {
public:
    void ShowUnblockInfoBubble(ILocalizationProvider& localizationProvider, ISoundProvider& soundProvider,
                               int unlockLevelId);
    void ShowInfoBubble(ILocalizationProvider& localizationProvider, ISoundProvider& soundProvider,
                        KitchenBoosterType boosterType);
    void Hide();

    void Describe(auto& field) {
        field("Bubble", _bubble, Required);
        field("Text", _text, Required);
        field("ShowDuration", _showDuration);
        field("AutohideTime", _autohideTime);
    }

private:
    void Show(ISoundProvider& soundProvider, std::string text);
    void OnFingerDown(Finger&) {
        if (_canHide) Hide();
    }

    Ref<SceneObject> _bubble;
    Ref<Label> _text;
    float _showDuration = 0.4f;
    float _autohideTime = 5;

    bool _isShown = false;
    bool _canHide = false; // not by the touch that has opened it
    Tween _scaling;
    DelayedCall _hideable, _autohide;
};
