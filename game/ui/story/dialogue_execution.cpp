#include "game/ui/story/dialogue_execution.h"

#include "game/analytics/town_analytics.h"
#include "game/city/people/character_controller.h"
#include "game/quests/story_in_town.h"
#include "game/ui/windows/town_buttons.h"
#include "game/ui/windows/ui_manager_proxy.h"

DialogueCommandExecutionStrategy::DialogueCommandExecutionStrategy(DialogueExecutionServices services)
    : _services(services), _resources(services.Resources, services.QuestIcons, services.Backs) {
    _services.View.OnGoToNextPhrase().Subscribe(this, &DialogueCommandExecutionStrategy::OnGoToNextPhrase);
    _services.View.OnSkipDialogue().Subscribe(this, &DialogueCommandExecutionStrategy::OnSkipDialogue);
    _services.QuestBook.QuestProgressChanged().Subscribe(this,
                                                         &DialogueCommandExecutionStrategy::OnQuestProgressChanged);
}

void DialogueCommandExecutionStrategy::ExecuteCommand(Command dialogue, Done onCommandDone) {
    if (_dialogueInProgress) return Logger::LogWarning("Dialogue container already in progress!");
    if (dialogue->Dialogues.empty()) {
        Logger::LogWarning("Dialogue container has not contains dialogue commands!");
        return onCommandDone();
    }
    _dialogueInProgress = dialogue;
    _onDone = std::move(onCommandDone);
    // At the end of a chapter nobody speaks until the next quest is done.
    bool isSilent = _services.QuestBook.ChapterFinished();
    _services.Buttons.SetButtonsActiveState(isSilent);
    if (!isSilent) StartTask(this, Open(std::move(dialogue)));
}

bool DialogueCommandExecutionStrategy::IsAboutToOpen() const {
    return _dialogueInProgress && !_currentPhrase && !_services.QuestBook.ChapterFinished();
}

Task<> DialogueCommandExecutionStrategy::Open(Command dialogue) {
    co_await NextFrame(); // whoever asks may be about to close a window of his own
    co_await _resources.Load(dialogue);
    if (_dialogueInProgress != dialogue) co_return; // its quest was skipped meanwhile
    ShowPhrase(0);
    _services.Windows.AddWindow(WindowType::Dialogue, CustomObject::Empty);
}

const DialogueMetaQuestCommandModel* DialogueCommandExecutionStrategy::CurrentPhrase() const {
    return _dialogueInProgress && _currentPhrase ? &_dialogueInProgress->Dialogues[*_currentPhrase] : nullptr;
}

void DialogueCommandExecutionStrategy::ShowPhrase(size_t number) {
    _currentPhrase = number;
    Command dialogue = _dialogueInProgress;
    const DialogueMetaQuestCommandModel& phrase = dialogue->Dialogues[number];
    _services.Analytics.OnEvent(phrase.PhraseSelector, false);
    _services.View.ShowDialogPhrase(DialoguePhrase(dialogue, &phrase));
    PlayAnimation(phrase.DialogueMembers);
}

void DialogueCommandExecutionStrategy::OnGoToNextPhrase() {
    if (CurrentPhrase() && *_currentPhrase + 1 < _dialogueInProgress->Dialogues.size())
        ShowPhrase(*_currentPhrase + 1);
    else
        CompleteDialog();
}

void DialogueCommandExecutionStrategy::OnSkipDialogue() {
    if (const auto* phrase = CurrentPhrase()) _services.Analytics.OnEvent(phrase->PhraseSelector, true);
    CompleteDialog();
}

void DialogueCommandExecutionStrategy::CompleteDialog() {
    _dialogueInProgress = nullptr;
    _currentPhrase.reset();
    _services.View.CompleteDialog([this, life = SignOfLife(), onDone = std::exchange(_onDone, nullptr)] {
        if (!life.IsAlive()) return;
        _resources.Release();
        if (onDone) onDone();
    });
}

// Whoever has skipped the quest has closed the window, too.
void DialogueCommandExecutionStrategy::OnQuestProgressChanged() {
    _dialogueInProgress = nullptr;
    _currentPhrase.reset();
    _onDone = nullptr;
    _services.View.SetInputBlocker(false);
    if (!_services.View.IsInitialized()) _resources.Release();
}

// On the map, behind the window.
void DialogueCommandExecutionStrategy::PlayAnimation(const std::vector<QuestCharacterModel>& members) {
    for (const QuestCharacterModel& member : members) {
        if (member.Animation.empty()) continue;
        ICharacterController* character = _services.Characters.GetCharacter(member.Character);
        if (!character) continue;
        auto command = std::make_shared<PlayAnimationTaskCommandModel>();
        command->CharacterType = member.Character;
        command->AnimationPlayModel.AnimationState = member.Animation;
        character->ExecuteCommand(std::move(command), {});
    }
}
