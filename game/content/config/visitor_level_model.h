// How visitors come and behave in the running level. Its scene has one record of each, which all visitors share.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/fields.h"

#include <vector>

ENUM(VisitorSlotLocation, Left = 0, LeftCenter = 1, RightCenter = 2, Right = 3)
ENUM(VisitorsSide, Left = 0, Right = 1)
/// Happy and RageQuit are how somebody leaves.
ENUM(VisitorMood, Likely = 0, Worried = 1, Mad = 2, Happy = 3, RageQuit = 4)

struct VisitorMoodModel {
    float AdditionalWaitingTime = 0; // when a dish of the order arrives
    float LikeToWorriedPercentage = 0;
    float WorriedToMadPercentage = 0;
    float WaitTime = 0;
    bool VisitorNoGoAway = false;

    void Update(const VisitorMoodModel& model) { *this = model; }
    FIELDS(AdditionalWaitingTime, LikeToWorriedPercentage, WorriedToMadPercentage, WaitTime, VisitorNoGoAway)
};

struct VisitorLevelModel {
    float FirstVisitorArrivalCooldown = 0;
    float VisitorArrivalCooldown = 0;
    float VisitorSpawnCooldown = 0;
    float MaxSpeed = 0;
    float MinSpeed = 0;
    int SoloVisitorsCount = 0;
    int MaxConcurrentVisitorsCount = 0;
    ::VisitorMoodModel VisitorMoodModel;
    std::vector<VisitorSlotLocation> VisitorSlots;
    std::vector<VisitorSlotLocation> LockedSlots;
    bool ActivateQueueFromTutorial = false;
    std::vector<VisitorsSide> VisitorSideSet;
    std::vector<VisitorsSide> VisitorExitSideSet;

    void Update(const VisitorLevelModel& model) { *this = model; }
};
