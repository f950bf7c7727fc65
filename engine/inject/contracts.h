// Contracts are the types under which services are asked for, mostly interfaces.
//
// A contract is known by the name of its type, so naming one takes no more than a forward declaration. Which contracts
// an object fulfils, and where in the object each of them lies, is read from the type information of its class.
#pragma once
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

struct Contract {
    /// Of the type that this is a pointer to.
    explicit Contract(const std::type_info& pointer);
    /// Of the class itself.
    static Contract OfClass(const std::type_info& type) { return Contract(std::string_view(type.name())); }

    bool operator==(const Contract& other) const { return Name == other.Name; }
    std::string ReadableName() const;

    std::string_view Name;
    bool IsConst = false; // whoever asks for this may not change the object, whoever gives it does not allow that

private:
    explicit Contract(std::string_view name) : Name(name) {}
};

/// T may be a class that is only declared.
template <class T>
Contract ContractOf() {
    return Contract(typeid(T*));
}

/// The contracts of all public bases of a class.
std::vector<Contract> BasesOf(const std::type_info& type);

/// An object of any class, together with that class.
struct AnyObject {
    void* Address = nullptr;
    const std::type_info* Class = nullptr;

    explicit operator bool() const { return Address; }
    /// The part of the object that is this contract, to be cast to exactly that type. Null when there is none.
    void* Part(const Contract& contract) const;
    template <class T>
    T* Part() const {
        return static_cast<T*>(Part(ContractOf<T>()));
    }
};

/// Looks through a pointer to a base at the whole object.
template <class T>
AnyObject WholeObject(T* object) {
    if (!object) return {};
    if constexpr (std::is_polymorphic_v<T>) {
        return {const_cast<void*>(dynamic_cast<const void*>(object)), &typeid(*object)};
    } else {
        return {const_cast<std::remove_const_t<T>*>(object), &typeid(T)};
    }
}
