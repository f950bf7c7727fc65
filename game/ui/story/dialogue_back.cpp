#include "game/ui/story/dialogue_back.h"

#include "engine/scene/component_class.h"
#include "game/frame/log/logger.h"
#include "game/ui/story/dialogue_view_proxy.h"
#include "game/ui/widgets/transitions.h"

COMPONENT(DialogueBackAnimationController)
COMPONENT(DialogueBackView)

void DialogueBackAnimationController::NextState() {
    if (_backStates.empty()) return;
    if (_currentStateIndex > 0) _backStates[_currentStateIndex - 1]->SetActive(false);
    _backStates[_currentStateIndex]->SetActive(true);
    if (_currentStateIndex + 1 < _backStates.size()) _currentStateIndex++;
}

void DialogueBackView::Init(DialogueViewProxy& proxy, ILocalResourcesProvider& resources,
                            const DialogueBacksModelHolder& backs) {
    _proxy = &proxy;
    _resources = &resources;
    _backs = &backs;
    _modelRoot->SetActive(false);
    _transitionAnimationController->Object().SetActive(false);
}

bool DialogueBackView::CheckBack(const DialogueMetaQuestCommandModel& phrase, std::function<void()> whenCovered) {
    return phrase.NeedShowBack ? CheckAndShowBack(phrase, whenCovered) : CheckAndHideBack();
}

bool DialogueBackView::CheckAndShowBack(const DialogueMetaQuestCommandModel& phrase,
                                        std::function<void()>& whenCovered) {
    const AssetReference* reference = _backs->Find(phrase.Guid);
    if (!reference) {
        Logger::LogError(" " + phrase.Guid + " backModel is null");
        return false;
    }
    auto back = _resources->GetItemSync<TemplateReference>(reference->Key());
    const SceneObject* original = back ? back->Get() : nullptr;
    if (!original) {
        Logger::LogError(phrase.Guid + " pref is null for model + " + reference->Key());
        return false;
    }
    _withTransition = phrase.NeedShowAnimationTransition;
    if (IsUp() && _backModelRef == *reference) {
        if (auto* controller = _tempBack->Find<DialogueBackAnimationController>()) controller->NextState();
        return false;
    }
    _backModelRef = *reference;
    if (!_withTransition) {
        CreateBack(*original);
        return false;
    }
    // The template may be let go before the screen is covered.
    RunTransition([this, back = std::move(back), whenCovered = std::move(whenCovered)] {
        if (const SceneObject* original = back->Get()) CreateBack(*original);
        whenCovered();
    });
    return true;
}

bool DialogueBackView::CheckAndHideBack() {
    if (IsUp() && _withTransition) {
        HideBehindTransition([] {});
        return true;
    }
    DestroyBack();
    return false;
}

Tween DialogueBackView::HideBehindTransition(std::function<void()> whenCovered) {
    _withTransition = false;
    return RunTransition([this, whenCovered = std::move(whenCovered)] {
        DestroyBack();
        whenCovered();
    });
}

void DialogueBackView::CreateBack(const SceneObject& original) {
    DestroyBack();
    _modelRoot->SetActive(true);
    _tempBack = &original.CopyTo(*Object().Scene(), _modelRoot.Get());
    if (auto* controller = _tempBack->Find<DialogueBackAnimationController>()) controller->NextState();
}

void DialogueBackView::DestroyBack() {
    if (_tempBack) _tempBack->Destroy();
    _tempBack = nullptr;
    _modelRoot->SetActive(false);
}

Tween DialogueBackView::RunTransition(std::function<void()> whenCovered) {
    SceneObject& cover = _transitionAnimationController->Object();
    cover.SetActive(true);
    _proxy->OnStartFadeAnimation()();
    return Sequence(this)
        .Append(_transitionAnimationController->FadeIn(_transitionAnimationTime))
        .Append(std::move(whenCovered))
        .Append(_transitionAnimationController->FadeOut(_transitionAnimationTime))
        .Append([this, &cover] {
            cover.SetActive(false);
            _proxy->OnEndFadeAnimation()();
        });
}
