// Opens the painter's studio. When the game begins there, its window waits for Play.
#pragma once
#include "engine/base/tasks.h"
#include "game/content/loading/scene_preparers.h"
#include "game/scenes/scene_startup.h"
#include "game/scenes/start/first_scene.h"

class GameEventLauncher;
class IGameEventAvailabilityProvider;
class ISoundProvider;
class IStartScreenController;
class IUIManager;
class PictureRoomController;
class Reachability;
struct GameEventsResourcesConfigAsset;

/// The game begins here while there is something that the player has not seen yet.
class PicturesFirstScene final : public ISpecialGameEventSceneDefiner {
public:
    PicturesFirstScene(IGameEventAvailabilityProvider& availability, Reachability& reachability)
        : _availability(availability), _reachability(reachability) {}
    ::SceneType SceneType() const override { return ::SceneType::EventPicture; }
    bool NeedLoad() override;

private:
    IGameEventAvailabilityProvider& _availability;
    Reachability& _reachability;
};

/// What the studio needs in memory.
class PaintPictureScenePrepare final : public BaseResourceScenePreparer {
public:
    PaintPictureScenePrepare(ICommonResourcesProviderComposite& common,
                             IGameEventsResourcesProviderComposite& gameEvents,
                             const GameEventsResourcesConfigAsset& config, Modules modules);
    ::SceneType SceneType() const override { return ::SceneType::EventPicture; }
    std::vector<ResourcesProviderType> GetResourcesProviderType() const override {
        return {ResourcesProviderType::PaintPicture};
    }

protected:
    Task<std::vector<AssetGroups>> PrepareResourcesToCombine() override;

private:
    ICommonResourcesProviderComposite& _common;
    IGameEventsResourcesProviderComposite& _gameEvents;
    AssetGroups _ownResources;
};

class EventPictureSceneStartup final : public BaseSceneStartup, public ISceneReadyListener, public Living {
public:
    struct Services {
        IUIManager& UIManager;
        GameEventLauncher& Events;
        IStartScreenController& StartScreenController;
        PictureRoomController& Room;
        ISoundProvider& Sound;
    };
    EventPictureSceneStartup(const Loading& loading, const Services& services)
        : BaseSceneStartup(SceneType::EventPicture, loading), _services(services) {}
    bool IsSingleSignalTracked() const override { return true; }
    using BaseSceneStartup::NotifySignal;
    void NotifySignal(const SceneReadySignal& signal) override;

protected:
    void BuildScene() override;

private:
    Task<> EnterRoom();
    void OpenWindow();

    Services _services;
};
