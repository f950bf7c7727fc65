// The painter's icon over the town leads to his studio. The first time, a lesson points at it.
#pragma once
#include "game/events/event_map_icons.h"
#include "game/ui/windows/town_feature.h"

class ILoadScreenPresenter;

class PicturesIconProvider final : public GameEventIconProvider, public ITownFeature {
public:
    PicturesIconProvider(const Services& services, ILoadScreenPresenter& scenes)
        : GameEventIconProvider({GameEventType::PaintPictures, PrefabType::PicturesEventMapIcon}, services),
          _events(services.RunningEvents),
          _scenes(scenes) {}
    /// Once a visit.
    TutorialStartEventType DueLesson() override;
    /// Null when it cannot be seen.
    GameEventMapIcon* ShownIcon() const { return _shown && _shown->Object().IsActiveInTree() ? _shown.Get() : nullptr; }

protected:
    void ShowProgress(GameEventMapIcon& icon, const GameEventProgress& progress) override;
    void OnTap() override;

private:
    IRunningEventsStrategyProvider& _events;
    ILoadScreenPresenter& _scenes;
    Ref<GameEventMapIcon> _shown;
    bool _wasTaught = false;
};
