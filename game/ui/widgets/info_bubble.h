// A hint that appears beside what the player has tapped, and goes with the next touch.
//
//     _infoBubble->ShowBubble(goalIcon, "LoadingTips/kitchen.8");
#pragma once
#include "engine/base/tasks.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/frame/views/scene_object_view.h"

class ILocalizationProvider;
class ISoundProvider;
struct Finger;

/// The springy pop of all hint bubbles.
class BubblePop {
public:
    /// Grows from a little smaller.
    static Tween Run(const Living* owner, SceneObject& bubble, float from, float to, float seconds);
};

/// Stands on the frame of a bubble whose tail is at its left: on the right half of the screen the frame turns round, so
/// that it leans to the middle and is not cut off.
class InwardBubble final : public Component {
public:
    void OnLateFrame() override;
    void Describe(auto& field) { field("Text", _text, Required); }

private:
    Ref<SceneObject> _text;
};

class InfoBubbleView final : public SceneObjectView {
public:
    void Init(ISoundProvider& soundProvider, ILocalizationProvider& localizationProvider);
    /// A key, or a text that is ready. Without a source or a text nothing happens.
    void ShowBubble(SceneObject* source, const std::string& text, bool textIsLocalized = false);
    void HideBubble();

    void Describe(auto& field) {
        field("Bubble", _infoBubble, Required);
        field("Text", _infoBubbleText, Required);
        field("ShowDuration", _showDuration);
        field("AutohideTime", _autohideTime);
    }

private:
    void OnFingerDown(Finger&) { HideBubble(); }

    Ref<SceneObject> _infoBubble;
    Ref<Label> _infoBubbleText;
    float _showDuration = 0.4f;
    float _autohideTime = 5;

    ISoundProvider* _soundProvider = nullptr;
    ILocalizationProvider* _localizationProvider = nullptr;
    DelayedCall _handle;
    Tween _sequence;
};
