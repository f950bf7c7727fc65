// A bought piggy bank bursts at a tap, and its gems fly to their counter. The payload tells how many they are; the
// player has them already.
#pragma once
#include "engine/ui/label.h"
#include "engine/ui/ui_rect.h"
#include "game/ui/windows/window_controller.h"

class Button;
class CanvasGroup;
class IAnimatedCounterViewComposite;
class IFakeUserCurrencyProvider;
class IUserCurrencyProvider;
class SkeletonGraphicAdapter;

class PiggyBankOpenWindowView final : public WindowView {
public:
    void OnInitialized(const CustomObject& payload) override;
    Event<> StartUpdateCounters, FinishAnimation;

    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Screen", _mainCanvas, Required);
        field("Shine", _shine, Required);
        field("Pig", _pig, Required);
        field("Reward", _reward, Required);
        field("Count", _rewardText, Required);
        field("Tap", _tapText, Required);
        field("Button", _button, Required);
        field("Gems", _flyingGems, Required);
    }

protected:
    void UnsubscribeActions() override { MuffleMusic(false); }

private:
    void Appear();
    void Open();
    void FlyGems();
    void Fly(UiRect& gem, Vector2 target);
    void OnGemLanded(const Ref<UiRect>& gem);
    void MuffleMusic(bool isMuffled);

    Ref<CanvasGroup> _mainCanvas;
    Ref<SceneObject> _shine;
    Ref<SkeletonGraphicAdapter> _pig;
    Ref<CanvasGroup> _reward, _tapText;
    Ref<Label> _rewardText;
    Ref<Button> _button; // the whole screen
    std::vector<Ref<UiRect>> _flyingGems;
    bool _firstGemInPanel = false, _isMusicMuffled = false;
};

struct PiggyBankOpenWindowInfrastructure {
    IUserCurrencyProvider& Wallet;
    IFakeUserCurrencyProvider& ShownCurrency;
    IAnimatedCounterViewComposite& Counters;
};

class PiggyBankOpenWindowController final
    : public WindowControllerOf<PiggyBankOpenWindowInfrastructure, PiggyBankOpenWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;
    void UnsubscribeActions() override;

private:
    void OnFinished();
};
