// Everything that the game consists of is put together here: each installer binds the services of one feature. Those of
// the application run once, in this order, and their services live to the end; a scene's installers run whenever it is
// loaded.
//
// Within an installer the order of the bindings is behaviour: lists, hooks and decorators follow it. A feature that
// grows adds its rows there.
#pragma once
#include <vector>

class Container;
class Scene;

#define INSTALLER(Name)                                                                                                \
    struct Name {                                                                                                      \
        static void InstallBindings(Container& container);                                                             \
    }
/// The objects of the scene are there already.
#define SCENE_INSTALLER(Name)                                                                                          \
    struct Name {                                                                                                      \
        static void InstallBindings(Container& container, Scene& scene);                                               \
    }

// ---- For the application

INSTALLER(ProjectInstaller);            // runs all others of the application
INSTALLER(DeviceInstaller);             // what a phone or an outside service has, and the player's folder
INSTALLER(ConfigInstaller);             // what designers have set
INSTALLER(CommonBindingsInstaller);     // log, settings, signals, and what every view needs
INSTALLER(SceneObjectInstaller);        // objects that outlive all scenes
INSTALLER(UIAnimationInstaller);        // how quickly windows come and go
INSTALLER(DatabaseInstaller);           // opens the save, and brings it up to date
INSTALLER(DataModuleBindingsInstaller); // which level is played, and its restaurant
INSTALLER(UserBindingsInstaller);       // what the player owns, and how far he has come
INSTALLER(UserActivityInstaller);       // a diary of how much somebody plays
INSTALLER(GlobalTimersInstaller);       // the clock that never stops, and the timers that it drives
INSTALLER(SoundInstaller);              // music and effects
INSTALLER(RemoteConfigsInstaller);      // configuration from outside
INSTALLER(ResourceBindingsInstaller);   // what each scene loads, and what is downloaded
INSTALLER(MemoryInstaller);             // who hands out what was loaded
INSTALLER(ProxiesBindingsInstaller);    // stand for the windows of whichever scene runs
INSTALLER(AnalyticsInstaller);          // what the game reports about itself
INSTALLER(ShopInstaller);               // what is exchanged for what, and how rewards are given
INSTALLER(NotificationInstaller);       // reminders that call a player back
INSTALLER(VideoAdsInstaller);           // adverts for a reward
INSTALLER(ForceUpdateInstaller);        // who must get a newer version of the game
INSTALLER(LoadingScreenInstaller);      // what covers the way to a scene
INSTALLER(LevelsInstaller);             // what stays of the levels: results, statistics, lives and boosters
INSTALLER(LessonsInstaller);            // which lesson is due, and which the player has had

/// What comes and goes: offers, events, races. Each installs itself, and the game runs without any of them.
struct FeaturesInstaller {
    static std::vector<void (*)(Container&)>& All();
    static void InstallBindings(Container& container);
};

// ---- For a scene

INSTALLER(SharedSceneInstaller);                 // in every scene, before its own
INSTALLER(UpgradeShopInstaller);                 // better appliances, for town and level
SCENE_INSTALLER(StartSceneInstaller);            // the first one of each run
SCENE_INSTALLER(MetaSceneInstaller);             // the town
SCENE_INSTALLER(CoreSceneInstaller);             // a level
INSTALLER(CoreAnalyticsEventObserversInstaller); // how the running level ends
SCENE_INSTALLER(GlobalMapSceneInstaller);        // the map of the world
SCENE_INSTALLER(FeatureSceneInstaller);          // one that belongs to a feature, which binds the rest (ISceneFeature)

/// The window system of a scene, for its installer.
struct UIManagerBindingInstaller {
    static void BindCoreGameDependencies(Container& container);
    static void BindMetagameDependencies(Container& container);
    static void MainDependenciesBinding(Container& container); // what every scene has
};
