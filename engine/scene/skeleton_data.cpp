#include "engine/scene/skeleton_data.h"

#include "engine/base/log.h"
#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/device/data_folder.h"

#include <filesystem>
#include <map>

DESCRIBED(SkeletonData)

namespace {

template <class Part>
int IndexOf(const std::vector<Part>& parts, std::string_view name) {
    for (size_t i = 0; i < parts.size(); i++)
        if (parts[i].Name == name) return static_cast<int>(i);
    return -1;
}

std::map<std::string, std::weak_ptr<const SkeletonData>, std::less<>> known;

} // namespace

int SkeletonData::BoneIndex(std::string_view name) const { return IndexOf(Bones, name); }
int SkeletonData::SlotIndex(std::string_view name) const { return IndexOf(Slots, name); }

void SkeletonData::Check() const {
    auto fail = [this](const std::string& reason) { throw JsonError(Name + ": " + reason); };
    for (size_t i = 0; i < Bones.size(); i++) {
        int parent = Bones[i].Parent.empty() ? -1 : BoneIndex(Bones[i].Parent);
        if (!Bones[i].Parent.empty() && (parent < 0 || parent >= static_cast<int>(i)))
            fail("bone \"" + Bones[i].Name + "\" needs its parent \"" + Bones[i].Parent + "\" to stand before it");
    }
    for (const SlotData& slot : Slots) {
        if (BoneIndex(slot.Bone) < 0) fail("slot \"" + slot.Name + "\" hangs on no bone \"" + slot.Bone + "\"");
        if (!slot.Pivot && Canvas == Vector2())
            fail("slot \"" + slot.Name + "\" needs a pivot, since there is no canvas");
    }
    for (const auto& [name, skin] : Skins)
        for (const auto& [bone, position] : skin.Positions)
            if (BoneIndex(bone) < 0) fail("skin \"" + name + "\" places no bone \"" + bone + "\"");
    for (const auto& [name, animation] : Animations) {
        for (const auto& [bone, movement] : animation.Bones)
            if (BoneIndex(bone) < 0) fail("animation \"" + name + "\" moves no bone \"" + bone + "\"");
        for (const auto& [slot, change] : animation.Slots)
            if (SlotIndex(slot) < 0) fail("animation \"" + name + "\" changes no slot \"" + slot + "\"");
    }
}

SkeletonDataRef Skeletons::Read(std::string_view text, std::string_view name) {
    std::shared_ptr<SkeletonData> data = JsonReader(JsonDialect::Authored).Read<SkeletonData>(text, name);
    if (!data) throw JsonError(std::string(name) + ": the skeleton is empty");
    data->Name = name;
    data->Check();
    return data;
}

SkeletonDataRef Skeletons::Get(std::string_view name) {
    auto found = known.find(name);
    if (found != known.end())
        if (SkeletonDataRef data = found->second.lock()) return data;
    std::filesystem::path folder = DataFolder() + "/skeletons";
    std::error_code missing;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder, missing)) {
        std::filesystem::path file = entry.path().lexically_relative(folder);
        if (file.extension() != ".json" || file.replace_extension().generic_string() != name) continue;
        try {
            SkeletonDataRef data = Read(ReadFile(entry.path().string()), std::string(name) + ".json");
            known[std::string(name)] = data;
            return data;
        } catch (const std::exception& error) {
            Log::Error(error.what());
            return nullptr;
        }
    }
    Log::Error("there is no skeleton \"" + std::string(name) + "\"");
    return nullptr;
}

ValueType CustomValue<SkeletonDataRef>::Make() {
    ValueType type{ValueKind::Named, &typeid(SkeletonDataRef), sizeof(SkeletonDataRef)};
    type.FromName = [](void* value, std::string_view name) {
        auto& data = *static_cast<SkeletonDataRef*>(value);
        data = name.empty() ? nullptr : Skeletons::Get(name);
        return data || name.empty();
    };
    type.ToName = [](const void* value) {
        const auto& data = *static_cast<const SkeletonDataRef*>(value);
        return data ? data->Name : std::string();
    };
    return type;
}
