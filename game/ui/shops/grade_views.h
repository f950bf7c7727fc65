// How good an appliance is, and how much better it can become: for the cards on which upgrades are sold.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/scene/particles.h"
#include "engine/ui/label.h"
#include "game/level/upgrades/upgrade_dishware_shop.h"

struct DishwareGradeUpgrade {
    DishwareGradeUpgradeEnum GradeUpgrade = DishwareGradeUpgradeEnum::TimeUpgrade;
    Ref<SceneObject> Object;
    Ref<Label> Text;

    void Describe(auto& field) {
        field("Upgrade", GradeUpgrade);
        field("Object", Object, Required);
        field("Text", Text);
    }
};

class DishwareGradeUpgradeView final : public Component {
public:
    /// Shows a line for all that the next grade makes better, with its value of now or of then.
    void SetGradeUpgradeViews(const std::vector<DishwareUpgradeDataModel>& upgrades, bool current);
    void Describe(auto& field) { field("Upgrades", _upgrades); }

private:
    std::vector<DishwareGradeUpgrade> _upgrades;
};

/// Marks for all grades that there are, and for those that the player has.
class DishwareGradeLevelView final : public Component {
public:
    void SetGradeUpgradeView(int maxLevel, int currentLevel);
    /// With a burst at the latest one.
    void SetGradeUpgradeViewWithAnimation(int maxLevel, int currentLevel);

    void Describe(auto& field) {
        field("MaxLevelMarks", _maxLevelMarks);
        field("CurrentLevelMarks", _currentLevelMarks);
        field("Burst", _burst);
    }

private:
    std::vector<Ref<SceneObject>> _maxLevelMarks, _currentLevelMarks;
    Ref<Particles> _burst;
};
