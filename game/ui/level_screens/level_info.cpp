#include "game/ui/level_screens/level_info.h"

#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "game/level/level_parameters.h"
#include "game/texts/localization_provider.h"
#include "game/ui/level_screens/level_card_model.h"
#include "game/ui/widgets/info_bubble.h"

COMPONENT(LevelGoalView)
COMPONENT(LevelGoalContainerView)
COMPONENT(LevelRestrictionView)
COMPONENT(LevelRestrictionContainerView)
COMPONENT(LevelInfoView)

// ---- The goal

static const char* HintOf(GoalType goalType) {
    switch (goalType) {
    case GoalType::Likes: return "Misc/levelGoalInfo.likes";
    case GoalType::Money: return "Misc/levelGoalInfo.coins";
    case GoalType::Dishes: return "Misc/levelGoalInfo.dishes";
    }
    throw std::out_of_range("goalType");
}

void LevelGoalView::OnStart() {
    if (_button) _button->Clicked.Subscribe(this, &LevelGoalView::OnButton);
}

void LevelGoalView::OnButton() {
    if (_infoBubbleView) _infoBubbleView->ShowBubble(&_button->Object(), _bubbleText, true);
}

bool LevelGoalView::ShowFor(GoalType goalType, int amount, InfoBubbleView* infoBubbleView,
                            ILocalizationProvider* localization) {
    _infoBubbleView = infoBubbleView;
    if (goalType != _goalType) {
        Hide();
        return false;
    }
    Show();
    std::string number = std::to_string(amount);
    _bubbleText = localization ? localization->GetTranslationAndReplaceX(HintOf(_goalType), number) : "";
    if (_amountText) _amountText->SetText(number);
    return true;
}

void LevelGoalView::Init(GoalType goalType, int amount, InfoBubbleView* infoBubbleView,
                         ILocalizationProvider* localization) {
    ShowFor(goalType, amount, infoBubbleView, localization);
}

void LevelGoalContainerView::Init(GoalType goalType, int number, InfoBubbleView* infoBubbleView,
                                  ILocalizationProvider* localization) {
    for (const auto& view : _goalViews) view->Init(goalType, number, infoBubbleView, localization);
}

// ---- The limit

static std::string HintOf(RestrictionType restrictionType, int parameter, ILocalizationProvider& localization) {
    switch (restrictionType) {
    case RestrictionType::None: return "";
    case RestrictionType::Visitor:
        return localization.GetTranslationAndReplaceX("Misc/levelGoal.visitors", std::to_string(parameter));
    case RestrictionType::Time:
        return localization.GetTranslationAndReplaceX("Misc/hint.goalInTime", std::to_string(parameter));
    }
    throw std::out_of_range("restrictionType");
}

void LevelRestrictionView::OnStart() {
    if (_button) _button->Clicked.Subscribe(this, &LevelRestrictionView::OnButton);
}

void LevelRestrictionView::OnButton() {
    if (_infoBubbleView) _infoBubbleView->ShowBubble(&_button->Object(), _text, true);
}

void LevelRestrictionView::Init(RestrictionType restrictionType, ILocalizationProvider* localization, int parameter,
                                InfoBubbleView* infoBubbleView) {
    if (restrictionType != _restrictionType) return Hide();
    Show();
    if (_amountText) _amountText->SetText(std::to_string(parameter));
    _infoBubbleView = infoBubbleView;
    _text = localization ? HintOf(restrictionType, parameter, *localization) : "";
}

void LevelRestrictionContainerView::Init(RestrictionType restrictionType, int parameter,
                                         ILocalizationProvider* localization, InfoBubbleView* infoBubbleView) {
    for (const auto& view : _restrictions) view->Init(restrictionType, localization, parameter, infoBubbleView);
}

// ---- All of it

void LevelInfoView::Init(const ILevelParametersProvider& level, ILocalizationProvider& localization,
                         InfoBubbleView* infoBubbleView) {
    LevelParametr<RestrictionType> restriction = level.Restriction();
    _goalContainer->Init(level.Goal(), level.CurrentGoalTargetCount(), infoBubbleView, &localization);
    _restrictionContainer->Init(restriction.Type, restriction.Parameter, &localization, infoBubbleView);
    _conditionsContainer->InitFromMeta(level.LoseConditions(), infoBubbleView, false);
}

void LevelInfoView::Init(const LevelViewDataModel& level, ILocalizationProvider& localization,
                         InfoBubbleView* infoBubbleView) {
    _goalContainer->Init(level.Goal.Type, level.Goal.Parameter, infoBubbleView, &localization);
    _restrictionContainer->Init(level.Restriction.Type, level.Restriction.Parameter, &localization, infoBubbleView);
    _conditionsContainer->InitFromMeta(ValuesIn(level.Conditions), infoBubbleView, false);
}

void LevelHeaderTextView::SetTitle(int levelNumber, LevelDifficulty difficulty, ILocalizationProvider& localization) {
    auto translate = [&](const char* key) { return localization.GetTranslation(key, true); };
    std::string title = Format("{0} {1}", translate("Common/common.level"), levelNumber);
    const char* howHard = difficulty == LevelDifficulty::Hard        ? "wnd.startLevel.hardLevel"
                          : difficulty == LevelDifficulty::SuperHard ? "wnd.startLevel.superHardLevel"
                          : difficulty == LevelDifficulty::Challenge ? "wnd.ProofLevel1.title"
                                                                     : nullptr;
    if (howHard) title += Format("\n<size=30>{0}</size>", translate(howHard));
    SetText(std::move(title));
}
