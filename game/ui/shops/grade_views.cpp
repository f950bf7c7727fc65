#include "game/ui/shops/grade_views.h"

#include "engine/scene/component_class.h"

#include <algorithm>
#include <stdexcept>

DESCRIBED(DishwareGradeUpgrade)
COMPONENT(DishwareGradeUpgradeView)
COMPONENT(DishwareGradeLevelView)

void DishwareGradeUpgradeView::SetGradeUpgradeViews(const std::vector<DishwareUpgradeDataModel>& upgrades,
                                                    bool current) {
    for (const DishwareGradeUpgrade& view : _upgrades) {
        auto line = std::find_if(upgrades.rbegin(), upgrades.rend(), [&](const auto& upgrade) {
            return upgrade.UpgradeType == view.GradeUpgrade && upgrade.CurrentValue != upgrade.NextValue;
        });
        bool isThere = line != upgrades.rend();
        view.Object->SetActive(isThere);
        if (isThere && view.Text) view.Text->SetText(std::to_string(current ? line->CurrentValue : line->NextValue));
    }
}

void DishwareGradeLevelView::SetGradeUpgradeView(int maxLevel, int currentLevel) {
    if (currentLevel > maxLevel) throw std::invalid_argument("Данный уровень грейда больше максимального");
    auto showFirst = [](const std::vector<Ref<SceneObject>>& marks, int count) {
        int number = 0;
        for (const auto& mark : marks) mark->SetActive(number++ < count);
    };
    showFirst(_maxLevelMarks, maxLevel);
    showFirst(_currentLevelMarks, currentLevel);
}

void DishwareGradeLevelView::SetGradeUpgradeViewWithAnimation(int maxLevel, int currentLevel) {
    SetGradeUpgradeView(maxLevel, currentLevel);
    auto latest = static_cast<size_t>(std::min(currentLevel, static_cast<int>(_currentLevelMarks.size())));
    if (!_burst || latest == 0) return;
    _burst->Object().SetPosition(_currentLevelMarks[latest - 1]->Position());
    _burst->Restart();
}
