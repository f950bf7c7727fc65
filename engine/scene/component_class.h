// What the scene and the templates know about a class of components: its name, its fields, how to make one, and which
// hooks it has. Include this in the source file that says COMPONENT.
#pragma once
#include "engine/base/describe.h"
#include "engine/scene/component.h"
#include "engine/scene/object_reference.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

enum ComponentHooks : unsigned { HasStart = 1, HasFrame = 2, HasAnimate = 4, HasLateFrame = 8, HasPaused = 16 };

class ComponentClass {
public:
    ComponentClass(const std::type_info& type, const RecordFields& (*fields)(), Component* (*make)(), unsigned hooks);

    const std::string& Name() const { return _name; }
    const RecordFields& Fields() const { return _fields(); }
    bool Has(ComponentHooks hook) const { return _hooks & hook; }
    /// A new component that no object has yet.
    std::unique_ptr<Component> Make() const;
    /// Copies the described fields; references still mean the original's objects.
    std::unique_ptr<Component> Copy(const Component& original) const;
    /// Where the described fields begin.
    static void* RecordOf(Component& component) { return dynamic_cast<void*>(&component); }

    /// By the name of the C++ class; null for an unknown one.
    static const ComponentClass* Find(std::string_view name);
    static const ComponentClass* Find(const std::type_info& type);
    static std::vector<const ComponentClass*> All();

    template <class T>
    static unsigned HooksOf() {
        unsigned hooks = 0;
        if (!std::is_same_v<decltype(&T::OnStart), void (Component::*)()>) hooks |= HasStart;
        if (!std::is_same_v<decltype(&T::OnFrame), void (Component::*)()>) hooks |= HasFrame;
        if (!std::is_same_v<decltype(&T::OnAnimate), void (Component::*)()>) hooks |= HasAnimate;
        if (!std::is_same_v<decltype(&T::OnLateFrame), void (Component::*)()>) hooks |= HasLateFrame;
        if (!std::is_same_v<decltype(&T::OnPaused), void (Component::*)(bool, float)>) hooks |= HasPaused;
        return hooks;
    }

private:
    std::string _name;
    const RecordFields& (*_fields)();
    Component* (*_make)();
    unsigned _hooks;
};

#define COMPONENT_NAME2(number) componentClass##number
#define COMPONENT_NAME(number) COMPONENT_NAME2(number)
#define COMPONENT(Type)                                                                                                \
    DESCRIBED(Type)                                                                                                    \
    static const ComponentClass COMPONENT_NAME(__COUNTER__)(                                                           \
        typeid(Type), &FieldsOf<Type>, []() -> Component* { return new Type(); }, ComponentClass::HooksOf<Type>());
