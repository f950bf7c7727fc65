// The tips of one order: a coin on the counter, and the amount when it is taken. A tap takes it at once.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/object_reference.h"
#include "game/frame/time/pauseable.h"
#include "game/kitchen/dishes/views/dishware_input.h"
#include "game/level/earnings/tips.h"

class IKitchenCoreModelsInformer;
class ILevelConditionProgressViewProxy;
class IPrefabFactory;
class ITweenAnimationsWrapper;
class Label;

class TipsView final : public PauseAbleBehaviour, public ITipsView {
public:
    void Initialize(ITweenAnimationsWrapper& tweens, IKitchenCoreModelsInformer& informer,
                    ILevelConditionProgressViewProxy& progressView);
    void SetTips(int amount) override;

    void Describe(auto& field) {
        field("Coin", _coin, Required);
        field("Panel", _panel, Required);
        field("Amount", _amount, Required);
        field("Input", _input);
    }

protected:
    void Resume() override;
    void Pause() override;

private:
    void Take();
    void Finish();

    Ref<Drawn> _coin;
    Ref<SceneObject> _panel;
    Ref<Label> _amount;
    Ref<DishwareInputHandler> _input;
    ITweenAnimationsWrapper* _tweenAnimationsWrapper = nullptr;
    IKitchenCoreModelsInformer* _informer = nullptr;
    ILevelConditionProgressViewProxy* _progressView = nullptr;
    Tween _coinSequence, _textSequence;
};

class TipsViewFactory final : public ITipsViewFactory {
public:
    TipsViewFactory(IPrefabFactory& prefabFactory, ITweenAnimationsWrapper& tweens,
                    IPauseableClientsController& pauseableClients, IKitchenCoreModelsInformer& informer,
                    ILevelConditionProgressViewProxy& progressView)
        : _prefabFactory(prefabFactory),
          _tweenAnimationsWrapper(tweens),
          _pauseableClients(pauseableClients),
          _informer(informer),
          _progressView(progressView) {}
    ITipsView* Create(SceneObject& parent) override;

private:
    IPrefabFactory& _prefabFactory;
    ITweenAnimationsWrapper& _tweenAnimationsWrapper;
    IPauseableClientsController& _pauseableClients;
    IKitchenCoreModelsInformer& _informer;
    ILevelConditionProgressViewProxy& _progressView;
};
