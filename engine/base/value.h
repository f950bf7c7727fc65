// One value of any type, handed on by code that does not look at it: what windows and scenarios tell each other.
//
//     AddWindow(WindowType::BuyBoosterWindow, CustomObject(BuyBoosterWindowModel{...}));
//     if (BuyBoosterWindowModel model; payload.TryGetValue(model)) ...
//     _group = payload.GetValue<ICustomizeGroup*>();           // null when it holds no such object
//
// Numbers, texts and records are held by value. An object of the scene is given as a pointer; once it is gone, the
// payload reads as empty. What others keep too is given as a std::shared_ptr.
#pragma once
#include "engine/base/life.h"
#include "engine/base/text.h"

#include <concepts>
#include <cstddef>
#include <cstring>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <variant>

class CustomObject {
public:
    /// No value.
    static const CustomObject Empty;

    CustomObject() = default;
    template <class T>
        requires(!std::is_same_v<T, CustomObject>)
    explicit CustomObject(T value);
    explicit CustomObject(const char* text) : CustomObject(std::string(text)) {}
    explicit CustomObject(std::string_view text) : CustomObject(std::string(text)) {}
    /// The object must derive from Living.
    template <class T>
    explicit CustomObject(T* object);
    template <class T>
    explicit CustomObject(const Ref<T>& object) : CustomObject(object.Get()) {}
    template <class T>
    explicit CustomObject(const std::shared_ptr<T>& object);

    /// Whether the value is a T. An enumeration is neither a number nor another enumeration. Asked for a `T*` or a
    /// std::shared_ptr<T>, an object also answers as each of its bases and interfaces.
    template <class T>
    bool HasValue() const {
        T value{};
        return TryGetValue(value);
    }
    /// The value, or the default of T when it is no T.
    template <class T>
    T GetValue() const {
        T value{};
        TryGetValue(value);
        return value;
    }
    /// Both at once.
    template <class T>
    bool TryGetValue(T& value) const;

    /// Equal by value. What cannot be compared is equal only to itself.
    bool operator==(const CustomObject& other) const;
    /// "Type:WindowType, value:GemsShop"; "Empty" without a value.
    std::string ToString() const;

private:
    struct Small { // held without allocating
        alignas(void*) std::byte Bytes[sizeof(void*)] = {};
    };
    struct SceneObject {
        Life Life;
        void* Object;
    };
    /// What only code that knows the type can do.
    struct Abilities {
        bool (*AreEqual)(const void* a, const void* b) = nullptr;
        std::string (*ToText)(const void* value) = nullptr;
    };
    template <class T>
    static constexpr Abilities AbilitiesOf();

    template <class T>
    static void* WholeOf(T* object);
    void HoldSceneObject(void* object, const std::type_info& type);
    /// Null when there is no value, or none any more.
    const void* Data() const;
    /// The object's part that is the class `wanted`, or null.
    void* FindObject(const std::type_info& wanted, bool canChange) const;

    std::variant<std::monostate, Small, std::shared_ptr<void>, SceneObject> _value;
    const std::type_info* _type = nullptr;
    Abilities _abilities;
    bool _isReadOnly = false;
};

// ---- How it works

template <class T>
constexpr bool IsSharedPointer = false;
template <class T>
constexpr bool IsSharedPointer<std::shared_ptr<T>> = true;

template <class T>
constexpr CustomObject::Abilities CustomObject::AbilitiesOf() {
    Abilities abilities;
    if constexpr (std::equality_comparable<T>)
        abilities.AreEqual = [](const void* a, const void* b) {
            return *static_cast<const T*>(a) == *static_cast<const T*>(b);
        };
    if constexpr (std::is_constructible_v<FormatArgument, const T&>)
        abilities.ToText = [](const void* value) { return Format("{0}", *static_cast<const T*>(value)); };
    return abilities;
}

template <class T>
void* CustomObject::WholeOf(T* object) {
    if constexpr (std::is_polymorphic_v<T>)
        return const_cast<void*>(dynamic_cast<const void*>(object));
    else
        return const_cast<std::remove_const_t<T>*>(object);
}

template <class T>
    requires(!std::is_same_v<T, CustomObject>)
CustomObject::CustomObject(T value) : _type(&typeid(T)), _abilities(AbilitiesOf<T>()) {
    static_assert(!std::is_base_of_v<Living, T>, "give a pointer: a copy of the object would live a life of its own");
    // What cannot be compared is shared, so that copies are known by their place.
    if constexpr (std::is_trivially_copyable_v<T> && std::equality_comparable<T> && sizeof(T) <= sizeof(Small) &&
                  alignof(T) <= alignof(Small)) {
        Small small;
        std::memcpy(small.Bytes, &value, sizeof value);
        _value = small;
    } else {
        _value = std::make_shared<T>(std::move(value));
    }
}

template <class T>
CustomObject::CustomObject(T* object) : _isReadOnly(std::is_const_v<T>) {
    if (object) HoldSceneObject(WholeOf(object), typeid(*object));
}

template <class T>
CustomObject::CustomObject(const std::shared_ptr<T>& object) : _isReadOnly(std::is_const_v<T>) {
    if (!object) return;
    const T& whole = *object;
    _type = &typeid(whole);
    _value = std::shared_ptr<void>(object, WholeOf(object.get()));
}

template <class T>
bool CustomObject::TryGetValue(T& value) const {
    if constexpr (std::is_pointer_v<T>) {
        using Class = std::remove_pointer_t<T>;
        value = static_cast<T>(FindObject(typeid(Class), !std::is_const_v<Class>));
        return value != nullptr;
    } else if constexpr (IsSharedPointer<T>) {
        using Class = typename T::element_type;
        auto* owner = std::get_if<std::shared_ptr<void>>(&_value);
        auto* object = owner ? GetValue<Class*>() : nullptr;
        value = object ? T(*owner, object) : T();
        return object != nullptr;
    } else {
        static_assert(!std::is_base_of_v<Living, T>, "ask for a pointer to the object");
        const void* data = _type && *_type == typeid(T) ? Data() : nullptr;
        value = data ? *static_cast<const T*>(data) : T{};
        return data != nullptr;
    }
}
