// Everything that the game consists of is put together here: each installer binds the services of one feature. Those of
// the application run once, in this order, and their services live to the end; a scene's installers run whenever it is
// loaded.
//
// Within an installer the order of the bindings is behaviour: lists, hooks and decorators follow it. A feature that
// grows adds its rows there.
#pragma once

class Container;
class Scene;

// ---- For the application

class ProjectInstaller {
public:
    static void InstallBindings(Container& container);
};

/// What a phone or an outside service has, and the player's folder.
class DeviceInstaller {
public:
    static void InstallBindings(Container& container);
};
class ConfigInstaller {
public:
    static void InstallBindings(Container& container);
};
class CommonBindingsInstaller {
public:
    static void InstallBindings(Container& container);
};
class SceneObjectInstaller {
public:
    static void InstallBindings(Container& container);
};
class UIAnimationInstaller {
public:
    static void InstallBindings(Container& container);
};
class DatabaseInstaller {
public:
    static void InstallBindings(Container& container);
};
class DataModuleBindingsInstaller {
public:
    static void InstallBindings(Container& container);
};
class UserBindingsInstaller {
public:
    static void InstallBindings(Container& container);
};
/// A diary of how much somebody plays.
class UserActivityInstaller {
public:
    static void InstallBindings(Container& container);
};
class GlobalTimersInstaller {
public:
    static void InstallBindings(Container& container);
};
class SoundInstaller {
public:
    static void InstallBindings(Container& container);
};
class RemoteConfigsInstaller {
public:
    static void InstallBindings(Container& container);
};
class ResourceBindingsInstaller {
public:
    static void InstallBindings(Container& container);
};
class MemoryInstaller {
public:
    static void InstallBindings(Container& container);
};
class ProxiesBindingsInstaller {
public:
    static void InstallBindings(Container& container);
};
class AnalyticsInstaller {
public:
    static void InstallBindings(Container& container);
};
class GameEventSystemInstaller {
public:
    static void InstallBindings(Container& container);
};
/// What is exchanged for what, and how rewards are given.
class ShopInstaller {
public:
    static void InstallBindings(Container& container);
};
class NotificationInstaller {
public:
    static void InstallBindings(Container& container);
};
class VideoAdsInstaller {
public:
    static void InstallBindings(Container& container);
};
class ForceUpdateInstaller {
public:
    static void InstallBindings(Container& container);
};
class LoadingScreenInstaller {
public:
    static void InstallBindings(Container& container);
};
/// What stays of the levels: results, statistics, lives and boosters.
class LevelsInstaller {
public:
    static void InstallBindings(Container& container);
};
/// What stands in the place of features that are still to be built.
class FeaturesInstaller {
public:
    static void InstallBindings(Container& container);
};

// ---- For a scene. Its objects are there already.

/// In every scene, before its own.
class SharedSceneInstaller {
public:
    static void InstallBindings(Container& container);
};
class StartSceneInstaller {
public:
    static void InstallBindings(Container& container, Scene& scene);
};
class MetaSceneInstaller {
public:
    static void InstallBindings(Container& container, Scene& scene);
};
class CoreSceneInstaller {
public:
    static void InstallBindings(Container& container, Scene& scene);
};
/// How the running level ends.
class CoreAnalyticsEventObserversInstaller {
public:
    static void InstallBindings(Container& container);
};
class EventPictureSceneInstaller {
public:
    static void InstallBindings(Container& container, Scene& scene);
};
class GlobalMapSceneInstaller {
public:
    static void InstallBindings(Container& container, Scene& scene);
};
class AlternativeLevelsSceneInstaller {
public:
    static void InstallBindings(Container& container, Scene& scene);
};

/// The window system of a scene, for its installer.
class UIManagerBindingInstaller {
public:
    static void BindCoreGameDependencies(Container& container);
    static void BindMetagameDependencies(Container& container);
    static void BindPaintPictureDependencies(Container& container);
    static void BindGlobalMapDependencies(Container& container);
    static void MainDependenciesBinding(Container& container);
};
