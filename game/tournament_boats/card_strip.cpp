#include "game/tournament_boats/card_strip.h"

#include "engine/base/random.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/texts/replace_text.h"
#include "game/tournament_boats/boat_calendar.h"
#include "game/tournament_boats/boat_player.h"
#include "game/tournament_boats/league_service.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(TournamentBoatSelectLevelItem)
COMPONENT(TournamentBoatSelectLevelView)

void TournamentBoatSelectLevelItem::Init(const TournamentBoatMember& member, int trackLenght) {
    if (member.IsPlayer) _back->SetPicture(_ownBack);
    _face->SetPicture(BoatAvatar(member.AvatarId));
    _points->SetText(std::to_string(member.Score));
    _finished->SetActive(member.Score >= trackLenght);
}

void TournamentBoatSelectLevelView::OnCreated() {
    _shownY = _strip->AnchoredPosition().Y;
    _button->Clicked.Subscribe(this, [this] { OnClick(); });
}

void TournamentBoatSelectLevelView::Init(TournamentBoatLeagueService& league) {
    int length = league.TrackLenght();
    _finishLineText->SetText(std::to_string(length));
    ShowPictureOf(league.CurrentLeague(), _crests, *_crest);
    std::vector<TournamentBoatMember> members = league.GetMembers();
    for (size_t i = 0; i < _items.size(); i++) {
        SceneObject& row = _items[i]->Object();
        row.SetActive(i < members.size());
        if (i >= members.size()) continue;
        _items[i]->Init(members[i], length);
        if (members[i].Score >= length) _finishLine->SetSiblingIndex(row.SiblingIndex()); // he stands behind the line
    }
}

void TournamentBoatSelectLevelView::ShowPoints(int points) {
    _tag->SetActive(points > 0);
    _tagText->SetText(ReplaceTextUtility::Replace(_richText, std::to_string(points)));
}

void TournamentBoatSelectLevelView::Show() {
    constexpr float Longer = 60;
    float height = _strip->Size().Y;
    _strip->SetAnchoredPosition({_strip->AnchoredPosition().X, _shownY + height + 2 * Longer});
    _tag->SetLocalScale(0);
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Append(MoveAnchoredYTo(_strip, _shownY, 0.25f).Easing(Ease::InSine))
                    .Append(MoveAnchoredYTo(_strip, _shownY - Longer / 2, 0.1f).Easing(Ease::OutSine))
                    .Append(MoveAnchoredYTo(_strip, _shownY, 1).Easing(Ease::OutElastic, 1, 0.5f))
                    .Insert(0.5f, ScaleTo(_tag, 1, 0.3f).Easing(Ease::OutBack)); // its button is there by then
    for (const auto& row : _items)
        _sequence.Insert(0.35f,
                         PunchRotation(row, Random::Shared().Between(1, 2), Random::Shared().Between(0.8f, 1.2f), 6));
}

void TournamentBoatSelectLevelView::Hide() {
    OnClick.Clear();
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Append(MoveAnchoredYTo(_strip, _shownY + _strip->Size().Y + 120, 0.25f).Easing(Ease::InSine))
                    .Then([this] { Object().SetActive(false); });
}

void TournamentBoatSelectLevelView::SetTimeLeft(float seconds) {
    if (seconds > 0 || !Object().IsActive()) return;
    ShowPoints(0);
    Hide();
}

void TournamentBoatCardFeature::Show(ILevelCard& card) {
    if (_services.Player.UserState() != UserTournamentBoatState::RaceParticipant) return Hide(); // decided meanwhile
    if (!_strip) {
        SceneObject* place = card.View().Transform().FindObject("Beside");
        if (!place) return;
        _strip =
            _services.Pieces.Create<TournamentBoatSelectLevelView>(PrefabType::TournamentBoatSelectLevelView, place);
        if (!_strip) return;
        _strip->Init(_services.League);
        _services.Timer.BindView(_strip.Get());
        _strip->OnClick.Subscribe(this, [&card] { card.Leave(WindowType::TournamentBoatLeadersWindow); });
    }
    _strip->ShowPoints(_services.Configs.GetPointsByDifficulty(card.Difficulty()));
    _strip->Show();
}

void TournamentBoatCardFeature::Hide() {
    if (!_strip) return;
    _services.Timer.UnBindView(_strip.Get());
    _strip->Hide();
    _strip = nullptr;
}
