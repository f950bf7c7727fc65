// What greets the player in the city: gifts, races, results, lessons. Features do not open such windows themselves.
// They wait here, and the scenario of the city takes one at a time when nothing else happens:
//
//     WindowActionArgs next = _specialWindows.TryGetSpecialWindowForRun();
//
// The list that designers have written is made at the first such question, so the rules see the game as it is then.
// Windows that are added earlier are parked, and stand behind it.
#pragma once
#include "game/ui/greetings/queue_elements.h"

#include <deque>

class ILastNotificationWindowProvider;
class ILevelResultProvider;
class QueueElementAdapterBuilderFacade;
class IUserHealthFacade;

class IMetaGameCheckSpecialWindow {
public:
    virtual ~IMetaGameCheckSpecialWindow() = default;
    /// See BaseQueueElementAdapter for the windows NextQueueWindow and Undefined.
    virtual WindowActionArgs TryGetSpecialWindowForRun() = 0;
    /// Adds what depends on how the player has come here.
    virtual void SetSpecialWindowForRun() = 0;
    virtual void AddGameEventWindowToQueue(const QueueStages& stages, IGameEventScenarioFacade& gameEvent) = 0;
    virtual void SetFirstWindowToQueue(QueueElementRef element) = 0;
    /// A window that waits already is not added again.
    virtual void AddWindowToQueue(QueueElementRef element) = 0;
    /// The player has opened it himself: it does not greet him in this scene any more.
    virtual void Forget(WindowType windowType) = 0;
};

class MetaGameCheckSpecialWindow : public virtual IMetaGameCheckSpecialWindow {
public:
    MetaGameCheckSpecialWindow(IUserHealthFacade& userHealthFacade, ILevelResultProvider& levelResultProvider,
                               QueueElementAdapterBuilderFacade& builder,
                               ILastNotificationWindowProvider& lastNotification, const WindowQueueGroupConfig& config)
        : _userHealthFacade(userHealthFacade),
          _levelResultProvider(levelResultProvider),
          _builder(builder),
          _lastNotification(lastNotification),
          _config(config) {}
    WindowActionArgs TryGetSpecialWindowForRun() override;
    void SetSpecialWindowForRun() override;
    void AddGameEventWindowToQueue(const QueueStages& stages, IGameEventScenarioFacade& gameEvent) override;
    void SetFirstWindowToQueue(QueueElementRef element) override;
    void AddWindowToQueue(QueueElementRef element) override;
    void Forget(WindowType windowType) override;

private:
    using Queue = std::deque<QueueElementRef>;
    void MakeQueue();
    /// But those that wait already.
    void AddAll(const std::vector<QueueElementRef>& elements);
    bool HasWindow(WindowType windowType) const;

    IUserHealthFacade& _userHealthFacade;
    ILevelResultProvider& _levelResultProvider;
    QueueElementAdapterBuilderFacade& _builder;
    ILastNotificationWindowProvider& _lastNotification;
    const WindowQueueGroupConfig& _config;

    Queue _queueElements;
    Queue _customAddWindows; // parked
    bool _queueWasMade = false;
};

/// For developers: windows that come before all others, the latest first.
class IMetaGameCheckSpecialWindowCheat : public virtual IMetaGameCheckSpecialWindow {
public:
    virtual void AddWindowToCheatQueue(const WindowActionArgs& window) = 0;
    virtual void ClearCheatQueue() = 0;
    /// One on each line.
    virtual std::string GetWindowNames() = 0;
};

class MetaGameCheckSpecialWindowCheat final : public MetaGameCheckSpecialWindow,
                                              public IMetaGameCheckSpecialWindowCheat {
public:
    using MetaGameCheckSpecialWindow::MetaGameCheckSpecialWindow;
    WindowActionArgs TryGetSpecialWindowForRun() override;
    void AddWindowToCheatQueue(const WindowActionArgs& window) override { _cheatWindowQueue.push_back(window); }
    void ClearCheatQueue() override { _cheatWindowQueue.clear(); }
    std::string GetWindowNames() override;

private:
    std::vector<WindowActionArgs> _cheatWindowQueue;
};
