// Skeletons as files: bones, the pictures that hang on them, skins and animations. They lie below skeletons/ in the
// data folder and are shared by everybody who plays them.
//
//     {
//         "Canvas": [290, 340],                                      // the layers of the pictures share one canvas
//         "Bones": [ { "Name": "Body" }, { "Name": "Head", "Parent": "Body", "Position": [0, 104] } ],
//         "Slots": [ { "Name": "Body", "Bone": "Body", "Show": "10-body" }, ... ],     // in the order of drawing
//         "Skins": { "anna": { "Folder": "people/visitors/anna/" }, ... },
//         "Animations": { "Idle": { "Length": 3, "Bones": { "Head": {
//             "Turn": [ { "At": 0, "To": -1 }, { "At": 1.5, "To": 1 }, { "At": 3, "To": -1 } ] } } } }
//     }
//
// All lengths are pixels of the pictures, y runs up; the skeleton's own origin is the middle of the canvas' lower edge.
#pragma once
#include "engine/base/describe.h"
#include "engine/base/fields.h"
#include "engine/device/picture.h"
#include "engine/motion/curve.h"

#include <memory>
#include <string>
#include <string_view>

struct BoneData {
    std::string Name;
    std::string Parent; // one that stands before it; none for the lowest
    Vector2 Position;   // seen from its parent
    float Rotation = 0;
    Vector2 Scale{1, 1};
    void Describe(auto& field) {
        field("Name", Name, Required);
        field("Parent", Parent);
        field("Position", Position);
        field("Rotation", Rotation);
        field("Scale", Scale);
    }

    int ParentIndex = -1;
};

struct SlotData {
    std::string Name;
    std::string Bone;
    std::string Show;             // name of the picture in the skin's folder; none hides the slot
    std::optional<Vector2> Pivot; // point of the picture, from its lower left corner, that lies on the bone; without
                                  // one the picture fills the canvas
    ::Color Color;
    void Describe(auto& field) {
        field("Name", Name, Required);
        field("Bone", Bone, Required);
        field("Show", Show);
        field("Pivot", Pivot);
        field("Color", Color);
    }

    int BoneIndex = 0;
    int PictureIndex = -1; // among the pictures of the skeleton; -1 hides the slot
};

struct SkinData {
    std::string Folder;                         // in front of the names of all pictures
    OrderedMap<std::string, Vector2> Positions; // of bones that stand elsewhere in this skin
    FIELDS(Folder, Positions)
};

/// Added to the place that the bone has by itself; scales are multiplied.
struct BoneMovement {
    CurveOf<Vector2> Move;
    Curve Turn;
    CurveOf<Vector2> Scale;
    FIELDS(Move, Turn, Scale)

    int BoneIndex = 0;
};

struct SlotChange {
    CurveOf<std::string> Show; // changes at once when its time comes
    CurveOf<Color> Colors;
    void Describe(auto& field) {
        field("Show", Show);
        field("Color", Colors);
    }

    int SlotIndex = 0;
    std::vector<int> PictureIndexes; // one for each key of Show
};

struct SkeletonAnimation {
    float Length = 0;
    OrderedMap<std::string, BoneMovement> Bones;
    OrderedMap<std::string, SlotChange> Slots;
    void Describe(auto& field) {
        field("Length", Length, Required);
        field("Bones", Bones);
        field("Slots", Slots);
    }
};

struct SkeletonData {
    std::string Name;
    Vector2 Canvas;
    float MixTime = 0.15f; // seconds in which one animation passes into the next
    std::vector<BoneData> Bones;
    std::vector<SlotData> Slots;
    OrderedMap<std::string, SkinData> Skins;
    OrderedMap<std::string, SkeletonAnimation> Animations;
    void Describe(auto& field) {
        field("Canvas", Canvas);
        field("MixTime", MixTime);
        field("Bones", Bones, Required);
        field("Slots", Slots, Required);
        field("Skins", Skins);
        field("Animations", Animations);
    }

    std::vector<std::string> Pictures; // the names of all that slots and animations show
};

using SkeletonDataRef = std::shared_ptr<const SkeletonData>;

class Skeletons {
public:
    /// The skeleton of that name, or none after one line in the log.
    static SkeletonDataRef Get(std::string_view name);
    /// Reads one from a text. Throws what is wrong with it, names that lead nowhere included.
    static SkeletonDataRef Read(std::string_view text, std::string_view name);
};

template <>
struct CustomValue<SkeletonDataRef> {
    static ValueType Make();
};
