// The people on the stage of a dialogue: each place has one portrait at a time. The speaker is lit, larger and in
// front.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_motion.h"
#include "game/quests/quest_commands.h"

#include <map>

class ILocalResourcesProvider;
class Label;

struct DialogueCharacterViewAnimationParameters {
    float MinScale = 0.85f, MaxScale = 1; // of listeners, and of the speaker
    float ScalingTime = 0.3f;             // from one to the other
    float FadeTime = 0.25f;               // of light and mood
    Color ActiveColor, InactiveColor{0.6f, 0.6f, 0.66f, 1};
    float FirstCharacterAppearDelay = 0.2f; // so much before one has come, the next one begins to

    void Describe(auto& field) {
        field("MinScale", MinScale);
        field("MaxScale", MaxScale);
        field("ScalingTime", ScalingTime);
        field("FadeTime", FadeTime);
        field("ActiveColor", ActiveColor);
        field("InactiveColor", InactiveColor);
        field("FirstCharacterAppearDelay", FirstCharacterAppearDelay);
    }
};

/// Somebody's portrait: a picture for each mood, of which one is seen.
class DialogueCharacterView final : public Component {
public:
    void InitView(const DialogueCharacterViewAnimationParameters& parameters) { _parameters = &parameters; }
    /// False when there is no such picture.
    bool AddEmotion(CharacterEmotion emotion, const PictureRef& picture);
    bool HasEmotion(CharacterEmotion emotion) const { return _states.contains(emotion); }
    /// The tween is that of the size. Instant: for somebody who is not seen yet.
    Tween SetStateAndEmotion(bool isActive, CharacterEmotion emotion, bool instant);
    void Describe(auto&) {}

private:
    void ShowEmotion(CharacterEmotion emotion, Color light, float seconds);

    const DialogueCharacterViewAnimationParameters* _parameters = nullptr;
    std::map<CharacterEmotion, Ref<Image>> _states;
    Tween _activateTween;
};

/// One place on the stage. Who comes there steps in from the side, and leaves the same way.
class DialogueCharacterContainerView final : public Component {
public:
    DialoguePositionType PositionType() const { return _dialoguePositionType; }
    /// None from the moment when he is told to go.
    CharacterType VisibleCharacter() const { return _visibleCharacter; }

    /// Null, and a line in the log, when he has no picture.
    DialogueCharacterView* GetOrCreateView(const QuestCharacterModel& member, ILocalResourcesProvider& resources,
                                           const DialogueCharacterViewAnimationParameters& parameters);
    /// Lets him come, or change.
    Tween ShowMember(const QuestCharacterModel& member, DialogueCharacterView& view);
    /// No tween when nobody is there.
    Tween Hide();
    void HideAtOnce();

    void Describe(auto& field) {
        field("Position", _dialoguePositionType, Required);
        field("Person", _person, Required);
        field("HiddenAt", _hiddenAt, Required);
        field("ShowTime", _showTime);
        field("HideTime", _hideTime);
    }

private:
    void SetActiveCharacter(CharacterType character);

    DialoguePositionType _dialoguePositionType = DialoguePositionType::Left;
    Ref<UiRect> _person; // who is there stands on it
    float _hiddenAt = 0; // beside the screen, seen from the place
    float _showTime = 0.4f, _hideTime = 0.25f;

    std::map<CharacterType, Ref<DialogueCharacterView>> _characters;
    CharacterType _visibleCharacter = CharacterType::None;
};

/// The order in which people come for the first phrase: the speaker last, but for whoever stands beside him.
std::vector<QuestCharacterModel> SortByAppearance(std::vector<QuestCharacterModel> members);

/// Who speaks. In a first phrase without a speaker it becomes the first of them; later nobody does, on the left.
QuestCharacterModel FindSpeaker(std::vector<QuestCharacterModel>& members, bool isFirstPhrase);

/// The name of the speaker, where his portrait meets what he says.
class DialogueBadgeView final : public Component {
public:
    void Show(const std::string& name, const UiRect& speakersPlace);
    void Describe(auto& field) {
        field("Name", _characterName, Required);
        field("Offset", _offset);
        field("Farthest", _farthest);
    }

private:
    Ref<Label> _characterName;
    // From the middle of the screen.
    float _offset = 40;    // a long name does not come nearer
    float _farthest = 600; // nor does any go beyond
};
