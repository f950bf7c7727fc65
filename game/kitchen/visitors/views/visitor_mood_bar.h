// The bar of an order that shows how much patience is left. Where likes win the level, it also has a mark that flies to
// the goal when a happy visitor leaves.
#pragma once
#include "engine/base/fields.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/sprite.h"
#include "game/kitchen/visitors/visitor_mood.h"

class ILevelConditionProgressViewProxy;

struct VisitorMoodColor {
    VisitorMood Mood = VisitorMood::Likely;
    ::Color Color;

    FIELDS(Mood, Color)
};

class VisitorMoodViewRender final : public Component, public IVisitorMoodView {
public:
    /// With the place where likes are collected, if that is what wins the level.
    void Initialize(ILevelConditionProgressViewProxy& progressView, bool showLikeMark);
    /// A longer order has a longer bar.
    void Lengthen(float by);
    void SetValue(float moodValue) override;
    void SetMood(VisitorMood mood, bool isFreezing) override;
    void SetMoodRemainingTime(float) override {}

    void Describe(auto& field) {
        field("Bar", _bar, Required);
        field("LikeMark", _likeMark);
        field("Colors", _moodColors);
        field("FreezingColor", _frezzerMoodColor);
    }

private:
    void ShowLikeMark(VisitorMood mood);
    void LetLikeFly();

    Ref<Sprite> _bar;
    Ref<SceneObject> _likeMark;
    std::vector<VisitorMoodColor> _moodColors;
    Color _frezzerMoodColor;

    ILevelConditionProgressViewProxy* _progressView = nullptr;
    float _fullHeight = 0;
    bool _showLikeMark = false;
    bool _likeIsFly = false;
};
