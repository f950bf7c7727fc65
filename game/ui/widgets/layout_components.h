// Small behaviours of pictures and panels.
#pragma once
#include "engine/base/events.h"
#include "engine/base/tasks.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"

ENUM(SizeModeType, None = 0, Small = 100, Big = 200)

struct SizeMode {
    ::SizeModeType SizeModeType = ::SizeModeType::None;
    Vector2 Size;
    void Describe(auto& field) {
        field("Type", SizeModeType, Required);
        field("Size", Size, Required);
    }
};

/// A panel that has several sizes.
class SizeModeController final : public Component {
public:
    /// Nothing changes when it has no such size.
    void SetSize(SizeModeType type);
    void Describe(auto& field) { field("Sizes", _sizes, Required); }

private:
    std::vector<SizeMode> _sizes;
};

/// Wanders around its place for ever.
class RectTransformLoopRandomMovement final : public Component {
public:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void Describe(auto& field) {
        field("Amplitude", _moveAmplitude);
        field("Speed", _moveSpeed);
        field("Ease", _moveEase);
    }

private:
    void Move();

    float _moveAmplitude = 20;
    float _moveSpeed = 1; // pixels in a second
    Ease _moveEase = Ease::InOutSine;
    Vector2 _originPosition;
    Tween _movement;
};

/// Lets a rolling picture flow.
class RawImageScroll final : public Component {
public:
    void OnFrame() override;
    void Describe(auto& field) { field("Speed", _speed, Required); }

private:
    Vector2 _speed; // pictures in a second
};

ENUM(Side, Any = 0, Left = 1, Right = 2)

/// Tells where an icon belongs among others.
class SortingComponentUI final : public Component {
public:
    int SortingOrder() const { return _sortingOrder; }
    Side PreferedSide() const { return _preferedSide; }
    UiRect& RectTransform() const { return UiRect::Of(Object()); }
    void Describe(auto& field) {
        field("Order", _sortingOrder);
        field("Side", _preferedSide);
    }

private:
    int _sortingOrder = 0;
    Side _preferedSide = Side::Any;
};

/// Tells others about its object.
class SceneObjectEventNotifier final : public Component {
public:
    Event<> ShownEvent;
    Event<> StartedEvent;

    void OnEnabled() override { ShownEvent(); }
    void OnStart() override { StartedEvent(); }
    void Describe(auto&) {}
};

/// Lets several figures of one kind not move all alike: each appears a little later, in whole seconds.
class DelayAfterInstantiate final : public Component {
public:
    Event<> ActionAfterDelay;

    void OnStart() override;
    void Describe(auto& field) {
        field("MinDelay", _startMinDelay);
        field("MaxDelay", _startMaxDelay);
    }

private:
    static Task<> Run(DelayAfterInstantiate& delay);

    float _startMinDelay = 0, _startMaxDelay = 0;
};

/// Chooses one of several looks when its object starts: the skin of a skeleton, or the picture of a sprite.
class MeshRendererMaterialReplacer final : public Component {
public:
    void RandomColor();

    void OnStart() override;
    void Describe(auto& field) {
        field("ReplaceOnStart", _replaceOnStart);
        field("Looks", _materials, Required);
    }

private:
    bool _replaceOnStart = true;
    std::vector<std::string> _materials;
};
