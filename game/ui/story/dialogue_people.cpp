#include "game/ui/story/dialogue_people.h"

#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/ui/label.h"
#include "game/frame/log/logger.h"
#include "game/ui/story/dialogue_resources.h"

#include <cmath>

DESCRIBED(DialogueCharacterViewAnimationParameters)
COMPONENT(DialogueCharacterView)
COMPONENT(DialogueCharacterContainerView)
COMPONENT(DialogueBadgeView)

// ---- A portrait

bool DialogueCharacterView::AddEmotion(CharacterEmotion emotion, const PictureRef& picture) {
    if (!picture) return false;
    Image& state = Object().Scene()->Make(NameOf(emotion), &Object()).Add<Image>();
    state.SetPicture(picture);
    state.Place().FillParent();
    state.SetAlpha(0);
    _states[emotion] = &state;
    return true;
}

Tween DialogueCharacterView::SetStateAndEmotion(bool isActive, CharacterEmotion emotion, bool instant) {
    _activateTween.Kill();
    float target = isActive ? _parameters->MaxScale : _parameters->MinScale;
    float way = _parameters->MaxScale - _parameters->MinScale;
    float share = std::abs(way) < 0.00001f ? 0 : std::abs(target - Object().LocalScale().X) / std::abs(way);
    ShowEmotion(emotion, isActive ? _parameters->ActiveColor : _parameters->InactiveColor,
                instant ? 0 : _parameters->FadeTime);
    if (instant) {
        Object().SetLocalScale(target);
        return {};
    }
    return _activateTween = ScaleTo(Object(), target, share * _parameters->ScalingTime);
}

// The new face lies above the old one, which stays until it is covered: nobody becomes transparent in between.
void DialogueCharacterView::ShowEmotion(CharacterEmotion emotion, Color light, float seconds) {
    for (const auto& [each, state] : _states) {
        bool isWanted = each == emotion;
        if (isWanted) state->Object().SetAsLastSibling();
        KillTweensOf(state.Get());
        Color color = light.WithAlpha(isWanted ? 1.0f : 0.0f);
        if (seconds > 0)
            ColorTo(state, color, seconds).Easing(isWanted ? Ease::OutQuad : Ease::InQuart);
        else
            state->SetColor(color);
    }
}

// ---- A place

DialogueCharacterView*
DialogueCharacterContainerView::GetOrCreateView(const QuestCharacterModel& member, ILocalResourcesProvider& resources,
                                                const DialogueCharacterViewAnimationParameters& parameters) {
    Ref<DialogueCharacterView>& view = _characters[member.Character];
    if (!view) {
        SceneObject& portrait = Object().Scene()->Make(NameOf(member.Character), &_person->Object());
        UiRect::Of(portrait).FillParent();
        UiRect::Of(portrait).SetPivot({0.5f, 0});
        view = &portrait.Add<DialogueCharacterView>();
        view->InitView(parameters);
        portrait.SetActive(false);
    }
    if (!view->HasEmotion(member.Emotion) &&
        !view->AddEmotion(member.Emotion,
                          resources.GetItemSync<Picture>(PortraitKey(member.Character, member.Emotion)))) {
        Logger::LogError(Format("Character asset reference binding was not found: {0}", member.Character));
        return nullptr;
    }
    return view.Get();
}

Tween DialogueCharacterContainerView::ShowMember(const QuestCharacterModel& member, DialogueCharacterView& view) {
    Tween sequence = Sequence(this);
    if (member.IsActive) sequence.Append([this] { Object().SetAsLastSibling(); });
    if (_visibleCharacter == member.Character)
        return sequence.Append(view.SetStateAndEmotion(member.IsActive, member.Emotion, false));
    sequence.Append(Hide());
    return sequence
        .Append([this, &view, who = member.Character, isActive = member.IsActive, emotion = member.Emotion] {
            SetActiveCharacter(who);
            view.SetStateAndEmotion(isActive, emotion, true);
        })
        .Append(MoveAnchoredXTo(_person, 0, _showTime).Easing(Ease::OutBack, 0.9f));
}

Tween DialogueCharacterContainerView::Hide() {
    bool isEmpty = std::exchange(_visibleCharacter, CharacterType::None) == CharacterType::None;
    if (isEmpty && _person->AnchoredPosition().X == _hiddenAt) return {};
    return MoveAnchoredXTo(_person, _hiddenAt, _hideTime).Easing(Ease::InQuad);
}

void DialogueCharacterContainerView::HideAtOnce() {
    SetActiveCharacter(CharacterType::None);
    _person->SetAnchoredPosition({_hiddenAt, _person->AnchoredPosition().Y});
}

void DialogueCharacterContainerView::SetActiveCharacter(CharacterType character) {
    _visibleCharacter = character;
    for (const auto& [who, view] : _characters)
        if (view) view->Object().SetActive(who == character);
}

// ---- Who comes when

static auto FindActive(std::vector<QuestCharacterModel>& members) {
    return std::find_if(members.begin(), members.end(), [](const auto& member) { return member.IsActive; });
}

QuestCharacterModel FindSpeaker(std::vector<QuestCharacterModel>& members, bool isFirstPhrase) {
    auto speaker = FindActive(members);
    if (speaker != members.end()) return *speaker;
    if (!isFirstPhrase || members.empty()) return {};
    members.front().IsActive = true;
    return members.front();
}

static DialoguePositionType Beside(DialoguePositionType position) {
    switch (position) {
    case DialoguePositionType::Left: return DialoguePositionType::LeftSecond;
    case DialoguePositionType::LeftSecond: return DialoguePositionType::Left;
    case DialoguePositionType::Right: return DialoguePositionType::RightSecond;
    case DialoguePositionType::RightSecond: return DialoguePositionType::Right;
    case DialoguePositionType::None: break;
    }
    return DialoguePositionType::None;
}

std::vector<QuestCharacterModel> SortByAppearance(std::vector<QuestCharacterModel> members) {
    auto place = FindActive(members);
    if (place == members.end()) return members;
    QuestCharacterModel speaker = std::move(*place);
    members.erase(place);
    std::optional<QuestCharacterModel> partner;
    auto beside = std::find_if(members.begin(), members.end(),
                               [where = Beside(speaker.Position)](const auto& one) { return one.Position == where; });
    if (beside != members.end()) {
        partner = std::move(*beside);
        members.erase(beside);
    }
    auto isSecond = [](const QuestCharacterModel& one) {
        return one.Position != DialoguePositionType::Left && one.Position != DialoguePositionType::Right;
    };
    if (members.size() == 2 && isSecond(members[0])) std::swap(members[0], members[1]);
    members.push_back(std::move(speaker));
    if (partner) members.insert(members.begin() + 1, std::move(*partner));
    return members;
}

// ---- His name

void DialogueBadgeView::Show(const std::string& name, const UiRect& speakersPlace) {
    _characterName->SetText(name);
    UiRect& place = UiRect::Of(Object());
    float x = speakersPlace.PointIn(*Object().Parent()).X;
    float half = place.Length(Axis::X) * Object().LocalScale().X / 2;
    float distance = std::max(std::min(std::abs(x), _farthest - half), _offset + half);
    place.SetAnchoredPosition({std::copysign(distance, x), place.AnchoredPosition().Y});
}
