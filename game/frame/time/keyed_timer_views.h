// Events and endless boosters run for days, and many windows and icons show how long they still last. Each timer has
// one view here, known by the event or the booster; whoever wants to show the time joins it:
//
//     _timerViews.AddView(this);          // a window opens
//     _timerViews.RemoveView(this);       // ... and closes
#pragma once
#include "engine/base/life.h"
#include "game/frame/time/timer_view.h"

#include <algorithm>
#include <memory>
#include <vector>

/// All views of one timer, as one.
template <class T>
class TimerEventViewProxy final : public IKeyedTimerView<T>, public Living {
public:
    explicit TimerEventViewProxy(T key) : _key(key) {}
    T Key() const override { return _key; }
    void SetProgress(float progress) override {
        for (const auto& view : Shown())
            if (view) view->SetProgress(progress);
    }
    void SetTimeLeft(float seconds) override {
        for (const auto& view : Shown())
            if (view) view->SetTimeLeft(seconds);
    }

    void Add(ICustomTimerView& view) {
        if (!std::count(_views.begin(), _views.end(), &view)) _views.emplace_back(&view);
    }
    void Remove(const ICustomTimerView& view) { std::erase(_views, &view); }

private:
    /// A copy: a view may join, leave or end while they are told.
    std::vector<Ref<ICustomTimerView>> Shown() {
        std::erase_if(_views, [](const auto& view) { return !view; });
        return _views;
    }

    T _key;
    std::vector<Ref<ICustomTimerView>> _views;
};

template <class T>
class ProxyTimerViewStorage final {
public:
    /// The view of this key's timer; it may be seen nowhere.
    IKeyedTimerView<T>& GetView(T key) { return Proxy(key); }
    void AddView(IKeyedTimerView<T>* view) {
        if (view) Proxy(view->Key()).Add(*view);
    }
    void RemoveView(IKeyedTimerView<T>* view) {
        if (!view) return;
        if (auto* proxy = Find(view->Key())) proxy->Remove(*view);
    }

private:
    TimerEventViewProxy<T>* Find(T key) const {
        auto found = std::find_if(_allCurrentProxies.begin(), _allCurrentProxies.end(),
                                  [&](const auto& proxy) { return proxy->Key() == key; });
        return found == _allCurrentProxies.end() ? nullptr : found->get();
    }
    TimerEventViewProxy<T>& Proxy(T key) {
        if (auto* proxy = Find(key)) return *proxy;
        return *_allCurrentProxies.emplace_back(std::make_unique<TimerEventViewProxy<T>>(key));
    }

    std::vector<std::unique_ptr<TimerEventViewProxy<T>>> _allCurrentProxies;
};
