// Signals: the few notifications that cross the borders of features (signals.h lists them).
//
// A signal has one raiser, which lives as long as the application, and in each scene one observer. The observer gathers
// all listeners that the scene's container knows and hands them whatever is fired:
//
//     _sceneReady.Fire(SceneReadySignal(SceneType::Meta, true, SceneType::Meta));
//
//     class TournamentLauncher : public ISceneReadyListener {              // bound to its interfaces
//         bool IsSingleSignalTracked() const override { return true; }     // hears one signal, then no more
//         void NotifySignal(const SceneReadySignal& signal) override;
//     };
//
// _sceneReady is an ISignalBusFire<SceneReadySignal>&.
//
// Delivery is immediate. A listener may fire another signal, or the same one again. What a listener throws ends the
// delivery and reaches the one who has fired.
#pragma once
#include "engine/base/events.h"
#include "engine/base/type_names.h"
#include "engine/inject/hooks.h"
#include "game/frame/log/logger.h"

#include <algorithm>
#include <vector>

/// Marks what can be fired.
struct ISignal {};

template <class TSignal>
class ISignalBusFire {
public:
    virtual ~ISignalBusFire() = default;
    /// Who fires, and what.
    virtual Event<ISignalBusFire&, const TSignal&>& OnFire() = 0;
    virtual void Fire(const TSignal& signal) = 0;
};

template <class TSignal>
class SignalBusFire final : public ISignalBusFire<TSignal> {
public:
    Event<ISignalBusFire<TSignal>&, const TSignal&>& OnFire() override { return _onFire; }
    void Fire(const TSignal& signal) override { _onFire(*this, signal); }

private:
    Event<ISignalBusFire<TSignal>&, const TSignal&> _onFire;
};

template <class TSignal>
class ISignalListener {
public:
    virtual ~ISignalListener() = default;
    /// Whether it wants to hear one signal only.
    virtual bool IsSingleSignalTracked() const = 0;
    virtual void NotifySignal(const TSignal& signal) = 0;
};

template <class TSignal, class TSignalListener>
class ISignalBusObserver {
public:
    virtual ~ISignalBusObserver() = default;
};

template <class TSignal, class TSignalListener>
class SignalBusObserver final : public ISignalBusObserver<TSignal, TSignalListener>, public IDisposable, public Living {
public:
    // The container hands out lists by value.
    // NOLINTNEXTLINE(performance-unnecessary-value-param)
    SignalBusObserver(std::vector<TSignalListener*> listeners, ISignalBusFire<TSignal>& signalBusFire)
        : _signalBusFire(signalBusFire) {
        for (TSignalListener* listener : listeners) {
            if (std::count(_signalListeners.begin(), _signalListeners.end(), listener))
                Logger::LogWarning(Format("Attempt re add for:{0}", TypeName(typeid(*listener))));
            else
                _signalListeners.push_back(listener);
        }
        _signalBusFire.OnFire().Subscribe(this, &SignalBusObserver::OnFire);
    }
    void Dispose() override { _signalBusFire.OnFire().Unsubscribe(this, &SignalBusObserver::OnFire); }

private:
    void OnFire(ISignalBusFire<TSignal>&, const TSignal& signal) {
        std::vector<TSignalListener*> listeners = _signalListeners;
        try {
            for (TSignalListener* listener : listeners) {
                // One of the others may have fired again, and this one has heard its only signal then.
                if (!std::count(_signalListeners.begin(), _signalListeners.end(), listener)) continue;
                listener->NotifySignal(signal);
                if (listener->IsSingleSignalTracked()) std::erase(_signalListeners, listener);
            }
        } catch (...) {
            _signalListeners = std::move(listeners); // a delivery that fails takes nobody out
            throw;
        }
    }

    std::vector<TSignalListener*> _signalListeners;
    ISignalBusFire<TSignal>& _signalBusFire;
};
