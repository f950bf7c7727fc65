#include "engine/inject/contracts.h"

#include "engine/base/type_names.h"

#include <cxxabi.h>

namespace {

// Calls `visit` with each public base, and with the place of that base inside an object of the class. Virtual bases lie
// elsewhere in each class that is made of them, so the object itself knows the place; without an object it is null.
template <class Visit>
bool AnyBase(const std::type_info& type, char* object, Visit visit) {
    if (auto* simple = dynamic_cast<const abi::__si_class_type_info*>(&type))
        return visit(*simple->__base_type, object);
    auto* complex = dynamic_cast<const abi::__vmi_class_type_info*>(&type);
    for (unsigned i = 0; complex && i < complex->__base_count; i++) {
        const abi::__base_class_type_info& base = complex->__base_info[i];
        if (!base.__is_public_p()) continue;
        char* place = object;
        if (object) {
            ptrdiff_t offset = base.__offset();
            if (base.__is_virtual_p()) {
                const char* table = *reinterpret_cast<char**>(object);
                offset = *reinterpret_cast<const ptrdiff_t*>(table + offset);
            }
            place += offset;
        }
        if (visit(*base.__base_type, place)) return true;
    }
    return false;
}

void AddBases(const std::type_info& type, std::vector<Contract>& bases) {
    AnyBase(type, nullptr, [&](const std::type_info& base, char*) {
        Contract contract = Contract::OfClass(base);
        if (std::find(bases.begin(), bases.end(), contract) == bases.end()) {
            bases.push_back(contract);
            AddBases(base, bases);
        }
        return false;
    });
}

char* FindPart(const std::type_info& type, char* object, std::string_view name) {
    if (name == type.name()) return object;
    char* found = nullptr;
    AnyBase(type, object, [&](const std::type_info& base, char* place) {
        found = FindPart(base, place, name);
        return found != nullptr;
    });
    return found;
}

} // namespace

// The compiler writes "P4Shop" for Shop*, and "PK4Shop" for const Shop*.
Contract::Contract(const std::type_info& pointer) : Name(pointer.name() + 1), IsConst(Name.front() == 'K') {
    if (IsConst) Name.remove_prefix(1);
}

std::string Contract::ReadableName() const { return TypeName(std::string(Name).c_str()); }

std::vector<Contract> BasesOf(const std::type_info& type) {
    std::vector<Contract> bases;
    AddBases(type, bases);
    return bases;
}

void* AnyObject::Part(const Contract& contract) const {
    return Address ? FindPart(*Class, static_cast<char*>(Address), contract.Name) : nullptr;
}
