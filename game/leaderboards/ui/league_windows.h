// After a tournament: in which league the player goes on.
#pragma once
#include "game/ui/windows/window_controller.h"

class Image;
class Label;
class LeaderboardModel;
class LeaderboardTournamentResultSaver;
enum class LeagueType : int;
struct LeagueConfig;
struct LeagueDefinition;

struct LeaderBoardUpdateLeagueInfrastructure {
    const ::LeagueConfig& LeagueConfig;
    LeaderboardTournamentResultSaver& TournamentResultSaver;
    LeaderboardModel& Season;
};

class LeaderBoardUpdateLeagueWindowView final : public WindowView {
public:
    /// Null: one that is not known.
    void SetActiveLeague(const LeagueDefinition* league);
    /// "up", "stay" or "down".
    void SetTexts(const std::string& change);
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Title", _titleLabel, Required);
        field("Message", _messageText, Required);
        field("League", _leagueLabel, Required);
        field("Icon", _icon, Required);
        field("Back", _back, Required);
    }

private:
    Ref<Label> _titleLabel, _messageText, _leagueLabel;
    Ref<Image> _icon, _back;
};

class LeaderBoardLeagueWindowController final
    : public WindowControllerOf<LeaderBoardUpdateLeagueInfrastructure, LeaderBoardUpdateLeagueWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;
};

/// One of the leagues in the row that shows all of them. The player's own one shines.
class MainWindowLeagueIconView final : public Component {
public:
    void InitView(const LeagueDefinition& league, LeagueType mainLeague);
    void Describe(auto& field) {
        field("Image", _leagueImage, Required);
        field("Shine", _shineImage, Required);
    }

private:
    Ref<Image> _leagueImage;
    Ref<SceneObject> _shineImage;
};
