// How far the player has come on the path of the alternative levels.
#pragma once

struct AlternativeLevelStageInfo {
    int CurrentIndexInsideStage = 0; // of the current level; the first one is 1
    int StartStageNumber = 0;
};

class IAlternativeLevelProgressInformer {
public:
    virtual ~IAlternativeLevelProgressInformer() = default;
    virtual AlternativeLevelStageInfo StageInfo() = 0;
    /// Of the current level on the whole path; the first one is 0.
    virtual int CurrentIndex() = 0;
};
