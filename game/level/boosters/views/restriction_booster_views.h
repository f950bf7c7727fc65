// The booster that lets a lost level go on: first it lies in the window that offers it, then it flies to what it has
// restored.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/ui_rect.h"
#include "game/names/level_types.h"

class TextCountView;

class RestrictionBoosterContainer final : public Component {
public:
    void Init(RestrictionType restriction, int amount);
    UiRect& GetIconRect(RestrictionType restriction) const;
    void Describe(auto& field) {
        field("TimeIcon", _timeIcon, Required);
        field("VisitorIcon", _visitorIcon, Required);
        field("SecondChanceIcon", _secondChanceIcon, Required);
        field("Count", _count, Required);
    }

private:
    Ref<UiRect> _timeIcon, _visitorIcon, _secondChanceIcon;
    Ref<TextCountView> _count;
};

/// From where it flies.
struct RestrictionUsedBoosterModel {
    Vector2 Position;
    Vector2 Scale{1, 1};
};

class IRestrictionBoosterModelProvider {
public:
    virtual ~IRestrictionBoosterModelProvider() = default;
    virtual void SetRestrictionUsedBoosterModel(const UiRect& icon) = 0;
    virtual RestrictionUsedBoosterModel GetRestrictionUsedBoosterModel() = 0;
};

class RestrictionBoosterModelProvider final : public IRestrictionBoosterModelProvider {
public:
    void SetRestrictionUsedBoosterModel(const UiRect& icon) override { _icon = &icon.Object(); }
    /// Where the icon is now; once its window has gone, where it was when somebody last asked.
    RestrictionUsedBoosterModel GetRestrictionUsedBoosterModel() override {
        if (_icon) _model = {_icon->Position().XY(), _icon->Scale()};
        return _model;
    }

private:
    Ref<SceneObject> _icon;
    RestrictionUsedBoosterModel _model;
};

class RestrictionBoostersUseView final : public Component {
public:
    /// The tween is over when it has arrived.
    Tween Animate(const RestrictionUsedBoosterModel& model);
    /// Null: to this view itself.
    void OverrideEndTransform(SceneObject* end) { _endTransform = end ? end : &Object(); }
    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Icon", _boosterIcon, Required);
        field("End", _endTransform);
        field("Duration", _animationTime);
    }

private:
    Ref<SceneObject> _boosterIcon, _endTransform;
    float _animationTime = 0.6f;
    Tween _flight;
};
