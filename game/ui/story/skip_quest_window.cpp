#include "game/ui/story/skip_quest_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "game/quests/dialogue_command.h"
#include "game/ui/widgets/transitions.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(SkipQuestWindowView)
WINDOW_CONTROLLER(MetagameSkipQuestWindow, SkipQuestWindowController)

// ---- What is seen

Event<>& SkipQuestWindowView::SkipClicked() const { return _skipQuestButton->Clicked; }
void SkipQuestWindowView::SetButtonVisible(bool isVisible) { _skipQuestButton->Object().SetActive(isVisible); }

void SkipQuestWindowView::OnInitialized(const CustomObject&) {
    SetButtonVisible(false);
    IDialogueViewProxy& dialogue = Services().Dialogue;
    dialogue.OnStartFadeAnimation().Subscribe(this, [this] { SetButtonVisible(false); });
    // A dialogue takes the taps itself.
    dialogue.OnStartDialogue().Subscribe(this, [this] { _blockInput->SetTakesHits(false); });
    dialogue.OnEndDialogue().Subscribe(this, [this] { _blockInput->SetTakesHits(true); });
}

Tween SkipQuestWindowView::FadeAnimation() {
    SetButtonVisible(false);
    _transitionAnimationController->Object().SetActive(true);
    return Sequence(this)
        .Append(_transitionAnimationController->FadeIn(_transitionAnimationTime))
        .Append(_transitionAnimationController->FadeOut(_transitionAnimationTime));
}

// ---- What is done

void SkipQuestWindowController::OnInitialized(const CustomObject&) {
    const SkipQuestInfrastructure& services = Services();
    services.QuestBook.RefreshData();
    MyView().SkipClicked().Subscribe(this, &SkipQuestWindowController::Skip);
    services.Dialogue.OnStartFadeAnimation().Subscribe(this, [this] { _dialogueWithFadeAnim = true; });
    services.Dialogue.OnEndFadeAnimation().Subscribe(this, [this] { MyView().SetButtonVisible(!_questWasSkipped); });
    services.Quest.OnCurrentQuestStarted().Subscribe(this, [this] { MyView().SetButtonVisible(true); });
    services.Quest.OnQuestComplete().Subscribe(this, &SkipQuestWindowController::OnQuestComplete);
    services.Quest.OnQuestCompleteImmediately().Subscribe(this, &SkipQuestWindowController::OnQuestCompleteImmediately);
}

/// The people finish what they are saying first.
void SkipQuestWindowController::Skip() {
    if (std::exchange(_questWasSkipped, true)) return;
    MyView().SetButtonVisible(false);
    Services().Dialogue.CompleteDialog([&quest = Services().Quest] { quest.CompleteQuestImmediately(); });
}

/// Also by itself, when it was at its end as he tapped.
void SkipQuestWindowController::OnQuestComplete(const QuestRef&) {
    if (!_wasCutShort) Close();
}

/// Comes before the other one.
void SkipQuestWindowController::OnQuestCompleteImmediately() {
    _wasCutShort = true;
    if (_dialogueWithFadeAnim) return Close();
    MyView().FadeAnimation().Then([this] { Close(); });
}
