// Readable names of C++ types, for messages, tables and templates.
#pragma once
#include <string>
#include <typeinfo>

/// "OrderRule" for the class OrderRule.
std::string TypeName(const std::type_info& type);
/// The same from the compiler's own form of the name.
std::string TypeName(const char* mangled);
template <class T>
std::string TypeName() {
    return TypeName(typeid(T));
}
