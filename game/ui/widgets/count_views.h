// Numbers beside bars and icons.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/names/currency_type.h"
#include "game/ui/widgets/counting_pace.h"

#include <limits>

/// One number, maybe with something behind it. A panel around it is only there while it counts something.
class TextCountView : public Component {
public:
    void UpdateCurrency(CurrencyType currencyType, int addedAmount, int totalAmount);
    /// The new number is only shown by StartAnimation.
    void UpdateCurrencyWithAwait(CurrencyType currencyType, int addedAmount, int totalAmount);
    void StartAnimation();
    virtual void SetCurrentValue(int value);
    virtual void SetCurrentValueWithAwait(int tempValue, int valueTotal);
    /// Seen with the next number.
    void SetSuffix(std::string suffix) { _suffix = std::move(suffix); }

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Label", _currentCount);
        field("Panel", _textPanel);
        field("Currency", _currencyType);
        field("Suffix", _suffix);
    }

protected:
    int CurrentValue() const { return _currentValue; }
    /// Writes it in any case.
    void WriteValue(int value);

private:
    void Refresh();

    Ref<Label> _currentCount; // on its own object or below, unless another one is named
    Ref<SceneObject> _textPanel;
    CurrencyType _currencyType = CurrencyType::None;
    std::string _suffix;

    int _currentValue = 0;
    int _lastValue = std::numeric_limits<int>::min();
    int _tempAddedValue = 0;
};

/// So many of so many.
class TextProgressCountView final : public TextCountView {
public:
    void SetProgressValue(int currentValue, int targetValue);
    void Describe(auto& field) {
        TextCountView::Describe(field);
        field("Target", _targetCount, Required);
    }

private:
    Ref<Label> _targetCount;
};

/// Counts to a new number step by step.
class TextEnumerableCountView final : public TextCountView {
public:
    void SetCurrentValue(int value) override;
    void SetCurrentValueEnumerable(int value);
    void Describe(auto& field) {
        TextCountView::Describe(field);
        _pace.Describe(field);
    }

private:
    CountingPace _pace;
    Tween _tween;
};
