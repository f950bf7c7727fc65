#include "engine/scene/template_reference.h"

#include "engine/device/assets.h"

#include <cstring>
#include <filesystem>

ValueType CustomValue<TemplateReference>::Make() {
    ValueType type{ValueKind::Named, &typeid(TemplateReference), sizeof(TemplateReference)};
    type.FromName = [](void* value, std::string_view name) {
        static_cast<TemplateReference*>(value)->Name = name;
        return name.empty() || Templates::Exists(name);
    };
    type.ToName = [](const void* value) { return static_cast<const TemplateReference*>(value)->Name; };
    return type;
}

static std::shared_ptr<const TemplateReference> ReadAsset(const std::string& path) {
    std::string name = std::filesystem::path(path).replace_extension().generic_string();
    TemplateReference reference{name.substr(name.rfind("/templates/") + std::strlen("/templates/"))};
    if (!reference.Get()) throw std::runtime_error(path + " cannot be used");
    return std::make_shared<TemplateReference>(std::move(reference));
}
static const AssetKind<TemplateReference> templateFiles("templates", ".json", &ReadAsset);
