#include "game/ui/greetings/special_windows.h"

#include "game/level/level_result.h"
#include "game/level/lives/user_health.h"
#include "game/ui/greetings/last_notification_window.h"
#include "game/ui/greetings/queue_builder.h"

#include <algorithm>

// ---- Taking one

WindowActionArgs MetaGameCheckSpecialWindow::TryGetSpecialWindowForRun() {
    MakeQueue();
    if (_queueElements.empty()) return BaseQueueElementAdapter::UndefinedWindow();
    QueueElementRef element = std::move(_queueElements.front());
    _queueElements.pop_front();
    return element->ExecuteShowElement();
}

void MetaGameCheckSpecialWindow::MakeQueue() {
    if (std::exchange(_queueWasMade, true)) return;
    AddAll(_builder.BuildQueue(_config.WindowQueueGroupModels, _config.MaxActiveElementsInQueue));
    for (QueueElementRef& parked : std::exchange(_customAddWindows, {}))
        if (!HasWindow(parked->WindowType())) _queueElements.push_back(std::move(parked));
}

void MetaGameCheckSpecialWindow::AddAll(const std::vector<QueueElementRef>& elements) {
    for (const QueueElementRef& element : elements) {
        bool isWaiting = std::any_of(_queueElements.begin(), _queueElements.end(),
                                     [&](const QueueElementRef& one) { return one->Id() == element->Id(); });
        if (!isWaiting) _queueElements.push_back(element);
    }
}

bool MetaGameCheckSpecialWindow::HasWindow(WindowType windowType) const {
    return std::any_of(_queueElements.begin(), _queueElements.end(), [windowType](const QueueElementRef& one) {
        return one->WindowType() == windowType && one->WindowType() != WindowType::Undefined;
    });
}

// ---- Adding some

void MetaGameCheckSpecialWindow::SetSpecialWindowForRun() {
    WindowType notified = _lastNotification.CheckLastNotification();
    if (notified != WindowType::Undefined) AddWindowToQueue(std::make_shared<WindowQueueElement>(notified));
    if (_levelResultProvider.Result() != LevelResultStatus::Won && !_userHealthFacade.HealthIsOk())
        AddWindowToQueue(std::make_shared<WindowQueueElement>(WindowType::HealthPointWindow));
}

void MetaGameCheckSpecialWindow::AddWindowToQueue(QueueElementRef element) {
    if (!element || element->WindowType() == WindowType::Undefined) return;
    if (!_queueWasMade)
        _customAddWindows.push_back(std::move(element));
    else if (!HasWindow(element->WindowType()))
        _queueElements.push_back(std::move(element));
}

void MetaGameCheckSpecialWindow::AddGameEventWindowToQueue(const QueueStages& stages,
                                                           IGameEventScenarioFacade& gameEvent) {
    AddAll(_builder.BuildGameEventWindowQueue(stages, gameEvent));
}

void MetaGameCheckSpecialWindow::SetFirstWindowToQueue(QueueElementRef element) {
    std::erase_if(_queueElements, [&](const QueueElementRef& one) { return one->Id() == element->Id(); });
    _queueElements.push_front(std::move(element));
}

void MetaGameCheckSpecialWindow::Forget(WindowType windowType) {
    MakeQueue();
    std::erase_if(_queueElements, [=](const QueueElementRef& one) { return one->WindowType() == windowType; });
}

// ---- For developers

WindowActionArgs MetaGameCheckSpecialWindowCheat::TryGetSpecialWindowForRun() {
    if (_cheatWindowQueue.empty()) return MetaGameCheckSpecialWindow::TryGetSpecialWindowForRun();
    WindowActionArgs latest = std::move(_cheatWindowQueue.back());
    _cheatWindowQueue.pop_back();
    return latest;
}

std::string MetaGameCheckSpecialWindowCheat::GetWindowNames() {
    std::string names;
    for (const WindowActionArgs& window : _cheatWindowQueue) names += NameOf(window.WindowType) + "\n";
    return names;
}
