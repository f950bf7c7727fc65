// A player whose levels and lives are not saved. What is known of them can be set.
#pragma once
#include "game/level/level_result.h"
#include "game/level/lives/user_health.h"

struct SilentResults final : ILevelResultProvider {
    ::LevelResultModel Model;
    const ::LevelResultModel& LevelResultModel() const override { return Model; }
    void StartLevel() override {}
    void StartCooking() override {}
    void WonLevel(const LevelRewards&, int) override {}
    void LostLevel() override {}
    void ExitLevel() override {}
    void SafeExitLevel() override {}
    void ResetPenalty() override {}
};

struct SilentLives final : IUserHealthFacade {
    UserHealthState State = UserHealthState::Full;
    Event<int> Changed;
    int MaxHealth() const override { return 5; }
    int CurrentHealth() const override { return State == UserHealthState::Empty ? 0 : 5; }
    UserHealthState GetState() const override { return State; }
    void ChangeHealth(int, ChangeHeathReason) override {}
    void SetEndlessHealth(bool) override {}
    Event<int>& OnLivesChange() override { return Changed; }
    float HealthRestoreTimeLeft() const override { return 0; }
    float EndlessHealthTimeLeft() const override { return 0; }
    void AddEndlessHealthDuration(float) override {}
    float TotalSecondsRestoreHealth() const override { return -1; }
    bool HandleLeaveLevel(const DateTime&) override { return false; }
};
