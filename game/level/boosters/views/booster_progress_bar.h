// Fills on the way to the level that opens the next booster.
#pragma once
#include "engine/base/events.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"

class BoosterProgressInfoBubble;
class ILocalizationProvider;
class ISoundProvider;

class BoosterProgressBarView final : public Component {
public:
    /// A bubble has opened, and belongs to this place.
    Event<SceneObject*> OnBoosterInfoBubble;

    void UpdateNextBoosterProgress(int unlockLevel, int currentLevel, ISoundProvider& soundProvider,
                                   ILocalizationProvider& localizationProvider);
    void HideNextBoosterProgress() { _background->Object().SetActive(false); }

    void OnStart() override;
    void Describe(auto& field) {
        field("Background", _background, Required);
        field("Fill", _fill, Required);
        field("FillTime", _fillTime);
        field("Info", _info, Required);
        field("Bubble", _bubble, Required);
        field("BubblePlace", _bubblePlace, Required);
    }

private:
    void OnInfo();

    Ref<Image> _background, _fill;
    float _fillTime = 1;
    Ref<Button> _info;
    Ref<BoosterProgressInfoBubble> _bubble;
    Ref<SceneObject> _bubblePlace;

    ISoundProvider* _soundProvider = nullptr;
    ILocalizationProvider* _localizationProvider = nullptr;
    int _unlockLevel = 0;
    bool _wasAnimated = false;
    Tween _filling;
};
