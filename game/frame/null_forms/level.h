// In the place of what a level still lacks around its rules: its goal bar, and the shop for better appliances.
#pragma once
#include "game/economy/upgrade_dishware_shop.h"
#include "game/frame/null_forms/null_form.h"
#include "game/level/goal_bar.h"

/// The level has no goal bar.
class NullLevelConditionProgressViewProxy final : public ILevelConditionProgressViewProxy, public INullForm {
public:
    SceneObject* GoalTypeViewTransform() const override { return nullptr; }
    GoalType GetGoalType() const override { return GoalType::Money; }
    void AnimateGoalIcon(Vector2) override {}
};
class NullUpgradeDishwareShopFacade final : public IUpgradeDishwareShopFacade, public INullForm {
public:
    void Initialize() override {}
};
