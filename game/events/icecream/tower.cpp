#include "game/events/icecream/tower.h"

#include "engine/scene/component_class.h"
#include "engine/ui/ui_motion.h"
#include "game/events/event_facade.h"
#include "game/frame/sound/sound_provider.h"

COMPONENT(IceCreamProgressView)
COMPONENT(IceCreamProgressDialogueObject)

// ---- The tower

void IceCreamProgressView::Init(int wins, int gifts, ISoundProvider* sounds) {
    _sounds = sounds;
    _giftsCount = gifts;
    _spoon->Object().SetActive(wins > 1);
    for (size_t i = 0; i < _balls.size(); i++) _balls[i]->Object().SetActive(static_cast<int>(i) < wins / 2);
    for (size_t i = 0; i < _gifts.size(); i++) {
        bool isReached = static_cast<int>(i) < gifts;
        _gifts[i].Glow->Object().SetActive(isReached);
        _gifts[i].Check->SetActive(isReached);
        _gifts[i].Box->SetColor({1, 1, 1, isReached ? 0.7f : 1});
        _gifts[i].Mark->SetPicture(isReached ? _markDone : _markToCome);
        _gifts[i].Level->SetActive(false);
    }
    _pointer->SetAnchoredPosition(PointerAt(wins));
}

Vector2 IceCreamProgressView::PointerAt(int wins) const {
    return _pointerFrom + (_pointerTo - _pointerFrom) * (static_cast<float>(std::clamp(wins, 0, Highest)) / Highest);
}

void IceCreamProgressView::ShowGifts(const GameEventProgress& progress, const std::vector<std::string>& levels,
                                     ILocalizationProvider& localization) {
    _localization = &localization;
    _rewards.clear();
    for (size_t i = 0; i < _gifts.size(); i++) {
        _rewards.push_back(progress.GetStageRewards(static_cast<int>(i)));
        _gifts[i].Glow->Object().SetActive(true);
        _gifts[i].LevelText->SetText(i < levels.size() ? levels[i] : "");
        if (static_cast<int>(i) >= _giftsCount)
            _gifts[i].Place->Object().Find<Button>()->Clicked.Subscribe(this, [this, i] { ShowBubble(i); });
    }
}

void IceCreamProgressView::ShowBubble(size_t gift) {
    for (size_t i = 0; i < _gifts.size(); i++)
        _gifts[i].Level->SetActive(i == gift && !_gifts[i].LevelText->Text().empty());
    _reward->Object().SetParent(_gifts[gift].BubblePlace.Get(), KeepPlace::Local);
    _reward->RectTransform().SetAnchoredPosition({});
    _reward->Object().SetActive(true);
    _reward->Init(_rewards[gift], *_localization);
    _reward->Show();
}

Tween IceCreamProgressView::AnimateProgress(int wins, int gifts) {
    wins = std::min(wins, Highest);
    if (wins < 1) return {};
    Tween sequence =
        Sequence(this).Append(MoveAnchoredTo(_pointer, PointerAt(wins), 0.5f).Easing(Ease::InOutSine)).Wait(0.2f);
    bool isReached = gifts > _giftsCount && gifts <= static_cast<int>(_gifts.size());
    if (isReached) {
        const IceCreamGift& gift = _gifts[gifts - 1];
        sequence.Append([glow = gift.Glow] { glow->Object().SetActive(true); })
            .Append(PunchRotation(gift.Place, 12, 0.5f, 6));
    }
    if (wins % 2 == 0) sequence.Append(ShowBall(wins / 2 - 1));
    return sequence.Wait(0.2f);
}

/// It falls from above, and the tower feels it.
Tween IceCreamProgressView::ShowBall(size_t number) {
    if (number >= _balls.size()) return {};
    const Ref<Image>& ball = _balls[number];
    UiRect& place = UiRect::Of(ball->Object());
    Vector2 rest = place.AnchoredPosition();
    ball->SetColor({1, 1, 1, 0});
    place.SetAnchoredPosition(rest + Vector2{0, 100});
    Tween sequence = Sequence(this)
                         .Append([this, ball] {
                             ball->Object().SetActive(true);
                             _spoon->Object().SetActive(true);
                         })
                         .Append(FadeTo(ball, 1, 0.2f).Easing(Ease::OutSine))
                         .Join(MoveAnchoredTo(place, rest + Vector2{0, 110}, 0.2f))
                         .Append(MoveAnchoredTo(place, rest, 0.1f).Easing(Ease::InSine))
                         .Append([this] {
                             if (_sounds) _sounds->PlaySound(SoundGroup::AddSoft);
                         })
                         .Append(PunchScale(ball, {0.1f, -0.1f}, 0.3f, 4));
    if (number > 0) sequence.Join(PunchScale(_balls[0], {0.05f, -0.05f}, 0.5f, 3));
    return sequence;
}

Tween IceCreamProgressView::ShowCheckMark(int gifts) {
    const IceCreamGift& gift = _gifts[std::clamp<int>(gifts, 1, static_cast<int>(_gifts.size())) - 1];
    gift.Glow->Object().SetActive(true);
    gift.Box->SetColor({1, 1, 1, 0.7f});
    gift.Mark->SetPicture(_markDone);
    gift.Check->SetActive(true);
    gift.Check->SetLocalScale(0);
    return ScaleTo(gift.Check, 1, 0.2f).Easing(Ease::OutBack);
}

UiRect& IceCreamProgressView::GiftTransform(int gift) const {
    return *_gifts[std::clamp<int>(gift, 0, static_cast<int>(_gifts.size()) - 1)].Place;
}

std::vector<UiRect*> IceCreamProgressView::Balls() const {
    std::vector<UiRect*> seen;
    for (const auto& ball : _balls)
        if (ball->Object().IsActive()) seen.push_back(&UiRect::Of(ball->Object()));
    return seen;
}

// ---- In a dialogue

void IceCreamProgressDialogueObject::Initialize(IRuntimeGameEventProvider* events) {
    UiRect::Of(Object()).SetAnchoredPosition(_hidePos);
    for (IGameEventScenarioFacade* event : events->AllEvents())
        if (auto* tower = dynamic_cast<GameEventFacadeObject*>(event);
            tower && event->EventName() == GameEventType::IceCream)
            _tower->Init(tower->Progress().GetTotalProgress(GameEventTarget::Levels), 0, nullptr);
}

Tween IceCreamProgressDialogueObject::Show() {
    if (std::exchange(_isShown, true)) return {};
    constexpr float Above = 75, BallAbove = 20, Rise = 0.5f, Fall = 0.2f;
    UiRect& place = UiRect::Of(Object());
    _sequence.Kill();
    place.SetAnchoredPosition(_hidePos);
    _sequence = Sequence(this)
                    .Append(MoveAnchoredTo(place, _showPos + Vector2{0, Above}, Rise).Easing(Ease::Linear))
                    .Append(MoveAnchoredTo(place, _showPos, Fall).Easing(Ease::Linear));
    float delay = 0;
    std::vector<UiRect*> balls = _tower->Balls();
    for (UiRect* ball : balls) {
        float rest = ball->AnchoredPosition().Y;
        _sequence.Insert(Rise, MoveAnchoredYTo(*ball, rest + BallAbove, Fall).Easing(Ease::Linear))
            .Insert(Rise + Fall + delay, MoveAnchoredYTo(*ball, rest, Fall).Easing(Ease::InCirc));
        delay += 0.005f;
    }
    if (!balls.empty()) _sequence.Append(PunchScale(*balls[0], {0.05f, -0.05f}, 2, 3));
    return _sequence;
}

Tween IceCreamProgressDialogueObject::Hide() {
    _isShown = false;
    _sequence.Kill();
    return _sequence = MoveAnchoredTo(UiRect::Of(Object()), _hidePos, 0.2f);
}
