// What analytics is told about lessons.
#pragma once
#include "game/names/tutorial_name_type.h"

class ITutorialAnalyticsEventObserver {
public:
    virtual ~ITutorialAnalyticsEventObserver() = default;
    virtual void OnTutorialStepStartEvent(TutorialNameType tutorial, int step) = 0;
    virtual void OnTutorialStepFinishEvent(TutorialNameType tutorial, int step) = 0;
};

/// For the first two lessons of a new player: how he fares in each of their steps. It serves one lesson at a time.
class IFirstSessionTutorialAnalyticsAdapter {
public:
    virtual ~IFirstSessionTutorialAnalyticsAdapter() = default;
    virtual void Init(TutorialNameType tutorial) = 0;
    /// Ends the step before, if there is one.
    virtual void OnNextStep() = 0;
    virtual void OnShow() = 0;
    /// He has tapped beside what he should tap.
    virtual void OnMissClick() = 0;
    virtual void OnMinimize() = 0;
};
