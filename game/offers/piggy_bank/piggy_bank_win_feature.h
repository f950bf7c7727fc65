// After a won level, the piggy bank comes and takes its gems.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/level/win_listener.h"
#include "game/ui/windows/win_window_feature.h"

class IKitchenCoreModelsInformer;
class PiggyBank;
class ISoundProvider;
class SkeletonGraphicAdapter;

class WinWindow_PiggyBankAnimation final : public Component {
public:
    void Init(int gemsCount, int totalGems, bool isFull, ISoundProvider& soundProvider);
    Tween Show();
    void Show(std::function<void()> onComplete) { Show().Then(std::move(onComplete)); }
    void SetTimeScale(float scale);
    void Describe(auto& field) {
        field("Group", _mainCanvas, Required);
        field("Pig", _skeleton, Required);
        field("Shine", _shineEffect, Required);
        field("Bubble", _bubble, Required);
        field("Gems", _gemsHolder, Required);
        field("GemsText", _gemsBeginText, Required);
        field("BubbleText", _gemsBubbleText, Required);
        field("BubbleIcon", _gemBubbleIcon, Required);
        field("Full", _fullTextObject, Required);
        field("FlyingGems", _flyingObjects, Required);
        field("Path", _gemPath, Required);
    }

private:
    void Prepare();
    Tween FlyGems();
    void OnGemLanded(const Ref<Image>& gem);
    Tween Hide();

    Ref<CanvasGroup> _mainCanvas;
    Ref<SkeletonGraphicAdapter> _skeleton;
    Ref<CanvasGroup> _shineEffect;
    Ref<SceneObject> _bubble, _gemsHolder;
    Ref<Label> _gemsBeginText, _gemsBubbleText;
    Ref<SceneObject> _gemBubbleIcon, _fullTextObject;
    std::vector<Ref<Image>> _flyingObjects;
    std::vector<Vector2> _gemPath; // four points below the holder of the gems

    ISoundProvider* _soundProvider = nullptr;
    Tween _showSequence;
    float _timeScale = 1;
    bool _hasBounced = false;
};

class PiggyBankWinFeature final : public IWinWindowFeature, public IKitchenWinEventListener {
public:
    PiggyBankWinFeature(PiggyBank& bank, ISoundProvider& soundProvider, IKitchenCoreModelsInformer& levels)
        : _bank(bank), _soundProvider(soundProvider), _levels(levels) {}
    void OnWinLevel(const LevelResultModel& level) override;
    void Show(IWinWindow& window) override;
    /// Once more for the level that has filled it.
    Steps StepsToLeave(IWinWindow& window) override;
    void SetTimeScale(float scale) override;

private:
    PiggyBank& _bank;
    ISoundProvider& _soundProvider;
    IKitchenCoreModelsInformer& _levels;
    Ref<WinWindow_PiggyBankAnimation> _animation;
};
