// Runs tasks for services that have no life of their own to bind them to: until they are stopped, or the game ends.
#pragma once
#include "engine/base/tasks.h"
#include "engine/scene/component.h"

#include <memory>
#include <vector>

/// A running task. Empty once it has been stopped.
class RoutineHandle {
public:
    bool IsValid() const { return !_owner.expired(); }

private:
    friend class CoroutineController;
    struct Owner : Living {};
    std::weak_ptr<Owner> _owner;
};

class CoroutineController final : public Component {
public:
    void StartRoutine(Task<> routine) { StartTask(this, std::move(routine)); }
    RoutineHandle GetCoroutine(Task<> routine);
    void StopRoutine(const RoutineHandle& handle);
    void Describe(auto&) {}

private:
    static Task<> Run(CoroutineController& controller, RoutineHandle handle, Task<> routine);

    std::vector<std::shared_ptr<RoutineHandle::Owner>> _owners; // of the running ones
};

class ICoroutineControllerFactory {
public:
    virtual ~ICoroutineControllerFactory() = default;
    /// The same one each time.
    virtual CoroutineController& Create() = 0;
};

class CoroutineControllerFactory final : public ICoroutineControllerFactory {
public:
    CoroutineController& Create() override;

private:
    Ref<CoroutineController> _coroutineControllerInstance;
};
