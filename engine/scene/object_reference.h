// Lets Ref<T> fields of components stand in templates: as the name of an object, or of the object that has the
// component meant.
#pragma once
#include "engine/base/describe.h"
#include "engine/scene/scene_object.h"

template <class T>
struct CustomValue<Ref<T>> {
    static ValueType Make() {
        ValueType type{ValueKind::Reference, &typeid(T), sizeof(Ref<T>)};
        type.Refer = [](void* value, void* object) {
            auto& reference = *static_cast<Ref<T>*>(value);
            auto* meant = static_cast<SceneObject*>(object);
            if (!meant)
                reference = nullptr;
            else if constexpr (std::is_same_v<T, SceneObject>)
                reference = meant;
            else
                reference = meant->Find<T>();
            return !meant || reference;
        };
        type.Referred = [](const void* value) -> void* {
            T* meant = static_cast<const Ref<T>*>(value)->Get();
            if constexpr (std::is_same_v<T, SceneObject>)
                return meant;
            else if constexpr (std::is_base_of_v<Component, T>)
                return meant ? &meant->Object() : nullptr;
            else {
                auto* component = dynamic_cast<Component*>(meant);
                return component ? &component->Object() : nullptr;
            }
        };
        return type;
    }
};
