// Who tells what is being played (what_is_played.h). The story has one informer, the alternative levels another; which
// of them speaks changes when the load of a scene begins, and so does what they say.
#pragma once
#include "game/content/config/what_is_played.h"
#include "game/frame/signals/signals.h"
#include "game/level/level_parameters.h"
#include "game/names/window_type.h"

#include <map>
#include <memory>

class IKitchenCookingModelProvider;
class IKitchenLevelModelProvider;
class IMainUserDishwareProvider;
class IProgressProvider;
class IProofLevelInspector;

/// Base of the informers. What it has told stays valid until the scene that was told is over.
class KitchenCoreModelsInformer : public IWindowTypeCoreProvider {
public:
    KitchenCoreModelsInformer(IKitchenCookingModelProvider& cookingModels, ILevelGoalProviderComposite& goals,
                              IUserDishwareProvider& dishware)
        : _cookingModels(cookingModels), _userDishwareProvider(dishware), _levelParametersProvider(goals) {}

    const KitchenLevelModel* CurrentLevelModel() const { return _levelParametersProvider.CurrentLevelModel(); }
    const KitchenCookingModel* CurrentKitchenModel() const { return _kitchen.get(); }
    IUserDishwareProvider& UserDishwareProvider() const { return _userDishwareProvider; }
    const ILevelParametersProvider& LevelParametersProvider() const { return _levelParametersProvider; }

    /// Reads anew what is played next. If that fails, it tells what it has told before.
    void Refresh();
    /// The scene to which it was told is over.
    void ForgetFormer() { _former.clear(); }

protected:
    /// Null when there is none.
    virtual std::unique_ptr<KitchenLevelModel> GetCurrentLevel() = 0;
    /// What the player reads; none: its own number.
    virtual std::optional<int> TitleOfCurrentLevel() const { return {}; }

private:
    void RefreshLevel();
    std::unique_ptr<KitchenCookingModel> MakeKitchen(KitchenNameType kitchen) const;

    IKitchenCookingModelProvider& _cookingModels;
    IUserDishwareProvider& _userDishwareProvider;
    ::LevelParametersProvider _levelParametersProvider;
    std::shared_ptr<const KitchenLevelModel> _level;
    std::shared_ptr<const KitchenCookingModel> _kitchen;
    std::vector<std::shared_ptr<const void>> _former;
};

/// The highest open level of the story, or the extra one of the same number while nobody has played it.
class DefaultKitchenCoreModelsInformer final : public KitchenCoreModelsInformer {
public:
    DefaultKitchenCoreModelsInformer(IKitchenCookingModelProvider& cookingModels, IProgressProvider& progress,
                                     ILevelGoalProviderComposite& goals, IMainUserDishwareProvider& dishware,
                                     IKitchenLevelModelProvider& levels, IProofLevelInspector& proofLevels);
    WindowType WinWindowType() const override { return WindowType::WinWindow; }
    WindowType RepeatWindowType() const override { return WindowType::RepeatWindow; }

protected:
    std::unique_ptr<KitchenLevelModel> GetCurrentLevel() override;

private:
    IProgressProvider& _progress;
    IKitchenLevelModelProvider& _levels;
    IProofLevelInspector& _proofLevels;
};

class IKitchenCoreModelsInformerStorage {
public:
    virtual ~IKitchenCoreModelsInformerStorage() = default;
    /// It speaks in this scene, and in the levels that are started from there.
    virtual void AddInformerForScene(SceneType sceneType, KitchenCoreModelsInformer& informer) = 0;
};

class IKitchenCoreModelsInformerComposite {
public:
    virtual ~IKitchenCoreModelsInformerComposite() = default;
    virtual KitchenCoreModelsInformer& StoryLineModelsInformer() const = 0;
    virtual KitchenCoreModelsInformer* AlternativeLevelModelsInformer() const = 0; // null when there is none
};

class MainKitchenCoreModelsInformer final : public IKitchenCoreModelsInformer,
                                            public IKitchenCoreModelsInformerStorage,
                                            public IKitchenCoreModelsInformerComposite,
                                            public ISceneReadyListener,
                                            public Living {
public:
    explicit MainKitchenCoreModelsInformer(DefaultKitchenCoreModelsInformer& storyLine);
    const KitchenLevelModel* CurrentLevelModel() const override { return _current->CurrentLevelModel(); }
    const KitchenCookingModel* CurrentKitchenModel() const override { return _current->CurrentKitchenModel(); }
    KitchenNameType CurrentKitchenType() const override;
    IUserDishwareProvider* UserDishwareProvider() const override { return &_current->UserDishwareProvider(); }
    const IWindowTypeCoreProvider& WindowTypeCoreProvider() const override { return *_current; }
    const ILevelParametersProvider& LevelParametersProvider() const override {
        return _current->LevelParametersProvider();
    }
    void AddInformerForScene(SceneType sceneType, KitchenCoreModelsInformer& informer) override;
    KitchenCoreModelsInformer& StoryLineModelsInformer() const override { return _storyLine; }
    KitchenCoreModelsInformer* AlternativeLevelModelsInformer() const override;

    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const SceneReadySignal& signal) override;

private:
    KitchenCoreModelsInformer& InformerFor(SceneType nextScene);

    KitchenCoreModelsInformer& _storyLine;
    KitchenCoreModelsInformer* _current;
    std::map<SceneType, KitchenCoreModelsInformer*> _additional;
};
