// What a level asks for: its goal, its limit, and what loses it. The panel stands in the windows before, during and
// after a level; a tap on a sign tells in a bubble what it means.
//
//     _levelInfo->Init(informer.LevelParametersProvider(), LocalizationProvider(), _bubble.Get());
//
// Its template has one sign for each kind of goal and of limit. Those that the level has are seen.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/ui/level_screens/lose_condition_views.h"

class ILevelParametersProvider;
class ILocalizationProvider;
class InfoBubbleView;
struct LevelViewDataModel;

class LevelGoalView : public SceneObjectView {
public:
    /// The view of another goal is hidden. Without texts, or without a bubble, a tap tells nothing.
    void Init(GoalType goalType, int amount, InfoBubbleView* infoBubbleView, ILocalizationProvider* localization);

    void OnStart() override;
    void Describe(auto& field) {
        field("Goal", _goalType, Required);
        field("Button", _button);
        field("Amount", _amountText);
    }

protected:
    /// False for the view of another goal, which is hidden then.
    bool ShowFor(GoalType goalType, int amount, InfoBubbleView* infoBubbleView, ILocalizationProvider* localization);
    Label* AmountText() const { return _amountText.Get(); }

private:
    void OnButton();

    GoalType _goalType = GoalType::Likes;
    Ref<Button> _button;
    Ref<Label> _amountText;
    Ref<InfoBubbleView> _infoBubbleView;
    std::string _bubbleText;
};

class LevelGoalContainerView final : public Component {
public:
    void Init(GoalType goalType, int number, InfoBubbleView* infoBubbleView, ILocalizationProvider* localization);
    void OnFieldsRead() override { Object().FillWhenEmpty(_goalViews); }
    void Describe(auto& field) { field("Goals", _goalViews); }

private:
    std::vector<Ref<LevelGoalView>> _goalViews;
};

class LevelRestrictionView final : public SceneObjectView {
public:
    void Init(RestrictionType restrictionType, ILocalizationProvider* localization, int parameter,
              InfoBubbleView* infoBubbleView);

    void OnStart() override;
    void Describe(auto& field) {
        field("Restriction", _restrictionType, Required);
        field("Button", _button);
        field("Amount", _amountText);
    }

private:
    void OnButton();

    RestrictionType _restrictionType = RestrictionType::Time;
    Ref<Button> _button;
    Ref<Label> _amountText;
    Ref<InfoBubbleView> _infoBubbleView;
    std::string _text;
};

class LevelRestrictionContainerView final : public Component {
public:
    void Init(RestrictionType restrictionType, int parameter, ILocalizationProvider* localization,
              InfoBubbleView* infoBubbleView);
    void OnFieldsRead() override { Object().FillWhenEmpty(_restrictions); }
    void Describe(auto& field) { field("Restrictions", _restrictions); }

private:
    std::vector<Ref<LevelRestrictionView>> _restrictions;
};

class LevelInfoView final : public SceneObjectView {
public:
    /// Of the level that is played, or ...
    void Init(const ILevelParametersProvider& level, ILocalizationProvider& localization,
              InfoBubbleView* infoBubbleView);
    /// ... of the one that a card shows.
    void Init(const LevelViewDataModel& level, ILocalizationProvider& localization, InfoBubbleView* infoBubbleView);
    LoseConditionContainerView& GetLoseConditionContainer() const { return *_conditionsContainer; }

    void Describe(auto& field) {
        field("Goals", _goalContainer, Required);
        field("Restrictions", _restrictionContainer, Required);
        field("Conditions", _conditionsContainer, Required);
    }

private:
    Ref<LevelGoalContainerView> _goalContainer;
    Ref<LevelRestrictionContainerView> _restrictionContainer;
    Ref<LoseConditionContainerView> _conditionsContainer;
};

/// "Level 27", and below it how hard that is. A part of the views that show it.
class LevelHeaderTextView {
public:
    void SetTitle(int levelNumber, LevelDifficulty difficulty, ILocalizationProvider& localization);
    void SetText(std::string text) { _titleText->SetText(std::move(text)); }
    void Describe(auto& field) { field("Title", _titleText, Required); }

private:
    Ref<Label> _titleText;
};
