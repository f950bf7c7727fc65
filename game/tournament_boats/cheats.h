// The boat races as developers want them: a period that begins now, another kind of player, a race without a level
// before it.
#pragma once
#include "game/frame/signals/signals.h"
#include "game/tournament_boats/boat_configs.h"
#include "game/tournament_boats/boat_startup.h"
#include "game/tournament_boats/rivals.h"

class ConfigProvider;

struct TournamentBoatCheatCalendar {
    ConfigProvider& Documents;
    TournamentBoatCalendar& Calendar;

    /// From a minute ago on, for two hours.
    void AddCheatDate() const;
    /// Only what is still to come stays.
    void RemoveCurrentDate() const;
};

class TournamentBoatUserActivityCheatInformer final : public ITournamentBoatUserActivityInformer {
public:
    explicit TournamentBoatUserActivityCheatInformer(ITournamentBoatUserActivityInformer& informer)
        : _informer(informer) {}
    TournamentBoatUserActivityType CalculateUserActivity() override {
        return UseCheat ? ActivityType : _informer.CalculateUserActivity();
    }
    TournamentBoatPayableUserType CalculateUserPayable() override {
        return UseCheat ? PaymentType : _informer.CalculateUserPayable();
    }

    bool UseCheat = false;
    TournamentBoatUserActivityType ActivityType = TournamentBoatUserActivityType::LowActive;
    TournamentBoatPayableUserType PaymentType = TournamentBoatPayableUserType::NotPay;

private:
    ITournamentBoatUserActivityInformer& _informer;
};

/// Until the next level begins.
class TournamentBoatQualificationCheckerCheat final : public ITournamentBoatQualificationChecker,
                                                      public IChangeLevelResultListener {
public:
    explicit TournamentBoatQualificationCheckerCheat(ITournamentBoatQualificationChecker& checker)
        : _checker(checker) {}
    bool CheckQualificationIsFinished() override {
        return UseCheatQualification || _checker.CheckQualificationIsFinished();
    }
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const ChangeLevelResultSignal& signal) override;

    bool UseCheatQualification = false;

private:
    ITournamentBoatQualificationChecker& _checker;
};
