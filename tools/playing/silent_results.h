// A player whose levels are not saved. What is known of them can be set.
#pragma once
#include "game/level/level_result.h"

struct SilentResults final : ILevelResultProvider {
    ::LevelResultModel Model;
    const ::LevelResultModel& LevelResultModel() const override { return Model; }
    void StartLevel() override {}
    void StartCooking() override {}
    void SetTaught(bool) override {}
    void WonLevel(const LevelRewards&, int) override {}
    void LostLevel() override {}
    void ExitLevel() override {}
    void SafeExitLevel() override {}
    void ResetPenalty() override {}
    void Settle() override {}
};
