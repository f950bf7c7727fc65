// What a task gives, for a test that moves the time on by itself.
//
//     auto size = ResultOf(this, server.SizeOf("bar"));
//     ... // let time pass
//     EXPECT_EQ(*size, 8); // empty while the task waits
#pragma once
#include "engine/base/tasks.h"

#include <memory>
#include <optional>

template <class Result>
Task<> KeepResult(Task<Result> task, std::shared_ptr<std::optional<Result>> result) {
    *result = co_await std::move(task);
}

template <class Result>
std::shared_ptr<std::optional<Result>> ResultOf(Living* owner, Task<Result> task) {
    auto result = std::make_shared<std::optional<Result>>();
    StartTask(owner, KeepResult(std::move(task), result));
    return result;
}
