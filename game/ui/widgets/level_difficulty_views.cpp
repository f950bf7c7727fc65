#include "game/ui/widgets/level_difficulty_views.h"

#include "engine/scene/component_class.h"

COMPONENT(LevelDifficultyViewSwitcher)
COMPONENT(ActivatorDifficultyViewElement)
COMPONENT(ImageColorDifficultyViewElement)
COMPONENT(ImageDifficultyViewElement)
COMPONENT(TextColorDifficultyViewElement)
COMPONENT(TextDifficultyViewElement)

void LevelDifficultyViewSwitcher::Init(LevelDifficulty difficulty) {
    std::vector<BaseLevelDifficultyViewElement*> elements;
    Object().FindAllBelow(elements, true);
    for (auto* element : elements) element->ApplyDifficulty(difficulty);
}

/// An empty list counts as none: then those of the first one are shown.
void ActivatorDifficultyViewElement::Apply(const std::vector<Ref<SceneObject>>& look) {
    const auto& shown = look.empty() ? Looks().begin()->second : look;
    for (const auto& [difficulty, objects] : Looks())
        for (const auto& object : objects)
            if (object) object->SetActive(std::find(shown.begin(), shown.end(), object) != shown.end());
}
