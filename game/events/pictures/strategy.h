// The painter: each won level brings his picture a state further, a lost one washes it off. A finished picture is paid,
// and hung on the wall of his studio (room.h).
#pragma once
#include "game/events/event_strategy.h"

class ILevelResultProvider;
class ILoadScreenPresenter;

struct PictureStage {
    int StageIndex = 0;
    int StageTargetIndex = 0; // how many levels were won for it

    FIELDS(StageIndex, StageTargetIndex)
};

/// What the player has not seen yet.
ENUM(PictureUpdateType, None = 0, ChangePictureProgress = 1, ChangePicture = 2, ResetPictureProgress = 3, EventDone = 4)

struct PictureGameEventProgressModel : BaseGameEventProgressModel {
    PictureGameEventProgressModel() : BaseGameEventProgressModel(GameEventType::PaintPictures) {}
    void DropProgress() override;
    bool NeedsSceneFirst() const override { return NeedLoadSceneFirst; }

    bool NeedLoadSceneFirst = false;
    std::vector<std::string> FinishedPicturesId; // on the wall
    int WinStreak = 0;
    int StagePreviousProgress = 0;
    PictureStage PreviousStage; // before the last level that was won
    PictureUpdateType UpdateType = PictureUpdateType::None;

    FIELDS_AFTER(BaseGameEventProgressModel, NeedLoadSceneFirst, FinishedPicturesId, WinStreak, StagePreviousProgress,
                 PreviousStage, UpdateType)
};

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
