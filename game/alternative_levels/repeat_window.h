// After a lost level of the road, for whoever has lost no place: he tries again at once, or goes back to the road.
#pragma once
#include "game/alternative_levels/stage_view.h"
#include "game/ui/level_screens/repeat_window.h"

class AlternativeLevelProgressApplicator;

class AlternativeLevelRepeatWindowView final : public RepeatWindowView {
public:
    AlternativeLevelProgressView& AlternativeLevelProgress() const { return *_progressView; }
    void Describe(auto& field) {
        RepeatWindowView::Describe(field);
        field("Progress", _progressView, Required);
    }

private:
    Ref<AlternativeLevelProgressView> _progressView;
};

struct RoadRepeatWindowInfrastructure {
    const AlternativeLevelProgressApplicator& Progress;
};

class AlternativeLevelRepeatWindowController final : public RepeatWindowController {
protected:
    void TakeServices(Collaborators& scene) override;
    void OnInitialized(const CustomObject& payload) override;
    SceneType Home() const override { return SceneType::AlternativeLevels; }

private:
    std::optional<RoadRepeatWindowInfrastructure> _road;
};
