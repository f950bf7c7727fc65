// One screen of a lesson: what the mascot says, what the finger points at, and where the player may tap. It is put
// together in one sentence:
//
//     TutorialDataModel(Name::Combo).Say(2).TapOn(pan, {.Size = 2.4f}).Point(order, {.Size = 4.4f, .CounterText = "1"})
//
// Without anything to tap on, a tap anywhere goes on. What stands in the kitchen is measured in the units of its world,
// what lies on a window in those of the canvas.
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/life.h"
#include "game/names/direction_type.h"
#include "game/names/tutorial_name_type.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

class SceneObject;

ENUM(MittenAnimationType, None = 0, ClickAnimation = 1, DoubleClickAnimation = 2)
ENUM(CounterTextPos, LeftUp = 0, LeftBot = 1, RightUp = 2, RightBot = 3)

enum class MascotFace { Glad, Sly, Thinking, Surprised };

struct PhraseCustomDataModel {
    TutorialNameType Type{}; // whose texts: "Tutorial/tutorial.101.2.text"
    int Index = 0;
    ::DirectionType DirectionType = ::DirectionType::Center;
    std::optional<Vector2> Position{}; // from the middle of the screen, in the place of the direction's own
    std::string CustomText{};          // in the place of the lesson's own
    MascotFace Face{};
};

struct HighlightedObjectDataModel {
    Vector2 Offset{};               // from the middle of the object
    float Size = 0;                 // of the light around it; else the longer side of the object
    std::optional<Vector2> Scale{}; // of that size; else it has the shape of the object
    bool HideRing = false;
    MittenAnimationType MittenAnimationType{};
    Vector2 MittenOffset{};
    bool FlipMitten = false;
    std::string CounterText{};
    ::CounterTextPos CounterTextPos = ::CounterTextPos::LeftBot;

    // Filled by the screen.

    Ref<SceneObject> HighlightedObjectTransform{};
    bool IsObjectsClickable = false;
    bool DoubleClick = false;
};

class TutorialDataModel {
public:
    TutorialDataModel() = default;
    explicit TutorialDataModel(TutorialNameType lesson) : _lesson(lesson) {}

    /// The mascot says something, from one of nine places.
    TutorialDataModel& Say(int phrase, DirectionType direction = DirectionType::Center, MascotFace face = {}) {
        return Say({.Type = _lesson, .Index = phrase, .DirectionType = direction, .Face = face});
    }
    TutorialDataModel& Say(PhraseCustomDataModel phrase) {
        Phrase = std::move(phrase);
        return *this;
    }
    /// Something is shown. Nothing for null.
    TutorialDataModel& Point(SceneObject* object, HighlightedObjectDataModel look = {}) {
        return Add(object, std::move(look));
    }
    /// The player shall tap on it, and nowhere else.
    TutorialDataModel& TapOn(SceneObject* object, HighlightedObjectDataModel look = {}) {
        look.IsObjectsClickable = true;
        if (look.MittenAnimationType == MittenAnimationType::None)
            look.MittenAnimationType = MittenAnimationType::ClickAnimation;
        return Add(object, std::move(look));
    }
    TutorialDataModel& DoubleTapOn(SceneObject* object, HighlightedObjectDataModel look = {}) {
        look.DoubleClick = true;
        look.MittenAnimationType = MittenAnimationType::DoubleClickAnimation;
        return TapOn(object, std::move(look));
    }
    /// What lies behind stays bright.
    TutorialDataModel& Bright() {
        DisableFade = true;
        return *this;
    }
    /// A tap elsewhere ends it, too.
    TutorialDataModel& OrElsewhere() {
        EndsElsewhere = true;
        return *this;
    }

    std::optional<PhraseCustomDataModel> Phrase;
    std::vector<HighlightedObjectDataModel> HighlightedObjectData; // the first one lies lowest
    bool DisableFade = false;
    bool EndsElsewhere = false;
    std::function<void()> NextAction;      // he has done what he should; once
    std::function<void()> MissClickAction; // he has tapped elsewhere

private:
    TutorialDataModel& Add(SceneObject* object, HighlightedObjectDataModel look);

    TutorialNameType _lesson{};
};
