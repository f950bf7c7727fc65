// Stands for the window of a dialogue, which comes and goes: whoever lets people speak tells it the phrases.
#pragma once
#include "game/quests/dialogue_command.h"

/// One phrase; it keeps the whole dialogue.
using DialoguePhrase = std::shared_ptr<const DialogueMetaQuestCommandModel>;

class IDialogView {
public:
    virtual ~IDialogView() = default;
    virtual void ShowDialogPhrase(DialoguePhrase phrase) = 0;
    /// Everybody leaves the stage, and the window closes. Each caller hears when that has happened.
    virtual void CompleteDialog(std::function<void()> onComplete) = 0;
};

class DialogueViewProxy final : public IDialogueViewProxy {
public:
    bool IsInitialized() const override { return static_cast<bool>(_dialogView); }
    void CompleteDialog(std::function<void()> onComplete) override;
    void SetInputBlocker(bool needInputBlocker) override { _needInputBlocker = needInputBlocker; }
    bool NeedInputBlocker() const { return _needInputBlocker; }

    Event<>& OnStartDialogue() override { return _onStartDialogue; }
    Event<>& OnEndDialogue() override { return _onEndDialogue; }
    Event<>& OnStartFadeAnimation() override { return _onStartFadeAnimation; }
    Event<>& OnEndFadeAnimation() override { return _onEndFadeAnimation; }

    // ---- For whoever lets people speak

    /// A window that is not there yet shows it when it comes.
    void ShowDialogPhrase(DialoguePhrase phrase);
    /// The player has read the phrase ...
    Event<>& OnGoToNextPhrase() { return _onGoToNextPhrase; }
    /// ... or wants to hear nothing more.
    Event<>& OnSkipDialogue() { return _onSkipDialogue; }

    // ---- For the window

    void SetView(IDialogView& view);
    void RemoveView(const IDialogView& view);
    void SkipDialogue();

private:
    Ref<IDialogView> _dialogView;
    DialoguePhrase _waitingPhrase;
    bool _needInputBlocker = false;
    Event<> _onStartDialogue, _onEndDialogue, _onGoToNextPhrase, _onSkipDialogue, _onStartFadeAnimation,
        _onEndFadeAnimation;
};
