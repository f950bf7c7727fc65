#include "game/economy/animated_counter.h"

#include "engine/scene/component_class.h"
#include "game/economy/shown_currency.h"
#include "game/economy/user_currency.h"

#include <algorithm>
#include <cmath>

COMPONENT(AnimatedCounterView)
COMPONENT(TextNumberCounterAnimation)

// ---- One counter

void AnimatedCounterView::OnFieldsRead() {
    if (!_countText) _countText = Object().FindBelow<Label>(true);
}

void AnimatedCounterView::Show(int value) {
    _currentValue = value;
    if (_countText) _countText->SetText(std::to_string(value));
}

void AnimatedCounterView::UpdateCounter(int target) {
    _tween.Kill();
    if (_pace.MaxSpeed == 0) return Show(target);
    float seconds = _pace.SecondsFor(_currentValue, target);
    _tween =
        TweenCounter(this, _currentValue, target, seconds, [this](int value) { Show(value); }).Easing(Ease::Linear);
}

void AnimatedCounterView::UpdateCounterImminently(int target) {
    _tween.Kill();
    Show(target);
}

// ---- All of them

std::vector<AnimatedCounterView*> AnimatedCounterViewProvider::GetViews() {
    std::vector<AnimatedCounterView*> views;
    for (const auto& view : _counterViews)
        if (view) views.push_back(view.Get());
    return views;
}

AnimatedCounterViewComposite::AnimatedCounterViewComposite(IUserCurrencyProvider& currencyProvider,
                                                           IAnimatedCounterViewProvider& animateCountersProvider)
    : _currencyProvider(currencyProvider), _animateCountersProvider(animateCountersProvider) {
    TakeViews();
}

void AnimatedCounterViewComposite::TakeViews() {
    for (AnimatedCounterView* view : _animateCountersProvider.GetViews()) _animatedCounterViews.emplace_back(view);
}

template <class Update>
void AnimatedCounterViewComposite::ForEach(Update update) {
    for (const auto& view : _animatedCounterViews)
        if (view) update(*view);
}

void AnimatedCounterViewComposite::UpdateCounters() {
    ForEach([this](AnimatedCounterView& view) {
        view.UpdateCounter(_currencyProvider.GetCurrencyCount(view.CurrencyType()));
    });
}

void AnimatedCounterViewComposite::UpdateCountersImminently() {
    std::erase(_animatedCounterViews, nullptr); // those of the scene before
    if (_animatedCounterViews.empty()) TakeViews();
    ForEach([this](AnimatedCounterView& view) {
        view.UpdateCounterImminently(_currencyProvider.GetCurrencyCount(view.CurrencyType()));
    });
}

void AnimatedCounterViewComposite::UpdateCounter(CurrencyType currencyType) {
    int amount = _currencyProvider.GetCurrencyCount(currencyType);
    ForEach([=](AnimatedCounterView& view) {
        if (view.CurrencyType() == currencyType) view.UpdateCounter(amount);
    });
}

void AnimatedCounterViewComposite::UpdateCounterImminently(CurrencyType currencyType) {
    int amount = _currencyProvider.GetCurrencyCount(currencyType);
    ForEach([=](AnimatedCounterView& view) {
        if (view.CurrencyType() == currencyType) view.UpdateCounterImminently(amount);
    });
}

void CounterUIRewardUpdater::UpdateCounter(ShopProductType shopProductType) {
    CurrencyType currencyType = _currencyTypeMapper.GetCurrencyType(shopProductType);
    if (currencyType != CurrencyType::None) UpdateCounter(currencyType);
}

void CounterUIRewardUpdater::UpdateCounter(CurrencyType currencyType) {
    _fakeUserCurrencyProvider.RemoveFakeCurrency(currencyType);
    _animatedCounter.UpdateCounter(currencyType);
}

// ---- Any number

void TextNumberCounterAnimation::OnFieldsRead() {
    if (!_label) _label = Object().Find<Label>();
}

Tween TextNumberCounterAnimation::PlayAnimation(int from, int to, float duration) {
    _tween.Kill();
    Show(from);
    float seconds = duration > 0 ? duration : _duration;
    _tween =
        Sequence(this).Wait(_delay).Append(TweenCounter(this, from, to, seconds, [this](int number) { Show(number); }));
    return _tween;
}
