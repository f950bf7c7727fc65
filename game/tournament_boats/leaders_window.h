// The boat race itself. The boats go from where they were last seen to where they are now. One that reaches the finish
// bursts the chest of its place, and the player opens his own in the window of rewards; he owns it already.
#pragma once
#include "game/tournament_boats/boat_windows.h"
#include "game/tournament_boats/league_service.h"
#include "game/tournament_boats/race_views.h"

class SkeletonGraphicAdapter;

/// Places along the track in the first lane. Each further one lies so much beside it.
struct TournamentBoatLane {
    float Start = 0, Finish = 0, Gift = 0, Lean = 0;

    FIELDS(Start, Finish, Gift, Lean)
};

class TournamentBoatLeadersWindow final : public WindowViewOf<TournamentBoatWindowServices> {
public:
    void OnInitialized(const CustomObject& payload) override;
    bool IsRewarding() const { return _isRewarding; }
    /// The chest opens before the race, which goes on in the dark.
    void Hide() override;
    /// The window of rewards has gone.
    void Unblock() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Header", _header, Required);
        field("Info", _infoButton, Required);
        field("Timer", _timer, Required);
        field("Description", _description, Required);
        field("Value", _richText);
        field("Rows", _rows, Required);
        field("Boats", _boats, Required);
        field("Chests", _chests, Required);
        field("Lane", _lane, Required);
        field("MoveSpeed", _moveSpeed);
        field("Crowd", _crowd);
        field("Confetti", _confetti);
        field("Pedestal", _pedestal, Required);
        field("Pedestals", _pedestals, Required);
        field("OwnChest", _ownChest, Required);
        field("OwnBubble", _ownBubble, Required);
        field("OwnTap", _ownTap, Required);
        field("Top", _topPieces);
    }

protected:
    bool CanHurry() const override { return _sequence.IsAlive() || _isRewarding; }
    void CloseWindow(const CustomObject& payload) override;
    void OnLocalizationChange() override { ShowTexts(); }
    void UnsubscribeActions() override;

private:
    size_t Count() const { return std::min({_members.size(), _rows.size(), _boats.size()}); }
    void ShowTexts();
    void ShowMembers();
    float PlaceOf(size_t lane, int points) const;
    void ShowBoat(size_t lane, float x, float points);
    /// Who leads right now, also while all are on their way.
    void ShowStandings();
    /// What the player wins when it stays so.
    void ShowOwnChest(int place);

    Tween ShowUsers();
    Tween AnimateCarsProgress();
    Tween Drive(size_t lane);
    void Cheer(float seconds);
    void GiftExplode(size_t lane);
    void Rest();
    void OpenChest();

    Ref<TournamentBoatLeagueHeaderComponent> _header;
    Ref<Button> _infoButton;
    Ref<AutoFormatTimerView> _timer;
    Ref<Label> _description;
    std::string _richText = "{x}";
    std::vector<Ref<TournamentBoatLeadersUserView>> _rows;    // these three in the order of the places
    std::vector<Ref<TournamentBoatLeadersCarView>> _boats;    // ...
    std::vector<Ref<TournamentBoatLeadersChestView>> _chests; // of those who win one
    TournamentBoatLane _lane;
    float _moveSpeed = 25; // points in a second, on a track of 100
    std::vector<Ref<SceneObject>> _crowd;
    std::vector<Ref<Particles>> _confetti; // for the player at the finish
    Ref<Image> _pedestal;
    std::vector<PictureRef> _pedestals; // of the first league first
    Ref<SkeletonGraphicAdapter> _ownChest;
    Ref<RewardBubbleView> _ownBubble;
    Ref<Button> _ownTap;
    std::vector<Ref<SceneObject>> _topPieces; // in the place of which the counters are seen

    std::vector<TournamentBoatMember> _members;
    std::vector<float> _shownPoints; // of each boat
    int _trackLenght = 0;
    bool _isRewarding = false;
    Tween _sequence;
};
