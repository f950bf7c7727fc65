#include "game/leaderboards/season_timer.h"

#include "game/leaderboards/leaderboard_settings.h"

#include <algorithm>

void LeaderboardTournamentTimer::UpdateTimer(std::function<void()> onEnd) {
    DateTime now = TimeProvider::UtcNow();
    if (_season.IsRunning(now)) {
        _isTournamentFinished = false;
        CountTo(_season.EndDate(), [this, onEnd = std::move(onEnd)] {
            if (onEnd) onEnd();
            _isTournamentFinished = true;
            std::string line(60, '-');
            Logger::LogLeaderboard(line + "END_TOURNAMENT" + line.substr(8));
            CountResultsTime(_season.EndDate());
            TournamentEndEvent();
        });
        return;
    }
    _isTournamentFinished = true;
    if (_season.IsTournamentSummarizing())
        CountResultsTime(_season.EndDate());
    else if (const LeaderboardCalendarDateDef* next = _config.Calendar().Next(now))
        CountTo(next->StartDate);
}

/// Dates of seasons are UTC, but what the player sees is counted on his own clock.
void LeaderboardTournamentTimer::CountTo(const DateTime& end, std::function<void()> callback) {
    StartTimer(end.ToLocal(), std::move(callback));
}

void LeaderboardTournamentTimer::CountResultsTime(const DateTime& seasonEnd) {
    CountTo(seasonEnd + TimeSpan::FromMinutes(_config.DowntimeMinuteAfterTournament()));
}

LeaderboardMissedTournamentState LeaderboardMissedTournamentStateProvider::State() {
    if (!_state) _state = FindState();
    return *_state;
}

LeaderboardMissedTournamentState LeaderboardMissedTournamentStateProvider::FindState() const {
    std::vector<LeaderboardCalendarDateDef> dates = _config.Calendar().Dates;
    std::ranges::stable_sort(dates, {}, [](const auto& season) { return DateTime(season.StartDate); });
    auto own = std::ranges::find_if(dates, [&](const auto& season) {
        return season.StartDate == _season->StartDate && season.EndDate == _season->EndDate;
    });
    if (own == dates.end()) return LeaderboardMissedTournamentState::MissedALot;
    // The latest one that has begun.
    DateTime now = TimeProvider::UtcNow();
    auto next = std::ranges::find_if(dates, [&](const auto& season) { return season.StartDate > now; });
    return own + 1 == next ? LeaderboardMissedTournamentState::NotMissed : LeaderboardMissedTournamentState::MissedALot;
}
