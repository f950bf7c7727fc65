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

void ActivatorDifficultyViewElement::Apply(const std::vector<Ref<SceneObject>>& look) {
    for (const auto& [difficulty, objects] : Looks())
        for (const auto& object : objects)
            if (object) object->SetActive(std::find(look.begin(), look.end(), object) != look.end());
}
