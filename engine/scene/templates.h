// Templates: the views of the game as data. A template is a JSON file below templates/ in the data folder, known by its
// path without the ending ("windows/pause").
//
//     {
//         "Name": "PauseButton",
//         "UiRect": { "Anchor": "TopRight", "Position": [-70, -70], "Size": [96, 96] },    // components by class
//         "Image": { "Picture": "ui/frames/round-orange" },
//         "Spring": { "Icon": "Icon" },                             // refers to the nearest object of that name
//         "Children": [ { "Name": "Icon", "Image": { "Picture": "ui/icons/pause" } } ]
//     }
//
// Each object may have: Name, Active, Position, Rotation, Scale, Children, and any component with its fields. A second
// component of one class is written "Image#2". An object can begin as a copy of another template and change it:
//
//     { "Use": "parts/button-green", "Name": "Play",
//       "Set": { "Label": { "Label": { "Key": "wnd.play" } }, "Icon": { "Active": true } } }
//
// A misspelt or missing field, an unknown picture, a reference that leads nowhere: each is an error that names file,
// line and field. The template then counts as missing, and the game goes on without it.
#pragma once
#include "engine/scene/scene_object.h"

#include <string>
#include <string_view>
#include <vector>

class Templates {
public:
    /// The template's own object, which stands in no scene; null, and one line in the log, when there is none.
    static const SceneObject* Get(std::string_view name);
    static bool Exists(std::string_view name);
    /// Names of all templates, or of those in a folder ("windows/").
    static std::vector<std::string> Names(std::string_view folder = {});

    /// A new copy in the scene, below `parent` or at the top; null when there is no such template.
    static SceneObject* Make(std::string_view name, Scene& scene, SceneObject* parent = nullptr);
    /// The same, and its component of the wanted kind. A template without it is another line in the log.
    template <class T>
    static T* Make(std::string_view name, Scene& scene, SceneObject* parent = nullptr) {
        SceneObject* made = Make(name, scene, parent);
        if (!made) return nullptr;
        T* found = made->FindBelow<T>(true);
        if (!found) LogWithout(name, typeid(T));
        return found;
    }

    /// Reads one from a text, for tools and tests. Throws what is wrong with it.
    static std::unique_ptr<SceneObject> Read(std::string_view text, std::string_view name);
    /// Forgets what has been read, and with it the pictures that nobody else shows. Between two scenes.
    static void Clear();
    /// The same for those whose names begin so, and whose pictures are only needed for a while.
    static void Forget(std::string_view beginning);

private:
    static void LogWithout(std::string_view name, const std::type_info& wanted);
};
