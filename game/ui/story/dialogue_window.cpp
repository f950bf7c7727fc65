#include "game/ui/story/dialogue_window.h"

#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/storage/user_data.h"
#include "game/texts/localization_provider.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>

COMPONENT(DialogueWindowView)
WINDOW_CONTROLLER(Dialogue, WindowController)

void DialogueWindowView::OnInitialized(const CustomObject&) {
    SetInputBlocked(true);
    _back->Init(Services().Proxy, Services().LocalResourcesProvider, Services().DialogueBacksModelHolder);
    _nextPhraseButton->Clicked.Subscribe(this, &DialogueWindowView::OnNextPhraseButtonClick);
    _skipButton->Clicked.SubscribeOnce(this, &DialogueWindowView::OnSkipButtonClick);
    SetButtonsInteractable(false);
    HideAll();
    Services().Proxy.SetView(*this);
}

void DialogueWindowView::HideAll() {
    SetStripes(0);
    _nextPhraseIcon->SetActive(false);
    _skipButton->Object().SetActive(false);
    _text->SetText("");
    _textCanvasGroup->SetAlpha(0);
    _badgeCanvasGroup->SetAlpha(0);
    _textLeftBackground->SetLocalScale(0);
    _textRightBackground->SetLocalScale(0);
    for (const auto& place : _characterContainers) place->HideAtOnce();
}

void DialogueWindowView::UnsubscribeActions() {
    WindowView::UnsubscribeActions();
    if (HasServices()) Services().Proxy.RemoveView(*this);
}

void DialogueWindowView::SetInputBlocked(bool isBlocked) {
    _isInputBlocked = isBlocked;
    IInputBlocker& input = ViewProviders().InputBlocker();
    isBlocked ? input.Block() : input.Unblock();
}

void DialogueWindowView::SetButtonsInteractable(bool areInteractable) {
    _nextPhraseButton->SetInteractable(areInteractable);
    _skipButton->SetInteractable(areInteractable);
}

// ---- A phrase

void DialogueWindowView::ShowDialogPhrase(DialoguePhrase phrase) {
    if (!phrase || _skipBackAnimate || _isClosing) return;
    bool isCovered = _back->CheckBack(*phrase, [this] { SetStripes(1); });
    _initSequence.Kill();
    _initSequence = Sequence(this);
    if (isCovered) _initSequence.Wait(_back->TransitionTime());
    _initSequence.Append([this, phrase = std::move(phrase)] {
        _initSequence = {};
        InitPhrase(*phrase);
    });
}

// The whole timeline is built at once.
void DialogueWindowView::InitPhrase(const DialogueMetaQuestCommandModel& phrase) {
    SetButtonsInteractable(false);
    _questItemContainer->InitQuestItems(phrase.StartQuestsID, PrefabFactory(), Services().QuestIconsSpriteProvider);
    _additionalObjects->Init(phrase.AdditionalObjects, Services().LocalResourcesProvider, Services().Events);

    Members members = phrase.DialogueMembers;
    QuestCharacterModel speaker = FindSpeaker(members, _isFirstPhrase);
    bool isSamePlace = speaker.Position == _prevActivePosition;
    DialogueCharacterContainerView* place = FindPlace(speaker.Position);
    bool keepsBadge = isSamePlace && place && place->VisibleCharacter() == speaker.Character;
    auto fadeBadge = [&](float alpha, float duration) {
        return keepsBadge ? Tween() : FadeTo(_badgeCanvasGroup, alpha, duration);
    };

    _mainSequence.Kill();
    _mainSequence = Sequence(this);
    if (_isFirstPhrase) _mainSequence.Append(ScaleStripes(1, 0.5f));
    _mainSequence.Wait(0.01f).Append(_questItemContainer->HideItems());
    if (!_text->Text().empty())
        _mainSequence.Join(HideText(_portraits.ScalingTime, speaker.Position)).Join(fadeBadge(0, _portraits.FadeTime));
    _mainSequence.Join(_isFirstPhrase ? ShowMembersOfFirstPhrase(members) : ShowMembersOfNextPhrase(members))
        .Append([this, speaker, key = phrase.PhraseSelector] {
            SetButtonsInteractable(true);
            _speaker = speaker;
            _currentPhraseKey = key;
            ShowNameOfSpeaker();
        })
        .Wait(0.1f)
        .Append(ShowTextPanel(_portraits.ScalingTime, speaker.Position))
        .Append([this] { SetInputBlocked(false); })
        .Wait(isSamePlace ? 0 : _portraits.ScalingTime)
        .Join(fadeBadge(1, _portraits.ScalingTime))
        .Append(AnimateText(LocalizeDialogue(phrase.PhraseSelector)))
        .Join(_questItemContainer->ShowItems())
        .Join(_additionalObjects->Show());
    _prevActivePosition = speaker.Position;
    _isFirstPhrase = false;
}

// ---- People

DialogueCharacterContainerView* DialogueWindowView::FindPlace(DialoguePositionType position) const {
    for (const auto& place : _characterContainers)
        if (place->PositionType() == position) return place.Get();
    return nullptr;
}

Tween DialogueWindowView::ShowMember(DialogueCharacterContainerView& place, const QuestCharacterModel& member) {
    DialogueCharacterView* view = place.GetOrCreateView(member, Services().LocalResourcesProvider, _portraits);
    return view ? place.ShowMember(member, *view) : Tween();
}

Tween DialogueWindowView::ShowMembersOfFirstPhrase(const Members& members) {
    Tween sequence = Sequence(this);
    for (const QuestCharacterModel& member : SortByAppearance(members)) {
        DialogueCharacterContainerView* place = FindPlace(member.Position);
        if (!place) continue;
        float start = std::max(0.0f, sequence.Length() - _portraits.FirstCharacterAppearDelay);
        sequence.Insert(start, ShowMember(*place, member));
    }
    return sequence;
}

Tween DialogueWindowView::ShowMembersOfNextPhrase(const Members& members) {
    Tween sequence = Sequence(this);
    for (const auto& place : _characterContainers) {
        auto member = std::find_if(members.begin(), members.end(),
                                   [&](const auto& one) { return one.Position == place->PositionType(); });
        sequence.Insert(0, member == members.end() ? place->Hide() : ShowMember(*place, *member));
    }
    return sequence;
}

std::string DialogueWindowView::NameOfCharacter(CharacterType character) {
    if (character == CharacterType::Puppy)
        return Escape(NameInGame(Services().UserDataProvider, CharacterNameType::Puppy));
    return Localize(Format("Characters/character.{0}.name", static_cast<int>(character)));
}

void DialogueWindowView::ShowNameOfSpeaker() {
    DialogueCharacterContainerView* place = FindPlace(_speaker.Position);
    bool isKnown = place && _speaker.Character != CharacterType::None;
    _badge->Object().SetActive(isKnown);
    if (isKnown) _badge->Show(NameOfCharacter(_speaker.Character), UiRect::Of(place->Object()));
}

// ---- What he says

Tween DialogueWindowView::HideText(float duration, DialoguePositionType position) {
    Tween sequence = Sequence(this);
    if (position != DialoguePositionType::None && position == _prevActivePosition) {
        sequence.Append(FadeTo(_text, 0, 0.1f));
    } else {
        _nextPhraseIcon->SetActive(false);
        _skipButton->Object().SetActive(false);
        sequence.Append(FadeTo(_textCanvasGroup, 0, duration * 0.5f))
            .Join(ScaleTo(_textLeftBackground, 0, duration))
            .Join(ScaleTo(_textRightBackground, 0, duration));
    }
    return sequence.Append([this] { _text->SetText(""); });
}

Tween DialogueWindowView::ShowTextPanel(float duration, DialoguePositionType position) {
    bool isOnRight = position == DialoguePositionType::Right || position == DialoguePositionType::RightSecond;
    SceneObject* panel = (isOnRight ? _textRightBackground : _textLeftBackground).Get();
    Tween sequence = Sequence(this);
    if (position == DialoguePositionType::None || position != _prevActivePosition)
        sequence.Append(FadeTo(_textCanvasGroup, 1, duration)).Join(ScaleTo(panel, 1, duration).Easing(Ease::OutBack));
    return sequence.Append([this] {
        _nextPhraseIcon->SetActive(true);
        _skipButton->Object().SetActive(true);
    });
}

// Blanks take no time.
Tween DialogueWindowView::AnimateText(const std::string& text) {
    size_t letters = CharacterCount(text) - static_cast<size_t>(std::count(text.begin(), text.end(), ' '));
    float duration = _textDurationPerElement * static_cast<float>(letters);
    return Sequence(this)
        .Append([this, text] {
            _text->SetText(text);
            _text->SetShownLetters(0);
            _text->SetAlpha(1);
        })
        .Append(TweenNumber(
                    this, 0, 1, duration,
                    [this](float share) { _text->SetShownLetters(share * static_cast<float>(_text->LetterCount())); })
                    .Easing(Ease::Linear))
        .Append([this] { _text->SetShownLetters(Label::AllLetters); });
}

void DialogueWindowView::OnLocalizationChange() {
    if (_text->Text().empty()) return;
    _text->SetText(LocalizeDialogue(_currentPhraseKey));
    ShowNameOfSpeaker();
}

// ---- The stripes above and below

Tween DialogueWindowView::ScaleStripes(float scale, float duration) {
    return Sequence(this)
        .Append(ScaleYTo(_topBlackStripe, scale, duration))
        .Join(ScaleYTo(_bottomBlackStripe, scale, duration));
}

void DialogueWindowView::SetStripes(float scale) {
    _topBlackStripe->SetLocalScale({1, scale});
    _bottomBlackStripe->SetLocalScale({1, scale});
}

// ---- The player

void DialogueWindowView::OnNextPhraseButtonClick() {
    if (_skipBackAnimate || _isClosing || _initSequence.IsPlaying()) return;
    if (_mainSequence.IsPlaying())
        _mainSequence.Complete();
    else
        Services().Proxy.OnGoToNextPhrase()();
}

void DialogueWindowView::OnSkipButtonClick() {
    if (_isClosing) return;
    if (!_back->IsUp() || !_back->CameWithTransition()) return Services().Proxy.SkipDialogue();
    _skipBackAnimate = true;
    _back->HideBehindTransition([this] { Services().Proxy.SkipDialogue(); });
}

// ---- The end

void DialogueWindowView::CompleteDialog(std::function<void()> onComplete) {
    _onClosed.push_back(std::move(onComplete));
    if (std::exchange(_isClosing, true)) return;
    _initSequence.Kill();
    _mainSequence.Kill();
    // A window for a name, or the end of the quest, lets the player touch something again.
    if (_isInputBlocked || Services().Proxy.NeedInputBlocker()) SetInputBlocked(Services().Proxy.NeedInputBlocker());
    SetButtonsInteractable(false);
    _questItemContainer->PrepareItemsForHide();

    Tween sequence = Sequence(this)
                         .Append(HideText(_portraits.ScalingTime, DialoguePositionType::None))
                         .Join(FadeTo(_badgeCanvasGroup, 0, _portraits.ScalingTime))
                         .Join(_additionalObjects->HideAll());
    for (const auto& place : _characterContainers) sequence.Join(place->Hide());
    sequence.Join(_questItemContainer->HideItems());
    sequence.Append(_back->IsUp() ? _back->HideBehindTransition([this] { SetStripes(0); }) : ScaleStripes(0, 0.5f));
    // The screen is still being uncovered.
    if (_skipBackAnimate) sequence.Wait(std::max(0.1f, _back->TransitionTime() + 0.1f - sequence.Length()));
    sequence.Append([this] { Finish(); });
}

void DialogueWindowView::Finish() {
    std::vector<std::function<void()>> onClosed = std::exchange(_onClosed, {});
    Services().Proxy.RemoveView(*this);
    CloseWindow();
    for (const auto& call : onClosed) call();
}
