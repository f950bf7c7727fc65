// Reads the screen as a person does: what is seen, what stands on it, and whether a finger would reach it. The robot
// that plays the game finds everything so, by names, paths or texts.
//
//     if (auto play = ScreenReader::Find("PauseWindow/Play"); play && play->IsReachable)
//         TouchDevice::Mouse().PutDown(play->Area.Centre());
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/life.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

class SceneObject;

/// Whatever shows letters tells which.
class ShownText {
public:
    virtual std::string TextShown() const = 0;

protected:
    ~ShownText() = default;
};

struct SeenObject {
    Ref<SceneObject> Object;
    std::string Path; // names from the topmost object down, divided by "/"
    std::string Text; // its own, or those below it, divided by blanks
    Rect Area;        // in pixels of the screen, as far as it is seen
    bool IsReachable =
        false;             // a tap in the middle of the area reaches it, or a button that it belongs to, and is heard
    std::string CoveredBy; // path of what gets that tap instead
};

class ScreenReader {
public:
    /// By name, by path ("PauseWindow/Play": a Play somewhere below a PauseWindow) or by the text that it shows. Of
    /// several, the one that lies on top.
    static std::optional<SeenObject> Find(std::string_view nameOrText);
    /// Every object that shows something or can be touched, from the lowest to the topmost.
    static std::vector<SeenObject> All();
};
