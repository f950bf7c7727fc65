// All signals of the game, each with the interface of those who hear it. See signal_bus.h.
#pragma once
#include "game/frame/signals/signal_bus.h"
#include "game/names/kitchen_booster_type.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/scene_type.h"

#include <string>

struct LevelResultModel;

/// A change of scene begins (not loaded), or a scene can be played (loaded).
struct SceneReadySignal : ISignal {
    SceneReadySignal(::SceneType sceneType, bool isLoaded, ::SceneType nextScene)
        : SceneType(sceneType), IsLoaded(isLoaded), NextSceneType(nextScene) {}
    std::string ToString() const;

    ::SceneType SceneType;
    bool IsLoaded;
    ::SceneType NextSceneType;
};
class ISceneReadyListener : public ISignalListener<SceneReadySignal> {};

/// All that a scene needs is in memory: now it can be built.
struct SceneResourceLoadSignal : ISignal {
    explicit SceneResourceLoadSignal(::SceneType sceneType) : SceneType(sceneType) {}
    std::string ToString() const;

    ::SceneType SceneType;
};
class ISceneResourceLoadListener : public ISignalListener<SceneResourceLoadSignal> {};

/// The files of a restaurant have arrived while the city is shown.
struct KitchenResourceLoadedSignal : ISignal {
    explicit KitchenResourceLoadedSignal(KitchenNameType kitchen) : Kitchen(kitchen) {}
    KitchenNameType Kitchen;
};
class IMetaSceneResourceLoadListener : public ISignalListener<KitchenResourceLoadedSignal> {};

/// Remote configuration has run: whoever keeps configuration reads it anew.
struct RemoteConfigLoadSignal : ISignal {};
class IRemoteConfigLoadListener : public ISignalListener<RemoteConfigLoadSignal> {};

/// The result of the running level has been saved.
struct ChangeLevelResultSignal : ISignal {
    explicit ChangeLevelResultSignal(const ::LevelResultModel& levelResultModel) : LevelResultModel(levelResultModel) {}
    const ::LevelResultModel& LevelResultModel;
};
class IChangeLevelResultListener : public ISignalListener<ChangeLevelResultSignal> {};

/// A quest has been completed.
struct QuestProgressChangedSignal : ISignal {};
class IQuestProgressChangedListener : public ISignalListener<QuestProgressChangedSignal> {};

/// The time of an endless booster has run out.
struct EndlessBoosterFinishSignal : ISignal {
    explicit EndlessBoosterFinishSignal(KitchenBoosterType type) : Type(type) {}
    KitchenBoosterType Type;
};
class IEndlessBoosterFinishListener : public ISignalListener<EndlessBoosterFinishSignal> {};

ENUM(LoadResourceSignalType, None = 0, StartLoading = 1, FailLoading = 2, SuccessLoading = 3, CheckInternet = 4,
     SuccessCheckInternet = 5, FailCheckInternet = 6)

/// How the load of one asset goes.
struct LoadResourceSignal : ISignal {
    LoadResourceSignalType SignalType = LoadResourceSignalType::None;
    std::string RuntimeKey;
};
class ILoadResourceSignalListener : public ISignalListener<LoadResourceSignal> {};

class FoundationExtension {
public:
    static bool IsSceneLoaded(const SceneReadySignal& signal, SceneType type) {
        return signal.SceneType == type && signal.IsLoaded;
    }
    static bool IsSceneUnLoaded(const SceneReadySignal& signal, SceneType type) {
        return signal.SceneType == type && !signal.IsLoaded;
    }
    static bool IsNotLoadedScene(const SceneReadySignal& signal, SceneType sceneType) {
        return !signal.IsLoaded || signal.SceneType != sceneType;
    }
};
