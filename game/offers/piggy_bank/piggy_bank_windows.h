// The windows of the piggy bank: the bank itself, how it grows, and what is said when it begins or was bought.
#pragma once
#include "engine/ui/label.h"
#include "engine/ui/ui_rect.h"
#include "game/offers/piggy_bank/piggy_bank_timer.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_scenario.h"

class Button;
class IInAppPurchasesProvider;
class IShopInitializationStateProvider;
class PiggyBank;
class PiggyBankApplier;
class Slider;

struct PiggyBankWindowInfrastructure {
    PiggyBank& Bank;
    PiggyBankApplier& Applier;
    IInAppPurchasesProvider& Products;
    IShopInitializationStateProvider& Shop;
};

class PiggyBankMainWindowView final : public WindowViewOf<PiggyBankWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    PiggyBankTimer& Timer() const { return *_timerView; }
    int ShownGems() const { return _shownGems; }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Thin", _pigState1, Required);
        field("Half", _pigState2, Required);
        field("Full", _pigState3, Required);
        field("Gems", _gems, Required);
        field("Description", _pigState1Text, Required);
        field("FullText", _fullText, Required);
        field("Timer", _timerView, Required);
        field("Buy", _buyButton, Required);
        field("BuyText", _buyButtonText, Required);
    }

protected:
    void OnLocalizationChange() override { ShowState(); }

private:
    void ShowState();

    Ref<SceneObject> _pigState1, _pigState2, _pigState3; // too little, enough, full
    Ref<SceneObject> _fullText;
    Ref<Label> _gems, _pigState1Text, _buyButtonText;
    Ref<PiggyBankTimer> _timerView;
    Ref<Button> _buyButton;
    int _shownGems = 0;
};

class PiggyBankMainWindowController final
    : public WindowControllerOf<PiggyBankWindowInfrastructure, PiggyBankMainWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void OnBought(int gems);
    void OnNotBought();
};

class PiggyBankInfoWindowView final : public WindowViewOf<PiggyBankWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Normal", _normalRewardText, Required);
        field("Hard", _hardRewardText, Required);
        field("SuperHard", _superhardRewardText, Required);
        field("Progress", _progressSlider, Required);
        field("LeastSeen", _minSliderValue);
        field("Gems", _currentGemsText, Required);
        field("Min", _minGems, Required);
        field("Max", _maxGems, Required);
        field("MinBubble", _minGemsBubble, Required);
    }

private:
    Ref<Label> _normalRewardText, _hardRewardText, _superhardRewardText;
    Ref<Slider> _progressSlider;
    float _minSliderValue = 0; // of a bank with anything in it
    Ref<Label> _currentGemsText, _minGems, _maxGems;
    Ref<UiRect> _minGemsBubble; // over its place on the bar
};

class PiggyBankPromoWindowView final : public WindowViewOf<PiggyBankWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    PiggyBankTimer& Timer() const { return *_timerView; }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Gems", _gems, Required);
        field("Timer", _timerView, Required);
        field("Title", _titleText, Required);
        field("Description", _descriptionText, Required);
    }

protected:
    void OnLocalizationChange() override;

private:
    Ref<Label> _gems, _titleText, _descriptionText;
    Ref<PiggyBankTimer> _timerView;
};

class PiggyBankPromoWindowController final
    : public WindowControllerOf<PiggyBankWindowInfrastructure, PiggyBankPromoWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;
};

class PiggyBankWindowActions final : public IAdditionalWindowActionHandler {
public:
    void InitActions(WindowScenario& town) override;
};
