#include "engine/base/tasks.h"

#include "engine/base/boundary.h"
#include "engine/base/frame_clock.h"
#include "engine/base/log.h"

#include <algorithm>
#include <cmath>

// ---- Running tasks

namespace {
std::vector<RunningTask*> runningTasks;
}

Waiter::Waiter(RunningTask* runner, std::coroutine_handle<> place)
    : _life(runner->SignOfLife()), _runner(runner), _place(place) {}

void Waiter::GoOn() const {
    if (_life.IsAlive()) _runner->GoOn(_place);
}

void Moment::Happen() {
    if (_state->HasHappened) return;
    std::shared_ptr<State> state = _state; // a waiter may drop the last other owner
    state->HasHappened = true;
    for (const Waiter& waiter : std::exchange(state->Waiters, {})) waiter.GoOn();
}

void TaskPromiseBase::PassOn() const noexcept { Runner->SetNext(Continuation); }

RunningTask::RunningTask(const Living* owner, Task<> task) : _owner(owner->SignOfLife()), _task(std::move(task)) {
    runningTasks.push_back(this);
    _task._frame.promise().Runner = this;
}

RunningTask::~RunningTask() {
    Unbind(); // what its frame holds may be the last that kept the owner alive
    _life.End();
    std::erase(runningTasks, this);
}

void RunningTask::Start(const Living* owner, Task<> task) {
    if (!owner->IsAlive()) return; // the frame dies with the argument, before its first line
    auto* running = new RunningTask(owner, std::move(task));
    owner->SignOfLife().Bind(*running);
    running->GoOn(running->_task._frame);
}

void RunningTask::GoOn(std::coroutine_handle<> place) {
    _isRunning = true;
    _next = place;
    while (_next) std::exchange(_next, {}).resume();
    bool isOver = _task._frame.done();
    if (isOver)
        if (auto& error = _task._frame.promise().Error) Log::Exception(error, "a task that nobody waits for");
    _isRunning = false; // not before: whoever reads the log may end the owner

    if (isOver || !_life.IsAlive()) delete this;
}

void RunningTask::OnOwnerEnded() {
    _life.End(); // whatever it waits for forgets it
    if (!_isRunning) delete this;
}

void RunningTask::StopAllOf(const Living* owner) {
    std::vector<std::pair<Life, RunningTask*>> stopped;
    for (RunningTask* running : runningTasks)
        if (running->_owner == owner->SignOfLife()) stopped.emplace_back(running->_life, running);
    for (auto& [life, running] : stopped) // ending one may end others
        if (life.IsAlive()) {
            running->Unbind();
            running->OnOwnerEnded();
        }
}

void StartTask(const Living* owner, Task<> task) { RunningTask::Start(owner, std::move(task)); }
void StopTasks(const Living* owner) { RunningTask::StopAllOf(owner); }

// ---- What is due

struct DelayedCall::Plan {
    Life Owner;
    std::function<void()> Call;
};

namespace {

struct Due {
    double Time;
    uint64_t Order; // of planning: equal times keep it
    uint64_t Frame; // in which it was planned: it acts in a later one
    Waiter Task;
    std::shared_ptr<void> Call; // holds a DelayedCall::Plan
    void (*Run)(Due& due);
};

std::vector<Due> planned; // a heap, the next one in front
std::vector<Due> tooEarly;
uint64_t plans = 0;

bool IsLater(const Due& a, const Due& b) { return a.Time != b.Time ? a.Time > b.Time : a.Order > b.Order; }

void Plan(Due due) {
    if (std::isnan(due.Time)) due.Time = FrameClock::Now(); // would stand in front of all others for ever
    planned.push_back(std::move(due));
    std::push_heap(planned.begin(), planned.end(), IsLater);
}

void PlanTask(Waiter waiter, float seconds) {
    Plan({FrameClock::Now() + seconds, plans++, FrameClock::Frame(), std::move(waiter), nullptr,
          [](Due& due) { due.Task.GoOn(); }});
}

} // namespace

void Delay::Begin(Waiter waiter, float seconds) { PlanTask(std::move(waiter), seconds); }
void NextFrame::Begin(Waiter waiter) { PlanTask(std::move(waiter), 0); }

Task<> Until(std::function<bool()> isSo, float mostSeconds) {
    for (double latest = FrameClock::Now() + mostSeconds; !isSo() && FrameClock::Now() <= latest;) co_await NextFrame();
}

DelayedCall After(const Living* owner, float seconds, std::function<void()> call) {
    auto plan = std::make_shared<DelayedCall::Plan>(DelayedCall::Plan{owner->SignOfLife(), std::move(call)});
    DelayedCall handle;
    handle._plan = plan;
    Plan({FrameClock::Now() + std::max(seconds, 0.0f), plans++, FrameClock::Frame(), {}, std::move(plan), [](Due& due) {
              auto& ready = *static_cast<DelayedCall::Plan*>(due.Call.get());
              if (auto run = std::exchange(ready.Call, {}); run && ready.Owner.IsAlive()) Guarded("delayed call", run);
          }});
    return handle;
}

void DelayedCall::Cancel() {
    if (auto plan = _plan.lock()) {
        auto dropped = std::exchange(plan->Call, {}); // freed last: what it holds may cancel once more at its end
    }
}

void TaskClock::Step() {
    constexpr double Tolerance = 1e-5; // ten steps of 0.1 are one second
    while (!planned.empty() && planned.front().Time <= FrameClock::Now() + Tolerance) {
        std::pop_heap(planned.begin(), planned.end(), IsLater);
        Due due = std::move(planned.back());
        planned.pop_back();
        if (due.Frame >= FrameClock::Frame())
            tooEarly.push_back(std::move(due));
        else
            due.Run(due);
    }
    for (Due& due : tooEarly) Plan(std::move(due));
    tooEarly.clear();
}

int TaskClock::FramesInMemory() { return TaskPromiseBase::FramesInMemory; }
