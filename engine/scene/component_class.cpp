/*
 * Registers component classes under their name and C++ type, and makes and copies components. Each
 * ComponentClass enters itself in both maps when constructed, and lookups read them. Copy builds
 * on Make, then assigns field by field.
 */
#include "engine/scene/component_class.h"

#include "engine/base/type_names.h"

#include <map>
#include <typeindex>
#include <unordered_map>

namespace {

struct Registry {
    std::map<std::string, const ComponentClass*, std::less<>> ByName;
    std::unordered_map<std::type_index, const ComponentClass*> ByType;
};
// Made on first use, since static ComponentClass objects in other source files may be constructed
// before the statics of this one.
Registry& Classes() {
    static Registry classes;
    return classes;
}

} // namespace

ComponentClass::ComponentClass(const std::type_info& type, const RecordFields& (*fields)(), Component* (*make)(),
                               unsigned hooks)
    : _name(TypeName(type)), _fields(fields), _make(make), _hooks(hooks) {
    Classes().ByName[_name] = this;
    Classes().ByType[type] = this;
}

std::unique_ptr<Component> ComponentClass::Make() const {
    std::unique_ptr<Component> component(_make());
    component->_class = this;
    return component;
}

std::unique_ptr<Component> ComponentClass::Copy(const Component& original) const {
    std::unique_ptr<Component> copy = Make();
    // Both addresses are those of the whole object, so the original must be of exactly this class
    // for the fields to line up.
    const void* from = dynamic_cast<const void*>(&original);
    void* to = RecordOf(*copy);
    // A field without Assign keeps what the constructor gave it.
    for (const Field& field : Fields())
        if (field.Type->Assign) field.Type->Assign(field.In(to), field.In(from));
    return copy;
}

const ComponentClass* ComponentClass::Find(std::string_view name) {
    auto found = Classes().ByName.find(name);
    return found == Classes().ByName.end() ? nullptr : found->second;
}

const ComponentClass* ComponentClass::Find(const std::type_info& type) {
    auto found = Classes().ByType.find(type);
    return found == Classes().ByType.end() ? nullptr : found->second;
}

std::vector<const ComponentClass*> ComponentClass::All() {
    std::vector<const ComponentClass*> all;
    for (const auto& [name, one] : Classes().ByName) all.push_back(one);
    return all;
}
