// Tips: a part of what the whole order costs. Whoever had to wait gives less.
#pragma once
#include "game/level/earnings/level_money.h"

class ISoundProvider;
class SceneObject;
struct KitchenGlobalModel;

class ITipsView {
public:
    virtual ~ITipsView() = default;
    /// Shows it, and is gone by itself.
    virtual void SetTips(int amount) = 0;
};

class ITipsViewFactory {
public:
    virtual ~ITipsViewFactory() = default;
    virtual ITipsView* Create(SceneObject& parent) = 0;
};

class ITipsController : public virtual IValue {
public:
    /// The label appears at `tipsPoint`; without one only the money counts.
    virtual void OnOrderComplete(int orderPrice, float moodValue, SceneObject* tipsPoint) = 0;
};

class TipsController final : public EarnedValue, public ITipsController {
public:
    TipsController(const KitchenGlobalModel& globalModel, ISoundProvider& soundProvider, ITipsViewFactory& viewFactory)
        : _globalModel(globalModel), _soundProvider(soundProvider), _viewFactory(viewFactory) {}
    void OnOrderComplete(int orderPrice, float moodValue, SceneObject* tipsPoint) override;

private:
    const KitchenGlobalModel& _globalModel;
    ISoundProvider& _soundProvider;
    ITipsViewFactory& _viewFactory;
};
