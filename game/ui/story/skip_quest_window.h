// Lies over the town while a quest runs: keeps fingers off the map, and lets the player skip the rest. It closes by
// itself.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/image.h"
#include "game/quests/story_in_town.h"
#include "game/ui/windows/window_controller.h"

class Button;
class IDialogueViewProxy;
class UITransitionShaderController;

struct SkipQuestInfrastructure {
    IMetaQuestExecutionStrategyComposite& Quest;
    IQuestBookInformer& QuestBook;
    IDialogueViewProxy& Dialogue;
};

class SkipQuestWindowView final : public WindowViewOf<SkipQuestInfrastructure> {
public:
    Event<>& SkipClicked() const;
    void SetButtonVisible(bool isVisible);
    /// It becomes dark and bright again.
    Tween FadeAnimation();

    void OnInitialized(const CustomObject& payload) override;
    /// It lies above the windows in which the quest is told, and can be used all the time.
    void Block(WindowType) override {}
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Skip", _skipQuestButton, Required);
        field("BlockInput", _blockInput, Required);
        field("Transition", _transitionAnimationController, Required);
        field("TransitionTime", _transitionAnimationTime);
    }

private:
    Ref<Button> _skipQuestButton;
    Ref<Image> _blockInput;
    Ref<UITransitionShaderController> _transitionAnimationController;
    float _transitionAnimationTime = 1;
};

class SkipQuestWindowController final : public WindowControllerOf<SkipQuestInfrastructure, SkipQuestWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    void Skip();
    void OnQuestComplete(const QuestRef& quest);
    void OnQuestCompleteImmediately();

    bool _questWasSkipped = false, _wasCutShort = false;
    bool _dialogueWithFadeAnim = false; // it covers the end of the quest, too
};
