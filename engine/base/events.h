// Events: "tell everybody who wants to know".
//
//     Event<int> Changed;                                   // a member of the one who tells
//     wallet.Changed.Subscribe(this, &Counter::OnChanged);  // ends with its owner; Unsubscribe takes the same two
//     Changed(5);                                           // runs the handlers at once, in the order of subscribing
//
// A raise walks a snapshot: whoever is added or removed meanwhile changes only the next one. A handler whose owner has
// ended does not run. Raising allocates nothing. The event itself may be destroyed by one of its handlers.
#pragma once
#include "engine/base/life.h"

#include <algorithm>
#include <cstddef>
#include <cstring>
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
    ~Event() { Release(_list); }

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
    /// Takes out the latest subscription of these two. Harmless when there is none.
    template <class Owner, class Class>
    void Unsubscribe(Owner* owner, void (Class::*handler)(Arguments...)) {
        if (!_list) return;
        Handler wanted = HandlerOf(owner, handler);
        auto& handlers = Writable();
        auto found = std::find_if(handlers.rbegin(), handlers.rend(), [&](const Handler& one) {
            return one.Object == wanted.Object && !std::memcmp(one.Target, wanted.Target, sizeof one.Target);
        });
        if (found != handlers.rend()) handlers.erase(std::next(found).base());
    }
    void Clear() {
        if (_list) Writable().clear();
    }

    void operator()(Arguments... arguments) const { Run(_list, arguments...); }
    /// For one-time callbacks: empties the list first, so that a handler may start the same request again.
    void RaiseOnce(Arguments... arguments) {
        Snapshot taken(_list);
        Release(std::exchange(_list, nullptr));
        Run(taken.Held, arguments...);
    }

    /// Whether anybody who still lives would hear a raise.
    bool HasHandlers() const {
        return _list && std::any_of(_list->Handlers.begin(), _list->Handlers.end(),
                                    [](const Handler& one) { return one.Owner.IsAlive(); });
    }

private:
    struct Handler {
        Life Owner;
        void* Object;
        void (*Run)(const Handler& self, Arguments... arguments);
        alignas(void*) std::byte Target[2 * sizeof(void*)] = {}; // the member function, or the lambda itself
    };
    struct List {
        uint32_t Users = 1;
        std::vector<Handler> Handlers;
    };
    struct Snapshot {
        explicit Snapshot(List* list) : Held(list) {
            if (Held) Held->Users++;
        }
        ~Snapshot() { Release(Held); }
        Snapshot(const Snapshot&) = delete;
        Snapshot& operator=(const Snapshot&) = delete;
        List* Held;
    };

    static void Release(List* list) {
        if (list && --list->Users == 0) delete list;
    }
    static void Run(List* list, Arguments... arguments) {
        if (!list) return;
        Snapshot snapshot(list);
        for (const Handler& handler : snapshot.Held->Handlers)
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
    std::vector<Handler>& Writable() {
        if (!_list) {
            _list = new List;
        } else if (_list->Users > 1) {
            auto* copy = new List{1, _list->Handlers};
            _list->Users--;
            _list = copy;
        }
        return _list->Handlers;
    }

    List* _list = nullptr;
};
