// The mark that takes the place of a dish in an order when it has been served. Quick serving is worth a larger one.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/skeleton.h"
#include "engine/scene/sprite.h"
#include "game/frame/time/pauseable.h"
#include "game/frame/views/idle_views.h"
#include "game/frame/views/poolable.h"
#include "game/kitchen/visitors/custom_pool.h"

class IPrefabFactory;

class CheckmarkView final : public PauseAbleBehaviour, public IPoolable<CheckmarkView> {
public:
    Event<CheckmarkView&>& ReturnToPool() override { return _returnToPool; }
    /// In the place of the dish. Both are hidden when it has been painted.
    void Show(int comboLevel, SceneObject& place);
    void BackToPool();

    void OnFieldsRead() override { Object().FillWhenEmpty(_comboMarks); }
    void Describe(auto& field) {
        field("Mark", _mark, Required);
        field("Combo", _comboMarks);
    }

protected:
    void Resume() override;
    void Pause() override;

private:
    void ShowComboMark(Sprite& comboMark);
    void OnPainted();

    Ref<Skeleton> _mark;
    std::vector<Ref<Sprite>> _comboMarks; // for the highest levels: 3, 4 and 5
    Tween _comboMovement;
    Event<CheckmarkView&> _returnToPool;
};

class CheckMarkPool final : public ICustomPool<CheckmarkView>, public Living {
public:
    CheckMarkPool(IPrefabFactory& prefabFactory, IParentTransformForPoolFabric& parentFabric,
                  IPauseableClientsController& pauseableClients)
        : _prefabFactory(prefabFactory), _pauseableClients(pauseableClients), _idle(parentFabric) {}
    void InitPool() override { _idle.Clear(); }
    CheckmarkView* GetObject(const std::string& key) override;

private:
    void OnReturn(CheckmarkView& mark);

    IPrefabFactory& _prefabFactory;
    IPauseableClientsController& _pauseableClients;
    IdleViews<CheckmarkView> _idle;
};
