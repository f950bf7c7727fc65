// A piece of the panel at the top, such as a counter: it slides in for the windows that have a place for it, and out
// for all others.
//
//     "MovingTopPanelElement": { "Places": [
//         { "Windows": ["Pause", "WinWindow"], "Anchor": "UpperRight", "Position": [-180, -56] } ] }
//
// A place without a list of its own is that for the usual windows of the panel.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/ui_rect.h"
#include "game/names/direction_type.h"
#include "game/names/window_type.h"
#include "game/ui/widgets/anchor_presets.h"

#include <optional>
#include <vector>

class Button;
class RewardAnimationMediator;

struct PositionForWindowTypes {
    std::vector<WindowType> WindowTypes;
    AnchorPreset Anchor = AnchorPreset::UpperCenter;
    Vector2 VisiblePos; // from there

    void Describe(auto& field) {
        field("Windows", WindowTypes);
        field("Anchor", Anchor);
        field("Position", VisiblePos);
    }
};

class MovingTopPanelElement final : public Component {
public:
    /// First of all: those of places that name none.
    void SetUsualWindows(const std::vector<WindowType>& windows);
    /// Whether its button works, and shows that it does.
    void SetInteractable(WindowType windowType);
    /// Leaves the place that it has, unless that is also the one for this window. No tween when there is nothing to do.
    Tween Hide(WindowType windowType);
    /// Comes to the place for this window. It may be leaving another one: that comes first.
    Tween Show(WindowType windowType);
    void HideInstant();
    /// Stops where it is.
    void Kill() { KillTweensOf(_rectTransform.Get()); }

    void OnFieldsRead() override;
    void OnCreated() override;
    void Describe(auto& field) {
        field("AlwaysHideOnSwitch", _alwaysHideOnSwitch);
        field("Direction", _direction);
        field("Offset", _offset);
        field("Duration", _duration);
        field("StaysFor", _staysFor);
        field("HideEase", _hideEase);
        field("ShowEase", _showEase);
        field("Places", _positionsForWindowTypes);
        field("UsableIn", _interactableForWindowTypes);
        field("Rect", _rectTransform);
        field("TargetParent", _rewardAnimationTargetParent);
        field("ItemView", _itemViewTransform);
        field("Target", _rewardAnimationMediator);
        field("Button", _button);
        field("Plus", _plusIcon);
    }

private:
    const PositionForWindowTypes* PlaceFor(WindowType windowType) const;
    bool EqualPositions(WindowType one, WindowType other) const;
    Vector2 HiddenPosition(Vector2 visible) const;
    void PlaceRewardTarget();

    bool _alwaysHideOnSwitch = false;                      // also when the place stays the same
    DirectionType _direction = DirectionType::UpperCenter; // in which it leaves
    float _offset = 200;
    float _duration = 0.4f;
    float _staysFor = 0; // seconds after its window has gone: something may still be flying here
    Ease _hideEase = Ease::InBack, _showEase = Ease::OutBack;
    std::vector<PositionForWindowTypes> _positionsForWindowTypes; // the first one with a window counts
    std::vector<WindowType> _interactableForWindowTypes;
    Ref<UiRect> _rectTransform; // its own, unless another one is named
    Ref<UiRect> _rewardAnimationTargetParent, _itemViewTransform;
    Ref<RewardAnimationMediator> _rewardAnimationMediator;
    Ref<Button> _button;
    Ref<SceneObject> _plusIcon;

    WindowType _currentWindowType = WindowType::Undefined; // whose place it has
    std::optional<double> _leavesAt;                       // when its window has gone; further windows change nothing
    Vector2 _originPos;
};
