// A player of the whole game who has come so far that he may race. It is Thursday, and the boats are at the start.
#pragma once
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/stage_progress.h"
#include "game/tournament_boats/boat_calendar.h"
#include "game/tournament_boats/boat_player.h"
#include "game/tournament_boats/boat_startup.h"
#include "game/tournament_boats/league_service.h"
#include "game/tournament_boats/rivals.h"
#include "tests/game/game_cut_short.h"

struct RacingPlayer : GameCutShort {
    const DateTime Thursday{2026, 5, 7, 9, 0, 0, DateKind::Utc};

    template <class T>
    static T& Get() {
        return Services().Get<T>(); // all that races lives as long as the game
    }
    void BeginToRace(int level = 20) {
        Clock.SetDate(Thursday);
        Begin();
        SetHighestLevel(level);
        Get<TournamentBoatRunner>().NotifySignal(RemoteConfigLoadSignal());
    }
    static void SetHighestLevel(int level) {
        auto& progress = Get<IDistrictLevelProgressProvider>();
        progress.GetUserProgress(DistrictType::CookingCity).MaxAvailableLevel = level;
        progress.Save();
    }
    static TournamentBoatInformer& Status() { return Get<TournamentBoatInformer>(); }
    static TournamentBoatLeagueService& Race() { return Get<TournamentBoatLeagueService>(); }
    static const TournamentBoatDataModel& Row() { return Get<TournamentBoatPlayerModelApplicator>().Row(); }

    static void ComeToTown() {
        Get<TournamentBoatRunner>().NotifySignal(SceneReadySignal(SceneType::Meta, true, SceneType::Meta));
    }
    static void Win(LevelDifficulty difficulty, LevelType type = LevelType::None) {
        LevelResultModel level;
        level.Difficulty = difficulty;
        level.LevelType = type;
        level.Status = LevelResultStatus::Won;
        Get<TournamentBoatAddPointsCoreGame>().OnWinLevel(level);
    }
};
