// How configuration names a template.
#pragma once
#include "engine/base/describe.h"
#include "engine/scene/templates.h"

/// In a record it stands by its name, and an unknown one is an error. The template is read when it is first needed, or
/// when it is loaded as an asset: "templates/windows/pause".
struct TemplateReference {
    std::string Name;

    explicit operator bool() const { return !Name.empty(); }
    /// Null when it is broken.
    const SceneObject* Get() const { return Templates::Get(Name); }
};
template <>
struct CustomValue<TemplateReference> {
    static ValueType Make();
};
