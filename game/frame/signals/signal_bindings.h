// Binds the two ends of a signal: the raiser once for the application, the observer in every scene.
#pragma once
#include "engine/inject/container.h"
#include "game/frame/signals/signal_bus.h"

class SignalExtension {
public:
    template <class TSignal>
    static void BindSignalBusFire(Container& container) {
        container.Bind<SignalBusFire<TSignal>>().ToAll();
    }
    /// Eager: it must have its listeners before the scene's first service is initialised.
    template <class TSignal, class TListener>
    static void BindSignalObserver(Container& container) {
        container.Bind<SignalBusObserver<TSignal, TListener>>().ToAll().Eager();
    }
    /// Both in one container.
    template <class TSignal>
    static void BindSignal(Container& container) {
        BindSignalBusFire<TSignal>(container);
        container.Bind<SignalBusObserver<TSignal, ISignalListener<TSignal>>>().ToAll();
    }
};
