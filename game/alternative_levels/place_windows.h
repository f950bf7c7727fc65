// A lost level of the road leads back to the flag. The first window offers to stay for gems; the second one shows the
// way back. Until the scene of the level is left, the player still stands where he was.
#pragma once
#include "game/alternative_levels/stage_view.h"
#include "game/ui/windows/window_controller.h"

class AlternativeLevelAnalyticsEventSender;
class AlternativeLevelProgressApplicator;
class AlternativeLevelTimer;
class AlternativeLevelsConfigsInformer;
class Database;
class IAnimatedCounterViewComposite;
class IUserCurrencyProvider;

class AlternativeLevelsSaveProgressWindowView final : public WindowView {
public:
    Ref<Button> CloseButton, BuyButton;

    void InitViews(int price, const AlternativeLevelProgressApplicator& progress);
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Close", CloseButton, Required);
        field("Buy", BuyButton, Required);
        field("Price", _priceText, Required);
        field("Progress", _progressView, Required);
    }

private:
    Ref<Label> _priceText;
    Ref<AlternativeLevelProgressView> _progressView;
};

struct SavePlaceWindowInfrastructure {
    AlternativeLevelsConfigsInformer& Configs;
    AlternativeLevelProgressApplicator& Progress;
    AlternativeLevelTimer& Timer;
    IUserCurrencyProvider& Wallet;
    IAnimatedCounterViewComposite& Counters;
    AlternativeLevelAnalyticsEventSender& Analytics;
    Database& Save;
};

class AlternativeLevelsSaveProgressWindowController final
    : public WindowControllerOf<SavePlaceWindowInfrastructure, AlternativeLevelsSaveProgressWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    /// Gems and place, or neither.
    bool TryBuy();
    void OnBuyButton();
    void OnCloseButton();
    void OnPanelButton(WindowActionType action);
};

class AlternativeLevelsDropProgressWindowView final : public WindowView {
public:
    void InitViews(const AlternativeLevelProgressApplicator& progress);
    void TellThatRoadIsOver() { _message->SetText(Localize("wnd.AlternativeLevels.endMessage")); }
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Close", _closeButton, Required);
        field("Continue", _continueButton, Required);
        field("Message", _message, Required);
        field("Progress", _progressView, Required);
        field("Delay", _delayForAnim);
        field("SliderTime", _sliderTimeAnim);
    }

private:
    Ref<Button> _closeButton, _continueButton;
    Ref<Label> _message;
    Ref<AlternativeLevelProgressView> _progressView;
    float _delayForAnim = 0.5f, _sliderTimeAnim = 1;
};

struct DropPlaceWindowInfrastructure {
    const AlternativeLevelProgressApplicator& Progress;
    AlternativeLevelTimer& Timer;
};

class AlternativeLevelsDropProgressWindowController final
    : public WindowControllerOf<DropPlaceWindowInfrastructure, AlternativeLevelsDropProgressWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;
};
