#include "game/tournament_boats/race_views.h"

#include "engine/scene/component_class.h"
#include "engine/ui/ui_motion.h"
#include "game/tournament_boats/boat_windows.h"
#include "game/tournament_boats/league_service.h"

COMPONENT(TournamentBoatLeadersCarView)
COMPONENT(TournamentBoatLeadersUserView)
COMPONENT(TournamentBoatLeadersChestView)

// ---- A boat

void TournamentBoatLeadersCarView::Init(const TournamentBoatMember& member, TournamentBoatLeagueType league) {
    ShowPictureOf(league, member.IsPlayer ? _playerBoats : _rivalBoats, *_body);
    _face->SetPicture(BoatAvatar(member.AvatarId));
}

void TournamentBoatLeadersCarView::SetShown(bool isShown) {
    Object().SetActive(isShown);
    _tag->Object().SetActive(isShown);
}

void TournamentBoatLeadersCarView::ShowAt(float x, int points) {
    auto& place = *Object().Find<UiRect>();
    place.SetAnchoredPosition({x, place.AnchoredPosition().Y});
    _tag->SetAnchoredPosition({x, _tag->AnchoredPosition().Y});
    _tag->Object().FindBelow<Label>()->SetText(std::to_string(points));
}

Tween TournamentBoatLeadersCarView::ShowTween() {
    constexpr float Aside = 240;
    _hull->SetAnchoredPosition({-Aside, 0});
    _hull->Object().SetLocalScale(0);
    _tag->Object().SetLocalScale(0);
    return Sequence(this)
        .Append([this] { _foam->Play(); })
        .Join(ScaleTo(_hull, 1, 0.15f))
        .Join(MoveAnchoredXTo(_hull, 0, 0.5f).Easing(Ease::OutQuad))
        .Append([this] { _foam->Stop(); })
        .Append(PunchRotation(_hull, -3, 1, 3))
        .Join(ScaleTo(_tag, 1, 0.3f).Easing(Ease::OutBack));
}

void TournamentBoatLeadersCarView::Depart() {
    TurnTo(_hull, 4, 0.25f);
    _foam->Play();
    _spray->Play();
}

void TournamentBoatLeadersCarView::Arrive() {
    Sequence(this).Append(TurnTo(_hull, -3, 0.2f)).Append(TurnTo(_hull, 0, 0.5f).Easing(Ease::OutBack));
    _foam->Stop();
    _spray->Stop();
}

void TournamentBoatLeadersCarView::Leap() {
    constexpr float Height = 26, Time = 0.2f;
    Sequence(this)
        .Append(MoveAnchoredYTo(_hull, Height, Time).Easing(Ease::OutQuad))
        .Append(MoveAnchoredYTo(_hull, 0, Time).Easing(Ease::InQuad));
}

// ---- A name

void TournamentBoatLeadersUserView::Init(const TournamentBoatMember& member, const std::string& name) {
    _back->SetPicture(member.IsPlayer ? _ownBack : _rivalBack);
    _face->SetPicture(BoatAvatar(member.AvatarId));
    _name->SetText(name);
}

void TournamentBoatLeadersUserView::ShowPlace(int place) {
    constexpr float Forward = 26;
    int before = std::exchange(_place, place);
    if (before == place) return;
    if (auto index = static_cast<size_t>(place) - 1; index < _medals.size()) _medal->SetPicture(_medals[index]);
    if (before == 0) return;
    bool gains = place < before;
    SceneObject& medal = _medal->Object();
    CompleteTweensOf(&medal);
    CompleteTweensOf(&Object());
    PunchScale(medal, gains ? Vector2(0.5f, 0.5f) : Vector2(-0.25f, -0.25f), 0.5f, 4);
    PunchPosition(Object(), {gains ? Forward : -Forward / 2, 0}, 0.4f, 2);
}

Tween TournamentBoatLeadersUserView::ShowTween() {
    Object().SetLocalScale(0);
    return ScaleTo(Object(), 1, 0.5f).Easing(Ease::OutBack);
}

// ---- A chest

void TournamentBoatLeadersChestView::Init(const std::vector<ShopProduct>& rewards,
                                          ILocalizationProvider& localization) {
    _bubble->Init(rewards, localization);
    _chest->Clicked.Subscribe(this, [this] { _bubble->Show(); });
}

Tween TournamentBoatLeadersChestView::ShowTween() {
    constexpr float Above = 50;
    SceneObject& chest = _chest->Object();
    Vector2 place = chest.LocalPosition().XY();
    chest.SetLocalScale(0);
    return Sequence(this)
        .Append(MoveLocalYTo(chest, place.Y + Above, 0))
        .Append(ScaleTo(chest, 1, 0.1f))
        .Append(MoveLocalYTo(chest, place.Y, 0.3f).Easing(Ease::InCubic))
        .Append(PunchScale(chest, {0.2f, -0.2f}, 0.75f, 6));
}

bool TournamentBoatLeadersChestView::Explosion() {
    if (!_chest->Object().IsActive()) return false;
    _bubble->Object().SetActive(false);
    _burst->Play();
    _chest->Object().SetActive(false);
    return true;
}
