#include "game/lessons/lesson_screen.h"

#include "engine/scene/scene_object.h"

TutorialDataModel& TutorialDataModel::Add(SceneObject* object, HighlightedObjectDataModel look) {
    if (!object) return *this;
    look.HighlightedObjectTransform = object;
    HighlightedObjectData.push_back(std::move(look));
    return *this;
}
