// How the container makes a service from its one constructor, without a list of what that constructor takes.
//
// Each argument is an object that turns into whatever the constructor asks for, and looks for it only then:
//
//     IShop& shop                      required
//     IShop* shop                      null when there is none
//     std::vector<IShop*> shops        all there are
//     const std::string& title         a value that was given along with the binding
//     MetaServices services            a plain record of references and the like, filled member by member
//
// Arguments are found, and made, from the first to the last. A record serves the few constructors that take more
// than 64.
#pragma once
#include "engine/inject/contracts.h"

#include <type_traits>
#include <utility>

/// Where the arguments of one constructor come from.
class Collaborators {
public:
    /// The contract is named by a pointer to it. Null only when it is not required.
    virtual void* One(const std::type_info& pointer, bool isRequired) = 0;
    virtual std::vector<void*> All(const std::type_info& pointer) = 0;

protected:
    ~Collaborators() = default;
};

/// All that the container needs to know of a class: ServiceClassOf<Shop>.
struct ServiceClass {
    const std::type_info* Type;
    void* (*Make)(Collaborators&);
    void (*Delete)(void*);
};

template <class T>
std::vector<T*> ListOf(const std::vector<void*>& objects) {
    std::vector<T*> list;
    list.reserve(objects.size());
    for (void* object : objects) list.push_back(static_cast<T*>(object));
    return list;
}

// ---- How it works. The less the compiler has to do for each service, the better: there are more than a thousand.

template <class T>
constexpr bool IsServiceList = false;
template <class T>
constexpr bool IsServiceList<std::vector<T*>> = true;

// A record with references among its members; unlike plain data it cannot be made without them.
template <class T>
concept ServiceRecord = requires { sizeof(T); } && std::is_aggregate_v<T> && !std::is_default_constructible_v<T>;

// `Sole` is the class whose only argument this is. It must not turn into that class, or the copy constructor would take
// it. Where several conversions fit, those marked && win.
template <class Sole = void>
class ServiceArgument {
public:
    explicit ServiceArgument(Collaborators& source) : _source(source) {}

    template <class T>
        requires(!std::is_same_v<std::remove_const_t<T>, Sole> && !IsServiceList<std::remove_const_t<T>> &&
                 !ServiceRecord<std::remove_const_t<T>>)
    operator T&() const& {
        return *static_cast<T*>(_source.One(typeid(T*), true));
    }
    template <class T>
    operator T*() const&& {
        return static_cast<T*>(_source.One(typeid(T*), false));
    }
    template <class T>
    operator std::vector<T*>() const&& {
        return ListOf<T>(_source.All(typeid(T*)));
    }
    template <ServiceRecord T>
        requires(!std::is_same_v<T, Sole>)
    operator T() const&& {
        return Fill<T>(std::make_index_sequence<MemberCount<T>()>());
    }

private:
    template <class T, size_t... I>
    static constexpr bool HasMembers(std::index_sequence<I...>) {
        return requires { T{((void)I, std::declval<ServiceArgument<>>())...}; };
    }
    // No member is smaller than a reference. Some are larger, such as a list.
    template <class T, size_t Count = sizeof(T) / sizeof(void*)>
    static constexpr size_t MemberCount() {
        static_assert(Count > 0,
                      "a record for the container holds references, pointers, lists of pointers, and records");
        if constexpr (HasMembers<T>(std::make_index_sequence<Count>()))
            return Count;
        else
            return MemberCount<T, Count - 1>();
    }
    template <class T, size_t... I>
    T Fill(std::index_sequence<I...>) const {
        return T{((void)I, ServiceArgument<>(_source))...};
    }

    Collaborators& _source;
};

/// Fills a record for what is made later and by others, such as a window. Every container answers to Collaborators.
template <ServiceRecord T>
T FillRecord(Collaborators& source) {
    return ServiceArgument<>(source);
}

template <class T, size_t... I>
constexpr bool IsServiceMadeFrom(std::index_sequence<I...>) {
    if constexpr (sizeof...(I) == 1)
        return requires { new T{std::declval<ServiceArgument<T>>()}; };
    else
        return requires { new T{((void)I, std::declval<ServiceArgument<>>())...}; };
}
template <class T, size_t Count = 0>
constexpr size_t ServiceArgumentCount() {
    static_assert(Count <= 64,
                  "a constructor for the container takes references, pointers, lists of pointers, and records");
    if constexpr (IsServiceMadeFrom<T>(std::make_index_sequence<Count>()))
        return Count;
    else
        return ServiceArgumentCount<T, Count + 1>();
}

template <class T, size_t... I>
void* MakeServiceFrom(Collaborators& source, std::index_sequence<I...>) {
    if constexpr (sizeof...(I) == 1)
        return new T{ServiceArgument<T>(source)};
    else
        return new T{((void)I, ServiceArgument<>(source))...}; // braces keep the order of the arguments
}
template <class T>
void* MakeService(Collaborators& source) {
    if constexpr (std::is_abstract_v<T>)
        return new T; // an error that lists the operations which the class still lacks
    else
        return MakeServiceFrom<T>(source, std::make_index_sequence<ServiceArgumentCount<T>()>());
}

template <class T>
constexpr ServiceClass ServiceClassOf = {&typeid(T), &MakeService<T>,
                                         [](void* object) { delete static_cast<T*>(object); }};
