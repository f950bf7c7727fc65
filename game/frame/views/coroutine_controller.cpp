/*
 * Binds each routine from GetCoroutine to an owner object of its own, so that dropping the owner
 * ends the task's life. The handle refers to the owner weakly and turns empty with it. A routine
 * that finishes or throws drops its owner through Run.
 */
#include "game/frame/views/coroutine_controller.h"

#include "engine/base/boundary.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"

COMPONENT(CoroutineController)

RoutineHandle CoroutineController::GetCoroutine(Task<> routine) {
    RoutineHandle handle;
    // The handle needs its owner before it is copied into Run, or the routine couldn't remove
    // itself at the end.
    handle._owner = _owners.emplace_back(std::make_shared<RoutineHandle::Owner>());
    StartTask(_owners.back().get(), Run(*this, handle, std::move(routine)));
    return handle;
}

Task<> CoroutineController::Run(CoroutineController& controller, RoutineHandle handle, Task<> routine) {
    try {
        co_await std::move(routine);
    } catch (...) {
        ReportError("a routine");
    }
    controller.StopRoutine(handle);
}

// A handle that is already empty locks to null, which matches no owner, so stopping twice does
// nothing.
void CoroutineController::StopRoutine(const RoutineHandle& handle) { std::erase(_owners, handle._owner.lock()); }

CoroutineController& CoroutineControllerFactory::Create() {
    if (!_coroutineControllerInstance)
        _coroutineControllerInstance = &Stage::Lasting().Make("CoroutineStarterHolder").Add<CoroutineController>();
    return *_coroutineControllerInstance;
}
