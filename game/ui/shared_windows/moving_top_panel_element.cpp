#include "game/ui/shared_windows/moving_top_panel_element.h"

#include "engine/base/frame_clock.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/reward_targets.h"
#include "game/frame/log/logger.h"

#include <algorithm>
#include <cmath>

DESCRIBED(PositionForWindowTypes)
COMPONENT(MovingTopPanelElement)

static bool Contains(const std::vector<WindowType>& types, WindowType type) {
    return std::find(types.begin(), types.end(), type) != types.end();
}

void MovingTopPanelElement::OnFieldsRead() {
    if (!_rectTransform) _rectTransform = &UiRect::Of(Object());
}

void MovingTopPanelElement::OnCreated() {
    _originPos = _rectTransform->AnchoredPosition();
    PlaceRewardTarget();
}

/// What flies to this piece follows it.
void MovingTopPanelElement::PlaceRewardTarget() {
    if (!_rewardAnimationMediator || !_rewardAnimationTargetParent) return;
    _rewardAnimationMediator->SetViewTransform(_itemViewTransform.Get()).SetParent(*_rewardAnimationTargetParent);
    _rewardAnimationMediator->Object().SetLocalPosition(Vector2());
}

void MovingTopPanelElement::SetInteractable(WindowType windowType) {
    if (!_button) return;
    bool isUsable = Contains(_interactableForWindowTypes, windowType);
    _button->SetInteractable(isUsable);
    if (_plusIcon) _plusIcon->SetActive(isUsable);
}

// ---- Places

void MovingTopPanelElement::SetUsualWindows(const std::vector<WindowType>& windows) {
    for (PositionForWindowTypes& place : _positionsForWindowTypes)
        if (place.WindowTypes.empty()) place.WindowTypes = windows;
}

const PositionForWindowTypes* MovingTopPanelElement::PlaceFor(WindowType windowType) const {
    for (const PositionForWindowTypes& place : _positionsForWindowTypes)
        if (Contains(place.WindowTypes, windowType)) return &place;
    return nullptr;
}

bool MovingTopPanelElement::EqualPositions(WindowType one, WindowType other) const {
    return std::any_of(_positionsForWindowTypes.begin(), _positionsForWindowTypes.end(), [=](const auto& place) {
        return Contains(place.WindowTypes, one) && Contains(place.WindowTypes, other);
    });
}

Vector2 MovingTopPanelElement::HiddenPosition(Vector2 visible) const {
    auto number = static_cast<int>(_direction) - 1;
    if (number < 0 || number > 8) {
        Logger::LogError(Format("Установалено некорректное направление {0}. Проверить настройки направления анимации "
                                "для объекта {1} ",
                                _direction, _rectTransform->Object().Name()));
        return visible;
    }
    auto column = static_cast<float>(number % 3 - 1), row = static_cast<float>(1 - number / 3);
    return visible + Vector2{column, row} * _offset;
}

// ---- Movements

void MovingTopPanelElement::HideInstant() {
    Kill();
    _rectTransform->SetAnchoredPosition(HiddenPosition(_rectTransform->AnchoredPosition()));
}

Tween MovingTopPanelElement::Hide(WindowType windowType) {
    if (windowType == _currentWindowType) return {};
    if (EqualPositions(windowType, _currentWindowType) && !_alwaysHideOnSwitch) return {};
    const PositionForWindowTypes* place = PlaceFor(_currentWindowType);
    Vector2 hidden = HiddenPosition(place ? place->VisiblePos : _originPos);
    if (_button) _button->SetInteractable(false);
    Vector2 way = hidden - _rectTransform->AnchoredPosition();
    if (std::abs(way.X) + std::abs(way.Y) < 1) return {}; // it is there already
    if (!_leavesAt) _leavesAt = FrameClock::Now() + _staysFor;
    auto staysFor = static_cast<float>(std::max(0.0, *_leavesAt - FrameClock::Now()));
    return MoveAnchoredTo(_rectTransform, hidden, _duration).Easing(_hideEase).Delay(staysFor);
}

Tween MovingTopPanelElement::Show(WindowType windowType) {
    const PositionForWindowTypes* place = PlaceFor(windowType);
    if (!place) return {};
    _leavesAt.reset();
    PlaceRewardTarget();
    SetInteractable(windowType);
    Tween coming = Sequence(this);
    if (!EqualPositions(windowType, _currentWindowType) || _alwaysHideOnSwitch)
        coming.Append([this, windowType, place] {
            RectTransformExtensions::AnchorToPoint(*_rectTransform,
                                                   RectTransformExtensions::ToViewportCoords(place->Anchor));
            _rectTransform->SetAnchoredPosition(HiddenPosition(place->VisiblePos));
            _currentWindowType = windowType;
        });
    return coming.Append(MoveAnchoredTo(_rectTransform, place->VisiblePos, _duration).Easing(_showEase));
}
