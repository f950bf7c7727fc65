#include "engine/base/value.h"

#include "engine/base/type_names.h"

#include <cxxabi.h>
#include <stdexcept>

const CustomObject CustomObject::Empty;

namespace {

/// The part of an object that is the class `wanted`; null when that is no public base of its class.
void* FindPart(void* object, const std::type_info& type, const std::type_info& wanted) {
    auto* wantedClass = dynamic_cast<const abi::__class_type_info*>(&wanted);
    return wantedClass && type.__do_upcast(wantedClass, &object) ? object : nullptr;
}

} // namespace

void CustomObject::HoldSceneObject(void* object, const std::type_info& type) {
    auto* living = static_cast<Living*>(FindPart(object, type, typeid(Living)));
    if (!living) throw std::logic_error(TypeName(type) + " must derive from Living, or be given as a shared pointer");
    _type = &type;
    _value = SceneObject{living->SignOfLife(), object};
}

const void* CustomObject::Data() const {
    if (auto* small = std::get_if<Small>(&_value)) return small->Bytes;
    if (auto* shared = std::get_if<std::shared_ptr<void>>(&_value)) return shared->get();
    if (auto* guest = std::get_if<SceneObject>(&_value)) return guest->Life.IsAlive() ? guest->Object : nullptr;
    return nullptr;
}

void* CustomObject::FindObject(const std::type_info& wanted, bool canChange) const {
    const void* data = Data();
    if (!data || (canChange && _isReadOnly)) return nullptr;
    return FindPart(const_cast<void*>(data), *_type, wanted);
}

bool CustomObject::operator==(const CustomObject& other) const {
    const void *data = Data(), *otherData = other.Data();
    if (data == otherData) return true;
    if (!data || !otherData || *_type != *other._type) return false;
    return _abilities.AreEqual && other._abilities.AreEqual && _abilities.AreEqual(data, otherData);
}

std::string CustomObject::ToString() const {
    const void* data = Data();
    if (!data) return "Empty";
    std::string type = TypeName(*_type);
    return Format("Type:{0}, value:{1}", type, _abilities.ToText ? _abilities.ToText(data) : type);
}
