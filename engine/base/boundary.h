// The one place where errors of game code are caught: around each single call from the engine into the game (a tick, a
// touch, a step of a tween, a task, a button). The error is logged and the game goes on. An error that repeats every
// frame is written once a second. Inside game code nothing is swallowed.
#pragma once
#include <string_view>
#include <typeinfo>

/// Logs the exception that is being handled right now. `place` tells what was going on, `object` whose code it was.
void ReportError(std::string_view place, const std::type_info* object = nullptr) noexcept;

template <class Call>
void Guarded(std::string_view place, Call&& call) noexcept {
    try {
        call();
    } catch (...) {
        ReportError(place);
    }
}
/// The same for a call into an object, whose type stands in the message.
template <class Object, class Call>
void Guarded(std::string_view place, const Object& object, Call&& call) noexcept {
    const std::type_info& type = typeid(object); // taken first: the object may be gone afterwards
    try {
        call();
    } catch (...) {
        ReportError(place, &type);
    }
}
