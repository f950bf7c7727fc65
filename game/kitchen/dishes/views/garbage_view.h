// The trash can of a kitchen. It swallows what is thrown away.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/scene/skeleton.h"
#include "game/frame/time/pauseable.h"

class CommonDishwareData;
class IKitchenCoreModelsInformer;
class ILocalResourcesProvider;
struct AnimationParameters;
struct KitchenGarbageResourcesConfig;

class GarbageView final : public Component, public IPauseable {
public:
    void SetCommonDishwareData(CommonDishwareData& data);
    /// Shuts, unless there is no time for it.
    void SetAnimationTime(float time);
    void StartAnimation();
    Event<IPauseable&>& Unsubscribe() override { return _unsubscribe; }
    void SetPause(bool isPaused) override;

    void OnFieldsRead() override;
    void OnDestroyed() override { _unsubscribe(*this); }
    void Describe(auto& field) {
        field("Skeleton", _animation); // its own, unless another one is named
        field("OpenAnimation", _openAnimationName);
        field("CloseAnimation", _closeAnimationName);
    }

private:
    Ref<Skeleton> _animation;
    std::string _openAnimationName = "open";
    std::string _closeAnimationName = "closed";
    std::optional<float> _speedBeforePause;
    Event<IPauseable&> _unsubscribe;
};

class IGarbageViewFactory {
public:
    virtual ~IGarbageViewFactory() = default;
    /// Null when the restaurant has none.
    virtual GarbageView* GetOrCreate() = 0;
};

class GarbageViewFactory final : public IGarbageViewFactory {
public:
    GarbageViewFactory(ILocalResourcesProvider& localResourcesProvider,
                       IPauseableClientsController& pauseableClientsController,
                       const AnimationParameters& animationParameters, const KitchenGarbageResourcesConfig& config,
                       IKitchenCoreModelsInformer& informer, CommonDishwareData& commonDishwareData)
        : _localResourcesProvider(localResourcesProvider),
          _pauseableClientsController(pauseableClientsController),
          _animationParameters(animationParameters),
          _config(config),
          _informer(informer),
          _commonDishwareData(commonDishwareData) {}
    GarbageView* GetOrCreate() override;

private:
    GarbageView* Create() const;

    ILocalResourcesProvider& _localResourcesProvider;
    IPauseableClientsController& _pauseableClientsController;
    const AnimationParameters& _animationParameters;
    const KitchenGarbageResourcesConfig& _config;
    IKitchenCoreModelsInformer& _informer;
    CommonDishwareData& _commonDishwareData;
    Ref<GarbageView> _view;
};
