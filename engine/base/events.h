// Events: "tell everybody who wants to know".
//
//     Event<int> Changed;                                   // a member of the one who tells
//     wallet.Changed.Subscribe(this, &Counter::OnChanged);  // ends with its owner; Unsubscribe takes the same two
//     Changed(5);                                           // runs the handlers at once, in the order of subscribing
//     shop.Closed.SubscribeOnce(this, &Guide::GoOn);        // hears of the next time only
//
// A raise walks a snapshot: whoever is added or removed meanwhile changes only the next one. A handler whose owner has
// ended does not run. Raising allocates nothing. The event itself may be destroyed by one of its handlers.
#pragma once
#include "engine/base/life.h"

#include <algorithm>
#include <cstddef>
#include <cstring>
#include <memory>
#include <new>
#include <type_traits>
#include <utility>
#include <vector>

template <class... Arguments>
class Event {
public:
    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;

    /// A plain subscription made twice is called twice.
    template <class Owner, class Class>
    void Subscribe(Owner* owner, void (Class::*handler)(Arguments...)) {
        Add(HandlerOf(owner, handler));
    }
    /// A lambda that holds no more than two pointers. It can only be removed by the end of its owner or by Clear.
    template <class Owner, class Call>
        requires std::is_invocable_v<Call&, Arguments...>
    void Subscribe(Owner* owner, Call call) {
        static_assert(sizeof(Call) <= sizeof(Handler::Target) && std::is_trivially_copyable_v<Call>,
                      "a handler may capture two pointers at most, such as [this]");
        Handler handler{owner->SignOfLife(), nullptr, [](const Handler& self, Arguments... arguments) {
                            Call copy = *std::launder(reinterpret_cast<const Call*>(self.Target));
                            copy(arguments...);
                        }};
        new (handler.Target) Call(call);
        Add(std::move(handler));
    }
    /// The key is owner and function: an earlier subscription of the same key is taken out, the new one stands last.
    template <class Owner, class Class>
    void SubscribeKeyed(Owner* owner, void (Class::*handler)(Arguments...)) {
        Unsubscribe(owner, handler);
        Subscribe(owner, handler);
    }
    /// For one raise: it is taken out before that runs, so the handler may subscribe again.
    template <class Owner, class Class>
    void SubscribeOnce(Owner* owner, void (Class::*handler)(Arguments...)) {
        Unsubscribe(owner, handler);
        Handler once = HandlerOf(owner, handler);
        once.IsOnce = true;
        Add(std::move(once));
    }
    /// Takes out the latest subscription of these two. Harmless when there is none.
    template <class Owner, class Class>
    void Unsubscribe(Owner* owner, void (Class::*handler)(Arguments...)) {
        if (!_handlers) return;
        Handler wanted = HandlerOf(owner, handler);
        auto& handlers = Writable();
        auto found = std::find_if(handlers.rbegin(), handlers.rend(), [&](const Handler& one) {
            return one.Object == wanted.Object && !std::memcmp(one.Target, wanted.Target, sizeof one.Target);
        });
        if (found != handlers.rend()) handlers.erase(std::next(found).base());
    }
    void Clear() {
        if (_handlers) Writable().clear();
    }

    void operator()(Arguments... arguments) const {
        std::shared_ptr<const Handlers> snapshot = _handlers;
        if (snapshot && std::any_of(snapshot->begin(), snapshot->end(), &Event::HearsOnce))
            std::erase_if(Writable(), &Event::HearsOnce);
        Run(std::move(snapshot), arguments...);
    }
    /// For one-time callbacks: empties the list first, so that a handler may start the same request again.
    void RaiseOnce(Arguments... arguments) { Run(std::exchange(_handlers, nullptr), arguments...); }

    /// Whether anybody who still lives would hear a raise.
    bool HasHandlers() const {
        return _handlers && std::any_of(_handlers->begin(), _handlers->end(),
                                        [](const Handler& one) { return one.Owner.IsAlive(); });
    }

private:
    struct Handler {
        Life Owner;
        void* Object;
        void (*Run)(const Handler& self, Arguments... arguments);
        alignas(void*) std::byte Target[2 * sizeof(void*)] = {}; // the member function, or the lambda itself
        bool IsOnce = false;
    };
    using Handlers = std::vector<Handler>;

    static bool HearsOnce(const Handler& handler) { return handler.IsOnce; }

    // Takes the list by value: it must stay while it runs, though the event may be gone.
    // NOLINTNEXTLINE(performance-unnecessary-value-param)
    static void Run(std::shared_ptr<const Handlers> snapshot, Arguments... arguments) {
        if (!snapshot) return;
        for (const Handler& handler : *snapshot)
            if (handler.Owner.IsAlive()) handler.Run(handler, arguments...);
    }

    template <class Owner, class Class>
    static Handler HandlerOf(Owner* owner, void (Class::*function)(Arguments...)) {
        Handler handler{owner->SignOfLife(), static_cast<Class*>(owner),
                        [](const Handler& self, Arguments... arguments) {
                            void (Class::*member)(Arguments...);
                            std::memcpy(&member, self.Target, sizeof member);
                            (static_cast<Class*>(self.Object)->*member)(arguments...);
                        }};
        static_assert(sizeof function <= sizeof handler.Target);
        std::memcpy(handler.Target, &function, sizeof function);
        return handler;
    }

    void Add(Handler handler) {
        auto& handlers = Writable();
        std::erase_if(handlers, [](const Handler& one) { return !one.Owner.IsAlive(); });
        handlers.push_back(std::move(handler));
    }
    // A raise that is under way keeps the list as it was; whoever changes the event then works on a new one.
    Handlers& Writable() const {
        if (!_handlers)
            _handlers = std::make_shared<Handlers>();
        else if (_handlers.use_count() > 1)
            _handlers = std::make_shared<Handlers>(*_handlers);
        return *_handlers;
    }

    mutable std::shared_ptr<Handlers> _handlers; // a raise takes out those who hear of one only
};
