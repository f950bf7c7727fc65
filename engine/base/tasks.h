// Waiting without blocking: a task is a function that can pause.
//
//     Task<> Shop::Open() {
//         co_await Delay(0.5f);                       // frame time
//         Picture* picture = co_await LoadPicture(key);   // any task, load or tween
//         Show(picture);
//     }
//     StartTask(this, Open());                        // belongs to `this` and ends with it
//
// A task runs at once up to its first real wait; waiting for something finished goes on without a pause. When its owner
// ends, its frame is destroyed at the place where it waits: guards in it run, nothing after the wait does. A task that
// ends its own owner runs on to its next real wait first. An error goes to the waiter; without one it is logged.
//
// Take arguments by value, services by reference. A lambda that waits captures nothing. Make a task in one statement
// and await it in the next where its arguments are more than a name or a number.
#pragma once
#include "engine/base/life.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

template <class Result = void>
class Task;
class RunningTask;

/// A task's place to go on, kept by whatever the task waits for. Does nothing once the task has ended.
class Waiter {
public:
    Waiter() = default;
    template <class Promise>
    explicit Waiter(std::coroutine_handle<Promise> place) : Waiter(place.promise().Runner, place) {}
    void GoOn() const;
    bool IsAlive() const { return _life.IsAlive(); }

private:
    Waiter(RunningTask* runner, std::coroutine_handle<> place);
    Life _life = Life::None();
    RunningTask* _runner = nullptr;
    std::coroutine_handle<> _place;
};

/// Something that happens once and that any number of tasks can wait for: the end of a load, of a tween, an answer.
/// Copies mean the same moment.
class Moment {
public:
    Moment() : _state(std::make_shared<State>()) {}
    bool HasHappened() const { return _state->HasHappened; }
    /// Lets all waiting tasks go on, in the order in which they began to wait.
    void Happen();

    bool await_ready() const { return _state->HasHappened; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> place) {
        _state->Waiters.emplace_back(place);
    }
    void await_resume() const {}

private:
    struct State {
        bool HasHappened = false;
        std::vector<Waiter> Waiters;
    };
    std::shared_ptr<State> _state;
};

/// Ends in the first frame at or after its time. No seconds: goes on at once.
struct Delay {
    explicit Delay(float seconds) : Seconds(seconds) {}
    bool await_ready() const { return Seconds <= 0; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> place) const {
        Begin(Waiter(place), Seconds);
    }
    void await_resume() const {}

    float Seconds;

private:
    static void Begin(Waiter waiter, float seconds);
};

/// Goes on with the tasks of the next frame.
struct NextFrame {
    bool await_ready() const { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> place) const {
        Begin(Waiter(place));
    }
    void await_resume() const {}

private:
    static void Begin(Waiter waiter);
};

/// Goes on as soon as this is so; it looks in every frame. After `mostSeconds` it goes on in any case.
Task<> Until(std::function<bool()> isSo, float mostSeconds = std::numeric_limits<float>::infinity());

/// Starts a task that belongs to `owner`.
void StartTask(const Living* owner, Task<> task);
/// Ends all running tasks of one owner, as its own end would.
void StopTasks(const Living* owner);

/// A planned call that can still be taken back.
class DelayedCall {
public:
    DelayedCall() = default;
    void Cancel();

private:
    friend DelayedCall After(const Living*, float, std::function<void()>);
    struct Plan;
    std::weak_ptr<Plan> _plan;
};
/// Calls in the first frame at or after the time, never inside this call, and not at all once the owner has ended.
DelayedCall After(const Living* owner, float seconds, std::function<void()> call);

/// The application's part: lets everything go on that is due.
class TaskClock {
public:
    /// Waits and calls whose time has come, in the order of their times.
    static void Step();
    /// Number of coroutine frames in memory: a test finds leaks with it.
    static int FramesInMemory();
};

// ---- How it works

class TaskPromiseBase {
public:
    TaskPromiseBase() { FramesInMemory++; }
    ~TaskPromiseBase() { FramesInMemory--; }
    TaskPromiseBase(const TaskPromiseBase&) = delete;
    TaskPromiseBase& operator=(const TaskPromiseBase&) = delete;

    struct Ending {
        bool await_ready() const noexcept { return false; }
        template <class Promise>
        void await_suspend(std::coroutine_handle<Promise> ended) const noexcept {
            ended.promise().PassOn();
        }
        void await_resume() const noexcept {}
    };
    std::suspend_always initial_suspend() const noexcept { return {}; }
    Ending final_suspend() const noexcept { return {}; }
    void unhandled_exception() { Error = std::current_exception(); }

    RunningTask* Runner = nullptr;        // the task on whose stack of waits this one stands
    std::coroutine_handle<> Continuation; // who awaits this one
    std::exception_ptr Error;
    static inline int FramesInMemory = 0;

private:
    void PassOn() const noexcept;
};

template <class Result>
class TaskPromise : public TaskPromiseBase {
public:
    Task<Result> get_return_object();
    template <class Value>
    void return_value(Value&& value) {
        _result.emplace(std::forward<Value>(value));
    }
    Result Take() { return std::move(*_result); }

private:
    std::optional<Result> _result;
};

template <>
class TaskPromise<void> : public TaskPromiseBase {
public:
    Task<void> get_return_object();
    void return_void() const {}
    void Take() const {}
};

template <class Result>
class [[nodiscard]] Task {
public:
    using promise_type = TaskPromise<Result>;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Task(Handle frame) : _frame(frame) {}
    Task(Task&& other) noexcept : _frame(std::exchange(other._frame, {})) {}
    Task& operator=(Task other) noexcept {
        std::swap(_frame, other._frame);
        return *this;
    }
    ~Task() {
        if (_frame) _frame.destroy();
    }

    bool await_ready() const { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> waiter) {
        Begin(waiter.promise().Runner, waiter);
    }
    Result await_resume() {
        if (_frame.promise().Error) std::rethrow_exception(_frame.promise().Error);
        return _frame.promise().Take();
    }

private:
    friend class RunningTask;
    void Begin(RunningTask* runner, std::coroutine_handle<> continuation);
    Handle _frame;
};

/// One started task with everything that it awaits. It steps in a loop instead of resuming inside a resume, so a loop
/// over finished work never grows the stack.
class RunningTask final : public BoundToLife {
public:
    static void Start(const Living* owner, Task<> task);
    static void StopAllOf(const Living* owner);

    /// Runs until the next real wait; frees itself when the task is over.
    void GoOn(std::coroutine_handle<> place);
    /// Notes who runs next in the loop of GoOn.
    void SetNext(std::coroutine_handle<> next) { _next = next; }
    const Life& SignOfLife() const { return _life; }

private:
    explicit RunningTask(const Living* owner, Task<> task);
    ~RunningTask() override;
    void OnOwnerEnded() override;

    Life _life;
    Life _owner;
    Task<> _task;
    std::coroutine_handle<> _next;
    bool _isRunning = false;
};

template <class Result>
Task<Result> TaskPromise<Result>::get_return_object() {
    return Task<Result>(Task<Result>::Handle::from_promise(*this));
}
inline Task<void> TaskPromise<void>::get_return_object() { return Task<void>(Task<void>::Handle::from_promise(*this)); }

template <class Result>
void Task<Result>::Begin(RunningTask* runner, std::coroutine_handle<> continuation) {
    _frame.promise().Runner = runner;
    _frame.promise().Continuation = continuation;
    runner->SetNext(_frame);
}
