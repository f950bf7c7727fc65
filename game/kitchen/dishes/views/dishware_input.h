// Taps on an appliance. It answers when the finger goes down; a second tap within a moment is a double tap.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/touch_area.h"

#include <optional>

struct Finger;

/// The asset "config/double-click".
struct DoubleClickConfig {
    float Delay = 0.3f; // seconds between two taps that belong together

    void Describe(auto& field) { field("Delay", Delay); }
};

/// What all appliances of a level know of the last tap: two quick taps on different ones are no double tap.
class CommonDishwareData final {
public:
    explicit CommonDishwareData(const DoubleClickConfig& config) : _config(config) {}
    int LastTouchedId() const { return _lastTouchedId; }
    void SetLastTouchedId(int id) { _lastTouchedId = id; }
    /// Seconds of frame time, when a finger last went down on one.
    double LastClickTime() const { return _lastClickTime; }
    void SetLastClickTime(double time) { _lastClickTime = time; }
    float DoubleClickDelay() const { return _config.Delay; }

private:
    const DoubleClickConfig& _config;
    int _lastTouchedId = 0;
    double _lastClickTime = 0;
};

class DishwareInputHandler final : public Component {
public:
    Event<> OnClick, OnDoubleClick;

    void SetCommonDishwareData(CommonDishwareData& data) { _commonDishwareData = &data; }
    /// The next tap begins anew.
    void ResetClick();

    void OnFieldsRead() override;
    void OnFrame() override;
    void OnDisabled() override { _finger.reset(); }
    void Describe(auto& field) {
        field("HandleTouchUp", _handleTouchUp);
        field("Area", _area);
    }

private:
    bool IsHitBy(const Finger& finger) const;
    void OnFinger(const Finger& finger);
    void RaiseTap(const Finger& finger, bool isTouchDown);

    bool _handleTouchUp = true; // a finger that was put down elsewhere and is lifted here taps, too
    Ref<TouchArea> _area;       // of its own object, unless another one is named
    CommonDishwareData* _commonDishwareData = nullptr;
    std::optional<int> _finger; // that went down here and has not been lifted
};
