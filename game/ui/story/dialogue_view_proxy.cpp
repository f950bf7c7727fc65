#include "game/ui/story/dialogue_view_proxy.h"

void DialogueViewProxy::CompleteDialog(std::function<void()> onComplete) {
    _waitingPhrase = nullptr;
    if (_dialogView)
        _dialogView->CompleteDialog(std::move(onComplete));
    else
        onComplete();
}

void DialogueViewProxy::ShowDialogPhrase(DialoguePhrase phrase) {
    if (_dialogView)
        _dialogView->ShowDialogPhrase(std::move(phrase));
    else
        _waitingPhrase = std::move(phrase);
}

void DialogueViewProxy::SetView(IDialogView& view) {
    _onStartDialogue();
    _dialogView = &view;
    if (_waitingPhrase)
        view.ShowDialogPhrase(std::exchange(_waitingPhrase, nullptr));
    else
        view.CompleteDialog([] {}); // the dialogue was given up while the window was on its way
}

void DialogueViewProxy::RemoveView(const IDialogView& view) {
    if (_dialogView.Get() != &view) return;
    _onEndDialogue();
    _dialogView = nullptr;
}

void DialogueViewProxy::SkipDialogue() {
    _onEndDialogue();
    _onSkipDialogue();
}
