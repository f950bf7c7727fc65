// What a boat race shows in a level and in the window before it, while the player takes part.
#pragma once
#include "engine/base/events.h"
#include "engine/scene/component.h"
#include "game/names/level_types.h"

#include <memory>

class ILocalizationProvider;
class ITournamentBoatConfigsInformer;
struct KitchenLevelModel;

/// Over the kitchen, when the level begins: the points that it is worth.
class TournamentBoatsGameplayView : public Component {
public:
    virtual void Init(ILocalizationProvider& localization, ITournamentBoatConfigsInformer& configs,
                      const KitchenLevelModel& level) = 0;
    virtual void Show() = 0;
};

/// The same in the window that offers the level.
class TournamentBoatSelectLevelEventTag : public Component {
public:
    /// Not seen for 0.
    virtual void Show(int points) = 0;
};

class ITournamentBoatSelectLevelViewsController {
public:
    virtual ~ITournamentBoatSelectLevelViewsController() = default;
    virtual Event<>& OnClick() = 0;
    virtual void ShowLevel(LevelType levelType, LevelDifficulty difficulty) = 0;
    virtual void Show() = 0;
    virtual void Close() = 0;
};

class ITournamentBoatSelectLevelViewControllerBuilder {
public:
    virtual ~ITournamentBoatSelectLevelViewControllerBuilder() = default;
    /// Null unless the player takes part in a race.
    virtual std::unique_ptr<ITournamentBoatSelectLevelViewsController>
    Build(SceneObject& container, TournamentBoatSelectLevelEventTag* eventTag) = 0;
};
