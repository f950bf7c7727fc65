// The signs of what loses a level: nothing may burn, nothing may be thrown away, nobody may leave in anger.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/frame/views/scene_object_view.h"
#include "game/names/level_types.h"

class InfoBubbleView;
class RestrictionBoostersUseView;
struct RestrictionUsedBoosterModel;

class LoseConditionView final : public SceneObjectView {
public:
    ::LoseCondition LoseCondition() const { return _loseCondition; }
    SceneObject& Transform() const { return Object(); }
    /// With a bubble, a tap tells what it means.
    void Init(InfoBubbleView* infoBubbleView);
    /// The key of what it means; empty when there is nothing to say.
    std::string GetText() const;

    void OnStart() override;
    void Describe(auto& field) {
        field("Condition", _loseCondition, Required);
        field("Button", _button);
        field("Words", _words);
    }

private:
    void OnButton();

    ::LoseCondition _loseCondition = ::LoseCondition::None;
    Ref<Button> _button;
    Ref<Label> _words; // what it means
    Ref<InfoBubbleView> _infoBubbleView;
};

class LoseConditionContainerView final : public SceneObjectView {
public:
    void InitFromMeta(const std::vector<LoseCondition>& loseConditions, InfoBubbleView* infoBubbleView, bool inGame);
    /// In a level the signs light up a little later, when the player looks.
    void InitFromCore(const std::vector<LoseCondition>& loseConditions, InfoBubbleView* infoBubbleView, bool inGame);
    void HideViews();
    /// A booster has forgiven it: it flies to the sign, and then the sign goes.
    void AnimateRestoreBooster(const RestrictionUsedBoosterModel& model, LoseCondition loseCondition);
    /// Null when there is none.
    LoseConditionView* GetLoseConditionView(LoseCondition condition) const;

    void OnFieldsRead() override { Object().FillWhenEmpty(_loseConditionViews); }
    void Describe(auto& field) {
        field("Conditions", _loseConditionViews);
        field("Booster", _restrictionBoostersUseView);
        field("Space", _spaceObject);
    }

private:
    void LightUp(const std::vector<LoseCondition>& loseConditions, InfoBubbleView* infoBubbleView, bool inGame);
    void HideView(LoseCondition loseCondition);

    std::vector<Ref<LoseConditionView>> _loseConditionViews; // all below it, unless some are named
    Ref<RestrictionBoostersUseView> _restrictionBoostersUseView;
    Ref<SceneObject> _spaceObject; // only there when the level can be lost so
};
