// Lets Ref<T> fields of components stand in templates: as the name of an object, or of the object that has the
// component meant. Where it has several that fit, the class is named, too: "Icon#BounceUIAnimationController".
#pragma once
#include "engine/base/describe.h"
#include "engine/scene/scene_object.h"

template <class T>
struct CustomValue<Ref<T>> {
    static ValueType Make() {
        ValueType type{ValueKind::Reference, &typeid(T), sizeof(Ref<T>)};
        type.Refer = [](void* value, void* object, int component) {
            auto& reference = *static_cast<Ref<T>*>(value);
            auto* meant = static_cast<SceneObject*>(object);
            if (!meant)
                reference = nullptr;
            else if constexpr (std::is_same_v<T, SceneObject>)
                reference = meant;
            else if (component >= 0)
                reference = dynamic_cast<T*>(meant->Components().at(static_cast<size_t>(component)).get());
            else
                reference = meant->Find<T>();
            return !meant || reference;
        };
        type.Referred = [](const void* value, int& component) -> void* {
            T* meant = static_cast<const Ref<T>*>(value)->Get();
            component = -1;
            if constexpr (std::is_same_v<T, SceneObject>) {
                return meant;
            } else {
                auto* found = dynamic_cast<Component*>(meant);
                if (!found) return nullptr;
                component = found->Object().NumberOf(*found);
                return &found->Object();
            }
        };
        return type;
    }
};
