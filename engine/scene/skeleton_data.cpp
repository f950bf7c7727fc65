/*
 * Reads skeletons from JSON and hands them out by name as shared data that nobody changes any
 * more. Read parses the text and lets Connections turn names into indexes; whatever refers to
 * nothing ends in a JsonError, which Get logs and answers with null. Users of the same name share
 * one copy through `known`, which holds it only weakly, so the data goes when its last user does.
 */
#include "engine/scene/skeleton_data.h"

#include "engine/base/log.h"
#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/device/data_folder.h"

#include <filesystem>
#include <map>

DESCRIBED(SkeletonData)

namespace {

// Finds by their names what the parts of a skeleton refer to, once, so that whoever plays it need not search.
class Connections {
public:
    explicit Connections(SkeletonData& data) : _data(data) {}

    // May run only once for each skeleton, because it appends to PictureIndexes, and must run
    // before anything plays, because playing uses the indexes unchecked.
    void Make() {
        if (_data.Bones.empty()) Fail("a skeleton needs bones");
        for (size_t i = 0; i < _data.Bones.size(); i++) {
            BoneData& bone = _data.Bones[i];
            if (bone.Parent.empty()) continue;
            bone.ParentIndex = IndexOf(_data.Bones, bone.Parent);
            // Bone 2 may hang on bone 0 or 1, but not on itself or a later one. This rules out
            // circles and lets Skeleton::PlaceBones work from front to back.
            if (bone.ParentIndex < 0 || bone.ParentIndex >= static_cast<int>(i))
                Fail("bone \"" + bone.Name + "\" needs its parent \"" + bone.Parent + "\" to stand before it");
        }
        for (SlotData& slot : _data.Slots) {
            slot.BoneIndex = Find(_data.Bones, slot.Bone, "slot \"" + slot.Name + "\" hangs on no bone");
            slot.PictureIndex = PictureIndex(slot.Show);
            if (!slot.Pivot && _data.Canvas == Vector2())
                Fail("slot \"" + slot.Name + "\" needs a pivot, since there is no canvas");
        }
        // Only a check: the index is not kept, since SetSkin looks positions up by bone name.
        for (const auto& [name, skin] : _data.Skins)
            for (const auto& [bone, position] : skin.Positions)
                Find(_data.Bones, bone, "skin \"" + name + "\" places no bone");
        for (auto& [name, animation] : _data.Animations) {
            for (auto& [bone, movement] : animation.Bones)
                movement.BoneIndex = Find(_data.Bones, bone, "animation \"" + name + "\" moves no bone");
            for (auto& [slot, change] : animation.Slots) {
                change.SlotIndex = Find(_data.Slots, slot, "animation \"" + name + "\" changes no slot");
                // Keeps PictureIndexes in step with Show, entry for entry; Skeleton::Apply reads
                // both with the same index.
                for (const auto& key : change.Show) change.PictureIndexes.push_back(PictureIndex(key.To));
            }
        }
    }

private:
    template <class Part>
    static int IndexOf(const std::vector<Part>& parts, std::string_view name) {
        for (size_t i = 0; i < parts.size(); i++)
            if (parts[i].Name == name) return static_cast<int>(i);
        return -1;
    }
    template <class Part>
    int Find(const std::vector<Part>& parts, const std::string& name, const std::string& complaint) const {
        int index = IndexOf(parts, name);
        if (index < 0) Fail(complaint + " \"" + name + "\"");
        return index;
    }
    // An empty name means no picture and gives -1. A name not yet listed is added at the end, so
    // with two pictures known a third one gets index 2, and Pictures ends up holding all that
    // slots and animations show.
    int PictureIndex(const std::string& name) {
        if (name.empty()) return -1;
        auto found = std::find(_data.Pictures.begin(), _data.Pictures.end(), name);
        if (found == _data.Pictures.end()) found = _data.Pictures.insert(found, name);
        return static_cast<int>(found - _data.Pictures.begin());
    }
    [[noreturn]] void Fail(const std::string& reason) const { throw JsonError(_data.Name + ": " + reason); }

    SkeletonData& _data;
};

std::map<std::string, std::weak_ptr<const SkeletonData>, std::less<>> known;

} // namespace

SkeletonDataRef Skeletons::Read(std::string_view text, std::string_view name) {
    std::shared_ptr<SkeletonData> data = JsonReader(JsonDialect::Authored).Read<SkeletonData>(text, name);
    if (!data) throw JsonError(std::string(name) + ": the skeleton is empty");
    data->Name = name;
    Connections(*data).Make();
    return data;
}

// A name is only ever looked up among the files that are there.
static std::vector<std::filesystem::path> SkeletonFiles() {
    std::vector<std::filesystem::path> files;
    // With an error code, a data folder that has no skeletons gives an empty range instead of an
    // exception.
    std::error_code missing;
    for (const std::string& folder : DataFolders())
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder + "/skeletons", missing))
            files.push_back(entry.path());
    return files;
}

SkeletonDataRef Skeletons::Get(std::string_view name) {
    // An entry whose data has gone stays in the map; lock then gives null, and the file is read
    // again.
    auto found = known.find(name);
    if (found != known.end())
        if (SkeletonDataRef data = found->second.lock()) return data;
    for (const std::filesystem::path& path : SkeletonFiles()) {
        // The name may lead through subfolders, as in "town/anna". Beginning the comparison at
        // "/skeletons/" keeps "anna" from matching "hanna.json". The first match in the order of
        // the data folders wins.
        if (!path.generic_string().ends_with(fmt::format("/skeletons/{}.json", name))) continue;
        try {
            SkeletonDataRef data = Read(ReadFile(path.string()), std::string(name) + ".json");
            known[std::string(name)] = data;
            return data;
        } catch (const std::exception& error) {
            // A broken file ends the search, even if a later folder has one of the same name.
            // Failures are not remembered, so the next Get tries again.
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
        // An empty name is a valid way to say no skeleton; a name that cannot be loaded leaves
        // null behind and reports failure.
        return data || name.empty();
    };
    type.ToName = [](const void* value) {
        const auto& data = *static_cast<const SkeletonDataRef*>(value);
        return data ? data->Name : std::string();
    };
    return type;
}
