// The combo panel: so many filled fields, what the last dish has brought, and the time within which the next one must
// follow. While the Freezing booster acts it wears another skin.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/frame/time/timer_view.h"
#include "game/level/earnings/combo_controller.h"

#include <deque>

class SnowAnimation;

class ComboViewSkin final : public Component {
public:
    Label& Money() const { return *_money; }
    Image& Countdown() const { return *_countdown; }
    const std::vector<Ref<Image>>& Fields() const { return _fields; }
    void Show(bool isShown);

    void Describe(auto& field) {
        field("Money", _money, Required);
        field("Countdown", _countdown, Required);
        field("Fields", _fields, Required);
        field("Snow", _snow);
    }

private:
    Ref<Label> _money;
    Ref<Image> _countdown;
    std::vector<Ref<Image>> _fields;
    Ref<SnowAnimation> _snow;
};

class ComboView final : public Component, public IComboControllerView, public ICustomTimerView {
public:
    void SetComboLevel(int level, int money) override;
    void SetFreezing(bool isFreezing) override;
    void SetComboBonus(bool state) override { _doubleBonus->SetActive(state); }
    void SetProgress(float progress) override { CurrentSkin().Countdown().SetFill(progress); }
    void SetTimeLeft(float) override {}
    /// Where a lesson's finger points.
    SceneObject& BonusX2Icon() const { return *_doubleBonus; }

    void Describe(auto& field) {
        field("Normal", _normalSkin, Required);
        field("Frozen", _frozenSkin, Required);
        field("DoubleBonus", _doubleBonus, Required);
        field("FillTime", _fillTime);
        field("UnfillTime", _unfillTime);
    }

private:
    ComboViewSkin& CurrentSkin() const { return _isFrozen ? *_frozenSkin : *_normalSkin; }
    void ShowMoney();
    void AnimateFields(int level);
    /// One after the other.
    void Enqueue(const Tween& fields);

    Ref<ComboViewSkin> _normalSkin, _frozenSkin;
    Ref<SceneObject> _doubleBonus;
    float _fillTime = 0.05f, _unfillTime = 0.02f; // seconds for one field

    bool _isFrozen = false;
    int _level = 0, _money = 0;
    int _filledFields = 0;
    std::deque<Tween> _queue;
};
