// The rows of a league's table, and the way of the player's own one to its new place.
//
//     _table->Fill(members, [&](SceneObject& list, const LeaderboardMemberInfo& member) { return ... });
//     _table->MovePlayer(2, [] { ... });                  // to the third row: the first is 0
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/leaderboards/table_members.h"
#include "game/leaderboards/ui/table_climb.h"
#include "game/ui/widgets/shine_effect.h"

struct LeagueDefinition;

class LeaderboardPlayerPanelView final : public Component {
public:
    void BindMember(LeaderboardMemberInfo member, const LeagueDefinition& league);
    const LeaderboardMemberInfo& Member() const { return _member; }
    /// The place that is shown may be an older one.
    void UpdatePlace(int place);
    void PlayUpdateCountersAnimation(int previous, int current);
    Button& Box() const { return *_boxReward; }

    UiRect& RectTransform() const { return UiRect::Of(Object()); }
    /// Counts the place that is shown.
    Tween ChangePlaceAnimation(int from, int to, float seconds);

    void Describe(auto& field) {
        field("Back", _back, Required);
        field("PlayerBack", _playerBack, Required);
        field("Medals", _medals, Required);
        field("Place", _placementText, Required);
        field("Avatar", _avatar, Required);
        field("Name", _nameText, Required);
        field("Points", _pointsText, Required);
        field("League", _leagueImage, Required);
        field("Up", _up, Required);
        field("Down", _down, Required);
        field("Box", _boxReward, Required);
        field("Boxes", _boxes, Required);
    }

private:
    void Shine();

    Ref<Image> _back, _avatar, _leagueImage;
    PictureRef _playerBack;
    std::vector<Ref<SceneObject>> _medals; // of the first places; they have their numbers on them
    Ref<Label> _placementText, _nameText, _pointsText;
    Ref<SceneObject> _up, _down;
    Ref<Button> _boxReward;
    std::vector<PictureRef> _boxes; // of the first places; the last one is that of all others who get one

    LeaderboardMemberInfo _member;
    LeagueType _league = LeagueType::None;
    std::unique_ptr<IShineAnimation> _shine;
};

class LeaderboardTable final : public Component {
public:
    using Members = LeaderboardMemberService::Members;
    using MakeRow = std::function<LeaderboardPlayerPanelView*(SceneObject& list, const LeaderboardMemberInfo& member)>;
    /// They stand in this order, with the player's row in the middle. What can be seen is there at once, all else some
    /// frames later.
    void Fill(Members members, MakeRow makeRow);
    /// Null when the player is not among them.
    LeaderboardPlayerPanelView* PlayerRow() const;
    /// As soon as all rows are there.
    void MovePlayer(int to, std::function<void()> callback);

    void Describe(auto& field) {
        field("List", _list, Required);
        field("Climb", _climb, Required);
    }

private:
    bool IsWhole() const { return _rows.size() == _members.size(); }
    void AddRows(int count);
    Task<> AddOtherRows();
    Task<> Climb(int to, std::function<void()> callback);

    Ref<ScrollArea> _list;
    Ref<ChangeTablePositionAnimation> _climb;

    Members _members;
    MakeRow _makeRow;
    size_t _middle = 0; // of the members: the player, or else the first one
    size_t _first = 0;  // that has a row
    std::vector<Ref<LeaderboardPlayerPanelView>> _rows;
};
