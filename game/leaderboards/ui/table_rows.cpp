#include "game/leaderboards/ui/table_rows.h"

#include "engine/scene/component_class.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_area.h"
#include "game/leaderboards/leagues.h"

COMPONENT(LeaderboardPlayerPanelView)
COMPONENT(LeaderboardTable)

// ---- A row

void LeaderboardPlayerPanelView::BindMember(LeaderboardMemberInfo member, const LeagueDefinition& league) {
    _member = std::move(member);
    _league = league.League;
    _leagueImage->SetPicture(Pictures::Get(league.Icon.Key()));
    _avatar->SetPicture(_member.AvatarSprite);
    _pointsText->SetText(std::to_string(_member.Points));
    if (_member.IsPlayer) {
        _back->SetPicture(_playerBack);
        _nameText->SetKey("wnd.LeaderBoardPlayer.description");
    } else {
        _nameText->SetText(_member.UserName.empty() ? "–" : _member.UserName);
    }
    UpdatePlace(_member.Place);
}

void LeaderboardPlayerPanelView::UpdatePlace(int place) {
    constexpr int MostPlacesUp = 10, FirstPlaceDown = 36; // as the server counts them
    for (size_t i = 0; i < _medals.size(); i++) _medals[i]->SetActive(place == static_cast<int>(i) + 1);
    bool hasMedal = place >= 1 && place <= static_cast<int>(_medals.size());
    _placementText->SetText(hasMedal ? "" : std::to_string(place));
    _up->SetActive(place >= 1 && place <= MostPlacesUp && _league != LeagueType::Caviar);
    _down->SetActive(place >= FirstPlaceDown && _league != LeagueType::Milk);
    _boxReward->Object().SetActive(IsRewardedPlace(place));
    if (IsRewardedPlace(place))
        _boxReward->Object().Find<Image>()->SetPicture(
            _boxes[std::min(static_cast<size_t>(place) - 1, _boxes.size() - 1)]);
}

void LeaderboardPlayerPanelView::Shine() {
    if (!_shine) _shine = ShineAnimationFactory().CreateAnimation(*_back);
    _shine->StartShine(Tween::Endless);
}

void LeaderboardPlayerPanelView::PlayUpdateCountersAnimation(int previous, int current) {
    constexpr float CountTime = 1;
    Shine();
    TweenCounter(this, previous, current, CountTime, [this](int now) { _pointsText->SetText(std::to_string(now)); });
}

Tween LeaderboardPlayerPanelView::ChangePlaceAnimation(int from, int to, float seconds) {
    Shine();
    return TweenCounter(this, from, to, seconds, [this](int now) { UpdatePlace(now); });
}

// ---- All of them

void LeaderboardTable::Fill(Members members, MakeRow makeRow) {
    constexpr int SeenAtOnce = 12;
    _members = std::move(members);
    _makeRow = std::move(makeRow);
    auto player = std::ranges::find_if(_members, &LeaderboardMemberInfo::IsPlayer);
    _first = _middle = player == _members.end() ? 0 : static_cast<size_t>(player - _members.begin());
    AddRows(SeenAtOnce);
    StartTask(this, AddOtherRows());
}

Task<> LeaderboardTable::AddOtherRows() {
    constexpr int RowsInFrame = 8;
    while (!IsWhole()) {
        co_await NextFrame();
        AddRows(RowsInFrame);
    }
}

/// From the middle on, above and below in turn.
void LeaderboardTable::AddRows(int count) {
    for (; count > 0 && !IsWhole(); count--) {
        size_t next = _first + _rows.size();
        bool isAbove = next == _members.size() || (_first > 0 && _middle - _first < next - _middle);
        if (isAbove) next = --_first;
        LeaderboardPlayerPanelView* row = _makeRow(_list->Content()->Object(), _members[next]);
        if (isAbove) row->Object().SetSiblingIndex(0);
        _rows.insert(isAbove ? _rows.begin() : _rows.end(), row);
    }
    Layouts::Settle();
    if (LeaderboardPlayerPanelView* player = PlayerRow())
        _list->SetVerticalPosition(ChangeTablePositionAnimation::CentreOf(*_list, player->RectTransform()));
}

LeaderboardPlayerPanelView* LeaderboardTable::PlayerRow() const {
    if (_middle >= _members.size() || !_members[_middle].IsPlayer) return nullptr;
    return _rows[_middle - _first].Get();
}

void LeaderboardTable::MovePlayer(int to, std::function<void()> callback) {
    StartTask(this, Climb(to, std::move(callback)));
}

Task<> LeaderboardTable::Climb(int to, std::function<void()> callback) {
    while (!IsWhole()) co_await NextFrame();
    _climb->Run(_rows, *_list, static_cast<int>(_middle), to, [this, callback = std::move(callback)] {
        PlayerRow()->UpdatePlace(PlayerRow()->Member().Place);
        if (callback) callback();
    });
}
