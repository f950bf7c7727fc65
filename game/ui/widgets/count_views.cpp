#include "game/ui/widgets/count_views.h"

#include "engine/scene/component_class.h"

#include <algorithm>
#include <cmath>

COMPONENT(TextCountView)
COMPONENT(TextProgressCountView)
COMPONENT(TextEnumerableCountView)

void TextCountView::OnFieldsRead() {
    if (!_currentCount) _currentCount = Object().FindBelow<Label>(true);
}

void TextCountView::UpdateCurrency(CurrencyType currencyType, int, int totalAmount) {
    if (currencyType == _currencyType) SetCurrentValue(totalAmount);
}
void TextCountView::UpdateCurrencyWithAwait(CurrencyType currencyType, int addedAmount, int totalAmount) {
    if (currencyType == _currencyType) SetCurrentValueWithAwait(addedAmount, totalAmount);
}

void TextCountView::SetCurrentValue(int value) {
    _currentValue = value;
    Refresh();
}

void TextCountView::SetCurrentValueWithAwait(int tempValue, int valueTotal) {
    _currentValue = valueTotal;
    _tempAddedValue = tempValue;
}

void TextCountView::StartAnimation() {
    if (std::exchange(_tempAddedValue, 0) != 0) Refresh();
}

void TextCountView::Refresh() {
    if (_textPanel) _textPanel->SetActive(_currentValue > 0);
    if (std::exchange(_lastValue, _currentValue) != _currentValue) WriteValue(_currentValue);
}

void TextCountView::WriteValue(int value) {
    _currentValue = _lastValue = value;
    if (_currentCount) _currentCount->SetText(std::to_string(value) + _suffix);
}

void TextProgressCountView::SetProgressValue(int currentValue, int targetValue) {
    WriteValue(currentValue);
    _targetCount->SetText(std::to_string(targetValue));
}

void TextEnumerableCountView::SetCurrentValue(int value) {
    _tween.Kill();
    TextCountView::SetCurrentValue(value);
}

void TextEnumerableCountView::SetCurrentValueEnumerable(int value) {
    _tween.Kill();
    float seconds = _pace.SecondsFor(CurrentValue(), value);
    _tween =
        TweenNumber(this, static_cast<float>(CurrentValue()), static_cast<float>(value), seconds, [this](float number) {
            WriteValue(static_cast<int>(number));
        }).Easing(Ease::Linear);
}
