// Does something when a block is left, however that happens: by an exception, too, and when a task that waits in it
// ends with its owner.
//
//     AtEnd release([&] { input.Release(); });
#pragma once
#include <utility>

template <class Call>
class AtEnd {
public:
    explicit AtEnd(Call call) : _call(std::move(call)) {}
    AtEnd(const AtEnd&) = delete;
    AtEnd& operator=(const AtEnd&) = delete;
    ~AtEnd() { _call(); }

private:
    Call _call;
};
