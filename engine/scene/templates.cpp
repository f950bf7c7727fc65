#include "engine/scene/templates.h"

#include "engine/base/log.h"
#include "engine/base/type_names.h"
#include "engine/data/json.h"
#include "engine/device/data_folder.h"
#include "engine/device/picture.h"
#include "engine/scene/component_class.h"

#include <filesystem>
#include <map>
#include <set>

namespace {

constexpr const char* Folder = "/templates/";

// Names come from the files that are there, so a name is never a path to somewhere else.
const std::set<std::string, std::less<>>& KnownNames() {
    static std::set<std::string, std::less<>> names;
    static size_t foldersRead = 0;
    while (foldersRead < DataFolders().size()) {
        std::string folder = DataFolders()[foldersRead++] + Folder;
        std::error_code missing;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder, missing))
            if (entry.path().extension() == ".json")
                names.insert(entry.path().lexically_relative(folder).replace_extension().generic_string());
    }
    return names;
}

std::map<std::string, std::unique_ptr<SceneObject>, std::less<>> known;
std::vector<std::string> beingRead; // templates that use one another must not go round in a circle

// Builds the objects of one file first and fills their fields afterwards, when every reference finds its object.
class TemplateReader {
public:
    std::unique_ptr<SceneObject> Read(const JsonValue& json, std::string_view name) {
        _reader.OnReference(
            [this](const JsonValue& value, const ValueType& type, void* field) { SetReference(value, type, field); });
        _reader.Add<Sides>(&ReadSides);
        std::string ownName(name.substr(name.find_last_of('/') + 1));
        std::unique_ptr<SceneObject> top = Begin(json, ownName);
        Build(json, *top);
        for (const Filling& filling : _fillings) Fill(filling);
        std::vector<Component*> components;
        top->FindAllBelow(components, true);
        for (Component* component : components) component->OnFieldsRead();
        return top;
    }

private:
    struct Filling {
        JsonValue Json;
        Component* Into;
        bool IsNew;
    };

    // An object of its own, or a copy of the template that it uses.
    static std::unique_ptr<SceneObject> Begin(const JsonValue& json, std::string name) {
        if (!json.Is(JsonKind::Object)) json.Fail("an object of a template is written { ... }");
        if (JsonValue own = json.Find("Name")) name = own.AsText();
        std::unique_ptr<SceneObject> object;
        if (JsonValue use = json.Find("Use")) {
            const SceneObject* used = Templates::Get(use.AsText());
            if (!used) use.Fail("there is no sound template \"" + std::string(use.AsText()) + "\" to use");
            object = used->CopyLoose();
            object->SetName(std::move(name));
        } else {
            object = SceneObject::MakeLoose(std::move(name));
        }
        return object;
    }

    void Build(const JsonValue& json, SceneObject& object) {
        for (JsonValue member : json) {
            std::string_view name = member.Name();
            if (name == "Name" || name == "Use") continue;
            if (name == "Active")
                object.SetActive(member.AsBool());
            else if (name == "Position")
                object.SetLocalPosition(ReadAs<Vector3>(member));
            else if (name == "Rotation")
                object.SetLocalRotation(member.AsFloat());
            else if (name == "Scale")
                object.SetLocalScale(ReadScale(member));
            else if (name == "Children")
                AddChildren(member, object);
            else if (name == "Set")
                Change(member, object);
            else
                AddComponent(member, object);
        }
        if (JsonValue position = json.Find("Position"); position && object.GetPlaceRule())
            position.Fail("an object with a rectangle of its own has its position there");
    }

    void AddChildren(const JsonValue& json, SceneObject& object) {
        if (!json.Is(JsonKind::List)) json.Fail("children are written [ ... ]");
        for (JsonValue child : json) {
            SceneObject& made = object.Take(Begin(child, "Object"));
            Build(child, made);
        }
    }

    void Change(const JsonValue& json, SceneObject& object) {
        if (!json.Is(JsonKind::Object)) json.Fail("changes are written { \"name of the object\": { ... } }");
        for (JsonValue change : json) {
            SceneObject* changed = object.FindObject(change.Name());
            if (!changed) change.Fail("\"" + object.Name() + "\" has no object \"" + std::string(change.Name()) + "\"");
            if (JsonValue name = change.Find("Name")) changed->SetName(std::string(name.AsText()));
            if (JsonValue use = change.Find("Use")) use.Fail("a change cannot use another template");
            Build(change, *changed);
        }
    }

    void AddComponent(const JsonValue& json, SceneObject& object) {
        std::string_view name = json.Name();
        size_t mark = name.find('#');
        size_t wanted = 1;
        if (mark != name.npos) wanted = std::max(1, std::atoi(std::string(name.substr(mark + 1)).c_str()));
        const ComponentClass* type = ComponentClass::Find(name.substr(0, mark));
        if (!type) json.Fail("there is no component and no property \"" + std::string(name) + "\"");
        for (const auto& component : object.Components())
            if (&component->Class() == type && --wanted == 0) {
                _fillings.push_back({json, component.get(), false});
                return;
            }
        _fillings.push_back({json, &object.Add(type->Make()), true});
    }

    void Fill(const Filling& filling) {
        const RecordFields& fields = filling.Into->Class().Fields();
        void* record = ComponentClass::RecordOf(*filling.Into);
        if (!filling.Json.Is(JsonKind::Object)) filling.Json.Fail("the fields of a component are written { ... }");
        _current = filling.Into;
        for (JsonValue member : filling.Json) {
            const Field* field = fields.Find(member.Name());
            if (!field) member.Fail(fields.Name() + " has no field \"" + std::string(member.Name()) + "\"");
            _reader.ReadField(member, *field, record);
        }
        if (filling.IsNew)
            for (const Field& field : fields)
                if (field.Marks & Required && !filling.Json.Find(field.Name))
                    filling.Json.Fail(fields.Name() + " needs its field \"" + field.Name + "\"");
    }

    // The nearest object of that name: below the component's own object first, then around it.
    void SetReference(const JsonValue& json, const ValueType& type, void* field) const {
        if (json.IsNone()) {
            type.Refer(field, nullptr, -1);
            return;
        }
        std::string_view text = json.AsText(), path = text.substr(0, text.find('#'));
        SceneObject* meant = nullptr;
        for (SceneObject* object = &_current->Object(); object && !meant; object = object->Parent())
            meant = path == "." || object->Name() == path ? object : object->FindObject(path);
        if (!meant) json.Fail("there is no object \"" + std::string(path) + "\"");
        int component = path.size() < text.size() ? FindComponent(json, *meant, text.substr(path.size() + 1)) : -1;
        if (!type.Refer(field, meant, component))
            json.Fail("\"" + std::string(text) + "\" has no " + TypeName(*type.Type));
    }

    static int FindComponent(const JsonValue& json, const SceneObject& object, std::string_view name) {
        for (const auto& component : object.Components())
            if (component->Class().Name() == name) return object.NumberOf(*component);
        json.Fail("\"" + object.Name() + "\" has no " + std::string(name));
    }

    template <class T>
    T ReadAs(const JsonValue& json) const {
        T value{};
        _reader.ReadValue(json, TypeOf<T>(), &value);
        return value;
    }

    // One number for all four, or [left, top, right, bottom].
    static bool ReadSides(const JsonReader&, const JsonValue& json, Sides& sides) {
        if (json.Is(JsonKind::List)) {
            if (json.Count() != 4) json.Fail("four sides were expected: left, top, right, bottom");
            float* side = &sides.Left;
            for (JsonValue one : json) *side++ = one.AsFloat();
        } else {
            sides.Left = sides.Top = sides.Right = sides.Bottom = json.AsFloat();
        }
        return true;
    }

    Vector2 ReadScale(const JsonValue& json) const {
        if (json.Is(JsonKind::List)) return ReadAs<Vector2>(json);
        return {json.AsFloat(), json.AsFloat()};
    }

    JsonReader _reader{JsonDialect::Authored};
    std::vector<Filling> _fillings;
    Component* _current = nullptr;
};

} // namespace

bool Templates::Exists(std::string_view name) { return KnownNames().contains(name); }

std::vector<std::string> Templates::Names(std::string_view folder) {
    std::vector<std::string> names;
    for (const std::string& name : KnownNames())
        if (name.starts_with(folder)) names.push_back(name);
    return names;
}

std::unique_ptr<SceneObject> Templates::Read(std::string_view text, std::string_view name) {
    JsonDocument document(text, name);
    if (!document.Root()) throw JsonError(std::string(name) + ": the template is empty");
    return TemplateReader().Read(document.Root(), name);
}

const SceneObject* Templates::Get(std::string_view name) {
    if (auto found = known.find(name); found != known.end()) return found->second.get();
    if (!Exists(name)) {
        Log::Error("there is no template \"" + std::string(name) + "\"");
        return nullptr;
    }
    std::unique_ptr<SceneObject> read;
    if (std::find(beingRead.begin(), beingRead.end(), name) != beingRead.end()) {
        Log::Error("template \"" + std::string(name) + "\" uses itself");
        return nullptr;
    }
    beingRead.emplace_back(name);
    try {
        JsonDocument document = JsonDocument::OfFile(FindDataFile(DataFolder() + Folder + std::string(name) + ".json"));
        if (!document.Root()) throw JsonError(std::string(name) + ".json: the template is empty");
        read = TemplateReader().Read(document.Root(), name);
    } catch (const std::exception& error) {
        Log::Error(error.what());
    }
    beingRead.pop_back();
    // A broken one is remembered as missing, so that its error is written once.
    return (known[std::string(name)] = std::move(read)).get();
}

SceneObject* Templates::Make(std::string_view name, Scene& scene, SceneObject* parent) {
    const SceneObject* original = Get(name);
    return original ? &original->CopyTo(scene, parent) : nullptr;
}

void Templates::Clear() { known.clear(); }
void Templates::Forget(std::string_view beginning) {
    std::erase_if(known, [&](const auto& one) { return one.first.starts_with(beginning); });
}

void Templates::LogWithout(std::string_view name, const std::type_info& wanted) {
    Log::Error("template \"" + std::string(name) + "\" has no " + TypeName(wanted));
}
