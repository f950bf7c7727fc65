// Asks how many stars the game deserves. Who likes it is led to the store; everybody else may write what he misses.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/ui_rect.h"
#include "game/ui/windows/window_controller.h"

class Button;
class FadeblePanelView;
class ILevelEventAvailabilityProvider;
class Image;
class IRateUsWindowAnalyticsEventObserver;
class Label;
struct GameUrlsConfigModel;

struct RateUsWindowInfrastructure {
    ILevelEventAvailabilityProvider& LevelEventAvailabilityProvider;
    const ::GameUrlsConfigModel& GameUrlsConfigModel;
    IRateUsWindowAnalyticsEventObserver& RateUsWindowAnalyticsEventObserver;
};

/// One of the stars above the stripe.
struct RateUsStar {
    Ref<::Button> Button;
    Ref<SceneObject> Shine, Active;
    float FillAmount = 0; // of the stripe, when the star lights up

    bool IsLit = false;
    void Describe(auto& field) {
        field("Button", Button, Required);
        field("Shine", Shine, Required);
        field("Active", Active, Required);
        field("FillAmount", FillAmount, Required);
    }
};

class RateUsWindowView final : public WindowViewOf<RateUsWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Show() override;
    /// The stars that the player has chosen.
    int Mark() const { return static_cast<int>(_chosen) + 1; }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Stars", _stars, Required);
        field("Stripe", _stripe, Required);
        field("Mark", _markText, Required);
        field("RatePanel", _ratePanel, Required);
        field("FeedbackPanel", _feedbackPanel, Required);
        field("Email", _emailText, Required);
        field("Copy", _copyButton, Required);
        field("Copied", _copiedPanel, Required);
        field("Pet", _pet, Required);
        field("PetHiddenX", _petHiddenX, Required);
        field("PetTime", _petAnimationDuration);
        field("Happy", _happyPose, Required);
        field("Sad", _sadPose, Required);
        field("Neutral", _neutralPose, Required);
    }

protected:
    void MissClickCloseWindow() override;
    void PlayOnActionSound(WindowActionType actionType) override;

private:
    void OnStar(size_t star);
    void Choose(size_t star);
    void FillStripe(float fill);
    static void SetLit(RateUsStar& star, bool isLit);
    void ShowPose(const Ref<SceneObject>& pose);
    void ShowFeedbackPanel();
    void Leave();

    std::vector<RateUsStar> _stars;
    Ref<Image> _stripe;
    Ref<Label> _markText, _emailText;
    Ref<SceneObject> _ratePanel, _feedbackPanel;
    Ref<Button> _copyButton;
    Ref<FadeblePanelView> _copiedPanel;
    Ref<UiRect> _pet;
    Ref<SceneObject> _happyPose, _sadPose, _neutralPose;
    float _petHiddenX = 0;
    float _petAnimationDuration = 0.1f;

    size_t _chosen = 0;
    Tween _filling, _shining, _leaving;
    bool _canMissClick = false;
};

class RateUsWindowController final : public WindowControllerOf<RateUsWindowInfrastructure, RateUsWindowView> {
protected:
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void Rate(int mark);
    /// He is not asked again.
    void Finish(int mark);
    /// He is asked again at a later level.
    void Postpone();
    void Leave(int mark, bool isClosed);
};
