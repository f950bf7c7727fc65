// The pieces of the window of a won level, each with its way to come and to go.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/ui_rect.h"

class Button;
class ScreenTitleAnimation;

class BaseWinWindowAnimation : public Component {
public:
    /// Nothing of it is seen.
    virtual void Prepare() = 0;
    virtual Tween Show() = 0;
    virtual Tween Hide() = 0;

protected:
    /// A new one in the place of the last one, which ends where it stands.
    Tween& ResetSequence();

private:
    Tween _sequence;
};

class WinWindow_TitleAnimation final : public BaseWinWindowAnimation {
public:
    void Prepare() override { _titleCG->SetAlpha(0); }
    Tween Show() override;
    Tween Hide() override;
    void Describe(auto& field) {
        field("Group", _titleCG, Required);
        field("Ribbon", _ribbon, Required);
        field("Title", _titleAnimation, Required);
        field("HideDuration", _hideDuration);
    }

private:
    Ref<CanvasGroup> _titleCG;
    Ref<SceneObject> _ribbon; // behind the letters
    Ref<ScreenTitleAnimation> _titleAnimation;
    float _hideDuration = 0.5f;
};

/// The stars, and below them everything else that was earned.
class WinWindow_RewardsAnimation final : public BaseWinWindowAnimation {
public:
    void Prepare() override;
    Tween Show() override;
    Tween Hide() override;
    void Describe(auto& field) {
        field("Icon", _mainCurrencyIconRT, Required);
        field("Count", _mainCurrencyCountCG, Required);
        field("Others", _secondaryRewardRT, Required);
        field("OthersGroup", _secondaryRewardCG, Required);
        field("Shining", _shiningCG, Required);
        field("Prize", _prizeCG, Required);
    }

private:
    Ref<SceneObject> _mainCurrencyIconRT;
    Ref<CanvasGroup> _mainCurrencyCountCG;
    Ref<UiRect> _secondaryRewardRT;
    Ref<CanvasGroup> _secondaryRewardCG, _shiningCG;
    Ref<CanvasGroup> _prizeCG; // below them
    Vector2 _secondaryOriginPos;
};

class WinWindow_BottomButtonsAnimation final : public BaseWinWindowAnimation {
public:
    void Prepare() override;
    Tween Show() override;
    Tween Hide() override;
    void Describe(auto& field) {
        field("Video", _adsButtonRT, Required);
        field("TapToContinue", _tapToContinueCG, Required);
        field("Tap", _tapButton, Required);
    }

private:
    Ref<SceneObject> _adsButtonRT;
    Ref<CanvasGroup> _tapToContinueCG;
    Ref<Button> _tapButton;
};
