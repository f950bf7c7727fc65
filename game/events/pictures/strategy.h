// The painter: each won level brings his picture a state further, a lost one washes it off. A finished picture is paid,
// and hung on the wall of his studio (room.h).
#pragma once
#include "game/events/event_strategy.h"

class ILevelResultProvider;
class ILoadScreenPresenter;

class PaintPictureExecutionStrategy final : public BaseGameEventExecutionStrategy {
public:
    PaintPictureExecutionStrategy(const Services& services, const LevelResultModel& lastLevel);
    PictureGameEventProgressModel& Progress() const { return EventProgress().As<PictureGameEventProgressModel>(); }

    void StartEvent() override;
    void ResetProgress() override;
    void OnLoseAttempt(const LevelResultModel& levelResult) override;
    MapValue AnalyticsData() const override { return "pictures"; }

protected:
    void OnAddProgress(GameEventTarget target, int count) override;

private:
    PictureUpdateType WhatHasChanged(int stage, int wins) const;
};

class PicturesEvent final : public IGameEventKind {
public:
    PicturesEvent(ILevelResultProvider& levelResult, ILoadScreenPresenter& scenes)
        : _levelResult(levelResult), _scenes(scenes) {}
    GameEventType EventName() const override { return GameEventType::PaintPictures; }
    std::unique_ptr<BaseGameEventExecutionStrategy>
    Create(const BaseGameEventExecutionStrategy::Services& services) override;
    PrefabType CardIcon() const override { return PrefabType::PicturesBriefingIcon; }
    void OnCardIconTapped(ILevelCard& card) override;

private:
    ILevelResultProvider& _levelResult;
    ILoadScreenPresenter& _scenes;
};
