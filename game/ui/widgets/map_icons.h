// The icons of features over the town: in two columns, at the left and the right edge of the screen.
//
// A feature that has something to offer binds an ISceneIconProvider. It makes the icon, whose template says where it
// belongs ("SortingComponentUI": { "Order": 40, "Side": "Left" }), and tells which window a tap on it opens. Nothing
// else of the town has to know the feature.
//
// A column has room for 5 icons, and they become smaller when there are many. Those that find no room wait until one
// goes.
#pragma once
#include "engine/base/events.h"
#include "engine/motion/curve.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/layout.h"
#include "game/names/scene_type.h"
#include "game/names/window_action_type.h"
#include "game/names/window_type.h"
#include "game/ui/widgets/icon_sorting.h"

class Button;
class ButtonUIAnimationStrategy;
class ISceneLoader;
class Label;
class MapIconsLayoutContainer;

/// Base of all icons.
class BaseMapIcon : public Component {
public:
    Event<> OnClick;

    SortingComponentUI& SortingComponent() const { return *_sortingComponent; }
    /// The higher order comes first.
    bool IsBefore(const BaseMapIcon& other) const {
        return SortingComponent().SortingOrder() > other.SortingComponent().SortingOrder();
    }
    void SetContainer(MapIconsLayoutContainer& container) { _container = &container; }
    void SetInteractable(bool isInteractable);
    void SetPreferScale(float scale);
    /// It slides out of its column, and is gone.
    virtual void RemoveIcon();

    void OnFieldsRead() override;
    void OnCreated() override;
    void Describe(auto& field) {
        field("Button", _button);
        field("Sorting", _sortingComponent);
        field("Motion", _uiAnimationStrategy);
    }

protected:
    virtual void OnClickInvoke() { OnClick(); }

private:
    // On its own object, unless others are named.
    Ref<::Button> _button;
    Ref<SortingComponentUI> _sortingComponent;
    Ref<ButtonUIAnimationStrategy> _uiAnimationStrategy; // it may have none
    Ref<MapIconsLayoutContainer> _container;
};

/// An icon that only leads to its window.
class MapIcon final : public BaseMapIcon {
public:
    void Describe(auto& field) { BaseMapIcon::Describe(field); }
};

class MapIconsLayoutContainer final : public Component {
public:
    static constexpr size_t ColumnSize = 5;

    /// One that is there already, or waits, is left alone.
    void AddIcon(BaseMapIcon& icon);
    void RemoveIcon(BaseMapIcon& icon);
    void Show();
    void Hide();
    void SetInteractable(bool isInteractable);

    void Describe(auto& field) {
        field("Left", _left, Required);
        field("Right", _right, Required);
    }

private:
    struct Column {
        Ref<ColumnLayout> Layout;
        float ShowPosition = 0, HidePosition = 0; // seen from its anchor
        std::vector<Ref<BaseMapIcon>> Icons{};

        void Describe(auto& field) {
            field("Column", Layout, Required);
            field("Shown", ShowPosition, Required);
            field("Hidden", HidePosition, Required);
        }
    };

    void Place(BaseMapIcon& icon);
    static void Sort(Column& column);
    void SortAll();
    void OnIconGone(const Ref<BaseMapIcon>& icon);
    Tween Slide(float Column::* position, Ease ease);
    void ForEach(const std::function<void(BaseMapIcon&)>& call) const;

    Column _left, _right;
    std::vector<Ref<BaseMapIcon>> _cashedIcons; // wait for room
    Tween _sequence;
};

/// Points that were won fly to an icon.
class MapIconScoringAnimation final : public Component {
public:
    void Play(int points, std::function<void()> onComplete);
    /// Nobody hears of it.
    void Stop();

    void Describe(auto& field) {
        field("MainIcon", _mainIcon, Required);
        field("Points", _pointsText, Required);
        field("FlyingIcon", _flyingIcon, Required);
        field("Path", _flyingPath, Required);
        field("Growth", _flyingIconScaleAnimationCurve, Required);
    }

private:
    void MoveTo(float share);

    Ref<UiRect> _mainIcon;
    Ref<Label> _pointsText;
    Ref<UiRect> _flyingIcon;
    std::vector<Vector3> _flyingPath; // the points of a CubicPath, seen from the anchor of the flying icon
    Curve _flyingIconScaleAnimationCurve;
    float _share = 0; // of its way
    Tween _sequence;
};

/// Now and then an icon reminds the player of itself.
class MapIconShake final : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override { _sequence.Kill(); }
    void Describe(auto& field) { field("Target", _target, Required); }

private:
    Ref<SceneObject> _target;
    Tween _sequence;
};

// ---- Where icons come from

class ISceneIconProvider {
public:
    virtual ~ISceneIconProvider() = default;
    /// The long road has icons, too, but not those that lead away from it.
    virtual bool IsSeenIn(SceneType scene) const { return scene == SceneType::Meta; }
    /// Null while the feature has nothing to offer. Asked again whenever the player is back in the town.
    virtual BaseMapIcon* GetIcon() = 0;
    /// The icons can be seen now: something may fly to them.
    virtual void RunAfterWindowShown() {}
    /// A tap on it asks for this window.
    Event<WindowActionType, WindowType> OnClick;
};

class ISceneIconsComposite {
public:
    virtual ~ISceneIconsComposite() = default;
    virtual std::vector<BaseMapIcon*> CreateIcons() = 0;
    virtual void RunAfterWindowShown() = 0;
    virtual Event<WindowActionType, WindowType>& OnClick() = 0;
};

/// Those of all features that are bound and have one for this scene.
class SceneIconsComposite final : public ISceneIconsComposite, public Living {
public:
    SceneIconsComposite(const std::vector<ISceneIconProvider*>& providers, ISceneLoader& scenes);
    std::vector<BaseMapIcon*> CreateIcons() override;
    void RunAfterWindowShown() override;
    Event<WindowActionType, WindowType>& OnClick() override { return _onClick; }

private:
    void Tell(WindowActionType action, WindowType window) { _onClick(action, window); }

    ISceneLoader& _scenes;
    std::vector<ISceneIconProvider*> _providers;
    Event<WindowActionType, WindowType> _onClick;
};
