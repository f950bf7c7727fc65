#include "game/ui/windows/start_animations.h"

#include "game/frame/log/logger.h"

void MetagameAnimationsCounter::Increment() {
    _counter++;
    Logger::Log(Format("Increment start animation total count {0}", _counter));
}

void MetagameAnimationsCounter::Decrement() {
    _counter--;
    Logger::Log(Format("Decrement start animation total count {0}", _counter));
    if (_counter > 0) return;
    _counter = 0;
    _allAnimationsComplete.RaiseOnce();
    Logger::Log("All start animations complete Invoke");
}

void MetagameAnimationsCounter::NotifySignal(const SceneReadySignal& signal) {
    if (!FoundationExtension::IsSceneUnLoaded(signal, SceneType::Meta)) return;
    _allAnimationsComplete.Clear();
    _counter = 0;
}
