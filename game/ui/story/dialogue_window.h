// The stage on which the people of the town speak. The screen narrows to a strip, they step in from the sides, and the
// one who speaks is lit. What he says is spelled out at a reading pace: a tap completes it, the next one goes on.
#pragma once
#include "game/ui/story/dialogue_back.h"
#include "game/ui/story/dialogue_extras.h"
#include "game/ui/story/dialogue_people.h"
#include "game/ui/story/dialogue_view_proxy.h"
#include "game/ui/windows/window_controller.h"

class IUserDataProvider;

struct DialogueWindowInfrastructure {
    DialogueViewProxy& Proxy;
    ILocalResourcesProvider& LocalResourcesProvider;
    const DialogueBacksModelHolder& DialogueBacksModelHolder;
    IQuestIconsSpriteProvider& QuestIconsSpriteProvider;
    IUserDataProvider& UserDataProvider;
    IRuntimeGameEventProvider* Events;
};

class DialogueWindowView final : public WindowViewOf<DialogueWindowInfrastructure>, public IDialogView {
public:
    void ShowDialogPhrase(DialoguePhrase phrase) override;
    void CompleteDialog(std::function<void()> onComplete) override;

    void OnFieldsRead() override { Object().FillWhenEmpty(_characterContainers); }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Portraits", _portraits);
        field("SecondsPerLetter", _textDurationPerElement);
        field("Places", _characterContainers);
        field("Badge", _badge, Required);
        field("BadgeGroup", _badgeCanvasGroup, Required);
        field("Text", _text, Required);
        field("TextGroup", _textCanvasGroup, Required);
        field("LeftPanel", _textLeftBackground, Required);
        field("RightPanel", _textRightBackground, Required);
        field("Next", _nextPhraseButton, Required);
        field("NextIcon", _nextPhraseIcon, Required);
        field("Skip", _skipButton, Required);
        field("TopStripe", _topBlackStripe, Required);
        field("BottomStripe", _bottomBlackStripe, Required);
        field("Back", _back, Required);
        field("QuestItems", _questItemContainer, Required);
        field("AdditionalObjects", _additionalObjects, Required);
    }

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnLocalizationChange() override;
    void UnsubscribeActions() override;

private:
    using Members = std::vector<QuestCharacterModel>;

    void HideAll();
    void InitPhrase(const DialogueMetaQuestCommandModel& phrase);
    Tween ShowMembersOfFirstPhrase(const Members& members);
    Tween ShowMembersOfNextPhrase(const Members& members);
    Tween ShowMember(DialogueCharacterContainerView& place, const QuestCharacterModel& member);
    Tween HideText(float duration, DialoguePositionType position);
    Tween ShowTextPanel(float duration, DialoguePositionType position);
    Tween AnimateText(const std::string& text);
    Tween ScaleStripes(float scale, float duration);
    void SetStripes(float scale);
    void ShowNameOfSpeaker();
    std::string NameOfCharacter(CharacterType character);
    void SetButtonsInteractable(bool areInteractable);
    void SetInputBlocked(bool isBlocked);
    DialogueCharacterContainerView* FindPlace(DialoguePositionType position) const;

    void OnNextPhraseButtonClick();
    void OnSkipButtonClick();
    void Finish();

    DialogueCharacterViewAnimationParameters _portraits;
    float _textDurationPerElement = 0.025f;
    std::vector<Ref<DialogueCharacterContainerView>> _characterContainers; // all that there are
    Ref<DialogueBadgeView> _badge;
    Ref<CanvasGroup> _badgeCanvasGroup, _textCanvasGroup;
    Ref<Label> _text;
    Ref<SceneObject> _textLeftBackground, _textRightBackground; // for speakers on the left and on the right
    Ref<Button> _nextPhraseButton, _skipButton;
    Ref<SceneObject> _nextPhraseIcon, _topBlackStripe, _bottomBlackStripe;
    Ref<DialogueBackView> _back;
    Ref<DialogQuestItemContainer> _questItemContainer;
    Ref<DialogueAdditionalObjects> _additionalObjects;

    bool _isFirstPhrase = true;
    bool _isInputBlocked = false;  // by this window
    bool _skipBackAnimate = false; // what stands behind is being taken away, and then the dialogue ends
    bool _isClosing = false;
    Tween _initSequence, _mainSequence; // until the phrase can begin, and the phrase itself
    DialoguePositionType _prevActivePosition = DialoguePositionType::None;
    QuestCharacterModel _speaker;
    std::string _currentPhraseKey;
    std::vector<std::function<void()>> _onClosed;
};
