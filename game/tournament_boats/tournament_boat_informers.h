// How the boat races stand, as their greetings and icons ask for it.
#pragma once
#include "engine/base/enumerations.h"

ENUM(TournamentBoatStatus, Unable = 0, Waiting = 1, CanStart = 2, Running = 3, NeedClose = 4)
ENUM(UserTournamentBoatState, NonActive = 0, RaceParticipant = 1, FinishTrack = 2, Qualification = 3, StartNewTrack = 4)
/// The boats become larger: rowing boats, sailing boats, steamers.
ENUM(TournamentBoatLeagueType, First = 0, Second = 1, Third = 2)
/// How much somebody plays.
ENUM(TournamentBoatUserActivityType, LowActive = 1, Active = 2, HighActive = 3, SuperActive = 4)

class ITournamentBoatInformer {
public:
    virtual ~ITournamentBoatInformer() = default;
    virtual TournamentBoatStatus LocalStatus() = 0;
};

class ITournamentBoatPlayerInformer {
public:
    virtual ~ITournamentBoatPlayerInformer() = default;
    virtual UserTournamentBoatState UserState() = 0;
};

class ITournamentBoatLeagueInformer {
public:
    static constexpr int LastWinner = 3; // place

    virtual ~ITournamentBoatLeagueInformer() = default;
    /// The winner's is 1.
    virtual int GetCurrentUserPlace() = 0;
    virtual bool IsLeagueFinished() = 0;
};
