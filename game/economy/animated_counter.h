// The numbers that tell how much the player has: coins, gems, stars. They run to a new amount instead of jumping.
//
//     "AnimatedCounterView": { "Currency": "Gems", "MaxSpeed": 200, "MinTime": 0.3, "MaxTime": 1 }
//
// While a reward still flies, its counter shows what the player had before; when it lands:
//
//     _counterUIRewardUpdater.UpdateCounter(CurrencyType::Gems);
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/names/currency_type.h"
#include "game/names/shop_product.h"
#include "game/ui/widgets/counting_pace.h"

class ICurrencyTypeMapper;
class IFakeUserCurrencyProvider;
class IUserCurrencyProvider;

class AnimatedCounterView final : public Component {
public:
    ::CurrencyType CurrencyType() const { return _currencyType; }
    /// Runs to the amount, from whatever is shown now.
    void UpdateCounter(int target);
    void UpdateCounterImminently(int target);

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Currency", _currencyType, Required);
        field("Label", _countText);
        _pace.Describe(field);
    }

private:
    void Show(int value);

    ::CurrencyType _currencyType = ::CurrencyType::None;
    Ref<Label> _countText; // on its own object or below, unless another one is named
    CountingPace _pace;    // without a speed it jumps

    int _currentValue = 0;
    Tween _tween;
};

/// All counters of the scene. The panel that holds them joins them whenever it is built.
class IAnimatedCounterViewProvider {
public:
    virtual ~IAnimatedCounterViewProvider() = default;
    virtual void AddView(AnimatedCounterView& view) = 0;
    /// Those that still exist.
    virtual std::vector<AnimatedCounterView*> GetViews() = 0;
    virtual void Clear() = 0;
};

class AnimatedCounterViewProvider final : public IAnimatedCounterViewProvider {
public:
    void AddView(AnimatedCounterView& view) override { _counterViews.emplace_back(&view); }
    std::vector<AnimatedCounterView*> GetViews() override;
    void Clear() override { _counterViews.clear(); }

private:
    std::vector<Ref<AnimatedCounterView>> _counterViews;
};

/// Lets the counters show what there is.
class IAnimatedCounterViewComposite {
public:
    virtual ~IAnimatedCounterViewComposite() = default;
    virtual void UpdateCounters() = 0;
    virtual void UpdateCountersImminently() = 0;
    virtual void UpdateCounter(CurrencyType currencyType) = 0;
    virtual void UpdateCounterImminently(CurrencyType currencyType) = 0;
    /// Forgets the counters, until all are updated at once again.
    virtual void Clear() = 0;
};

class AnimatedCounterViewComposite final : public IAnimatedCounterViewComposite {
public:
    AnimatedCounterViewComposite(IUserCurrencyProvider& currencyProvider,
                                 IAnimatedCounterViewProvider& animateCountersProvider);
    void UpdateCounters() override;
    void UpdateCountersImminently() override;
    void UpdateCounter(CurrencyType currencyType) override;
    void UpdateCounterImminently(CurrencyType currencyType) override;
    void Clear() override { _animatedCounterViews.clear(); }

private:
    void TakeViews();
    template <class Update>
    void ForEach(Update update);

    IUserCurrencyProvider& _currencyProvider;
    IAnimatedCounterViewProvider& _animateCountersProvider;
    std::vector<Ref<AnimatedCounterView>> _animatedCounterViews;
};

/// A reward has reached its counter.
class ICounterUIRewardUpdater {
public:
    virtual ~ICounterUIRewardUpdater() = default;
    /// Nothing happens for what is no currency.
    virtual void UpdateCounter(ShopProductType shopProductType) = 0;
    virtual void UpdateCounter(CurrencyType currencyType) = 0;
};

class CounterUIRewardUpdater final : public ICounterUIRewardUpdater {
public:
    CounterUIRewardUpdater(IAnimatedCounterViewComposite& animatedCounter,
                           IFakeUserCurrencyProvider& fakeUserCurrencyProvider, ICurrencyTypeMapper& currencyTypeMapper)
        : _animatedCounter(animatedCounter),
          _fakeUserCurrencyProvider(fakeUserCurrencyProvider),
          _currencyTypeMapper(currencyTypeMapper) {}
    void UpdateCounter(ShopProductType shopProductType) override;
    void UpdateCounter(CurrencyType currencyType) override;

private:
    IAnimatedCounterViewComposite& _animatedCounter;
    IFakeUserCurrencyProvider& _fakeUserCurrencyProvider;
    ICurrencyTypeMapper& _currencyTypeMapper;
};

/// Lets a label count from one number to another.
class TextNumberCounterAnimation final : public Component {
public:
    /// No duration: the usual one. Begins after a little delay.
    Tween PlayAnimation(int from, int to, float duration = 0);
    /// Jumps to the end.
    void StopAnimation() { _tween.Complete(); }

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Label", _label);
        field("Delay", _delay);
        field("Duration", _duration);
    }

private:
    void Show(int number) { _label->SetText(std::to_string(number)); }

    Ref<Label> _label; // on its own object, unless another one is named
    float _delay = 0.5f;
    float _duration = 3;
    Tween _tween;
};
