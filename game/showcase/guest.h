// A guest who comes to the counter, orders, and waits with less and less patience. A touch makes him happy again;
// without one he leaves in the end, and somebody else comes.
#pragma once
#include "engine/base/tasks.h"
#include "engine/motion/curve.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/particles.h"
#include "engine/scene/skeleton.h"
#include "engine/scene/sprite.h"
#include "game/showcase/kitchen_touch.h"

ENUM(GuestMood, Happy, Likely, Worried, Mad, RageQuit)

class Guest : public Component, public Touchable {
public:
    void OnStart() override;
    void OnFrame() override;
    void OnTouched() override;
    void Describe(auto& field) {
        field("Order", _order, Required);
        field("Bar", _bar, Required);
        field("BarColors", _barColors, Required);
        field("Hearts", _hearts, Required);
        field("Patience", _patience);
        field("PatienceTime", _patienceTime);
        field("Skins", _skins);
    }

private:
    static Task<> Live(Guest& guest);
    void SetMood(GuestMood mood);
    void ShowPatience();
    Skeleton& Figure() const { return *Object().Find<Skeleton>(); }

    Ref<SceneObject> _order;
    Ref<Sprite> _bar;
    CurveOf<Color> _barColors; // for the share of patience that is left
    Ref<Particles> _hearts;
    float _patience = 1;
    float _patienceTime = 60;
    std::vector<std::string> _skins; // of those who come, one after the other; none: always the same

    GuestMood _mood = GuestMood::Happy;
    bool _isWaiting = false;
    Moment _isFedUp;
    float _joy = 0; // seconds that a touch still pleases
    Vector2 _barSize;
};
