#include "game/level/boosters/views/booster_rows.h"

#include "engine/scene/component_class.h"
#include "game/frame/sound/sound_provider.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/endless_boosters.h"
#include "game/level/boosters/views/booster_info_bubble.h"
#include "game/ui/windows/window_infrastructure.h"

#include <algorithm>

COMPONENT(SelectLevelBoostersContainerView)
COMPONENT(BoostersContainerView)

// ---- Both

void BoosterRow::InitializeButtons(ICommonViewProviders& commonViewProviders, IBoosterConfigs& configs,
                                   ProxyTimerViewStorage<KitchenBoosterType>& timerViews) {
    static const BoosterConfig unknown;
    SoundProvider = &commonViewProviders.SoundProvider();
    _timerViews = &timerViews;
    HideSticker();
    for (const auto& button : _buttons) {
        const BoosterConfig* config = configs.GetConfig(button->BoosterType());
        button->Initialize(commonViewProviders, config ? *config : unknown);
        button->OnSelectBooster.SubscribeKeyed(this, &BoosterRow::OnButton);
        button->OnBoosterInfoBubble.SubscribeKeyed(this, &BoosterRow::OnBubble);
    }
}

void BoosterRow::ShowTime(ButtonBoosterView& button) { _timerViews->AddView(&button); }

void BoosterRow::ShowSticker(const ButtonBoosterView& button) {
    _sticker->SetActive(true);
    if (SceneObject* place = button.StickerTransform()) _sticker->SetParent(place, KeepPlace::Nothing);
}

void BoosterRow::Appear(float firstDelay) {
    for (size_t i = 0; i < _buttons.size(); i++)
        _buttons[i]->PlayAppearanceAnimation(firstDelay + 0.1f * static_cast<float>(i + 1));
}

void BoosterRow::OnButton(KitchenBoosterType type) {
    SoundProvider->PlaySound(SoundGroup::CommonBtn);
    OnSelect(type);
}

void BoosterRow::OnBubble(SceneObject* place) {
    for (const auto& button : _buttons) button->StopPress();
    if (_bubble && place) _bubble->Object().SetPosition(place->Position().XY());
}

// ---- Before a level

void SelectLevelBoostersContainerView::Initialize(ICommonViewProviders& commonViewProviders, IBoosterConfigs& configs,
                                                  ProxyTimerViewStorage<KitchenBoosterType>& timerViews) {
    InitializeButtons(commonViewProviders, configs, timerViews);
}

BoosterViewDataModel* SelectLevelBoostersContainerView::Find(KitchenBoosterType type) {
    for (BoosterViewDataModel& booster : _boosters)
        if (booster.BoosterType == type) return &booster;
    return nullptr;
}

bool SelectLevelBoostersContainerView::IsChosen(KitchenBoosterType type) const {
    return std::count(_startBoosters.begin(), _startBoosters.end(), type) > 0;
}

void SelectLevelBoostersContainerView::SetBoosters(std::vector<BoosterViewDataModel> boosters) {
    _boosters = std::move(boosters);
    for (const auto& button : BoosterButtons()) Refresh(*button);
    RefreshSticker();
}

void SelectLevelBoostersContainerView::Refresh(ButtonBoosterView& button) {
    button.SetInteractableState(true);
    const BoosterViewDataModel* booster = Find(button.BoosterType());
    if (!booster) {
        button.Object().SetActive(false);
        return button.UpdateState(false, false, 0, false);
    }
    button.UpdateState(booster->IsAvailable, booster->IsBoosterUsed || IsChosen(booster->BoosterType), booster->Count,
                       false);
    if (!booster->IsEndless) return;
    ShowTime(button);
    button.SetEndlessState();
}

void SelectLevelBoostersContainerView::RefreshSticker() {
    MoveSticker([this](const ButtonBoosterView& button) {
        const BoosterViewDataModel* booster = Find(button.BoosterType());
        return booster && booster->IsAvailable && booster->IsRecommended && !booster->IsBoosterUsed &&
               !IsChosen(booster->BoosterType);
    });
}

void SelectLevelBoostersContainerView::OnSelect(KitchenBoosterType type) {
    BoosterViewDataModel* booster = Find(type);
    if (!booster || !booster->IsAvailable) return;
    if (booster->Count <= 0) return OnTryBuyBooster(type);
    if (std::erase(_startBoosters, type) == 0) _startBoosters.push_back(type);
    booster->IsBoosterUsed = IsChosen(type);
    for (const auto& button : BoosterButtons())
        if (button->BoosterType() == type) Refresh(*button);
    RefreshSticker();
}

// ---- In the pause, and before another try

void BoostersContainerView::Initialize(IKitchenBoosterController& controller, IBoosterConfigs& configs,
                                       ICommonViewProviders& commonViewProviders,
                                       ProxyTimerViewStorage<KitchenBoosterType>& timerViews,
                                       IEndlessBoosterProvider& endlessBoosters, const KitchenLevelModel* level) {
    _controller = &controller;
    _endlessBoosters = &endlessBoosters;
    InitializeButtons(commonViewProviders, configs, timerViews);
    for (const auto& button : BoosterButtons()) {
        button->StateChanged().SubscribeKeyed(this, &BoostersContainerView::OnButtonStateChanged);
        ShowTime(*button);
    }
    UpdateButtonsState();
    if (auto recommended = level ? configs.FindRecommendedBooster(*level) : std::nullopt)
        SetRecommendedBoosterType(*recommended);
}

bool BoostersContainerView::IsActiveHere(KitchenBoosterType type) const {
    return (_checkUsedBoosters && _controller->IsBoosterActive(type)) || _controller->ContainsSelected(type);
}

void BoostersContainerView::UpdateButtonsState() {
    for (const auto& button : BoosterButtons()) {
        KitchenBoosterType type = button->BoosterType();
        button->UpdateState(_controller->IsBoosterAvailable(type), IsActiveHere(type),
                            _controller->GetBoosterCount(type), false);
        if (_endlessBoosters->Contains(type)) button->SetEndlessState();
    }
}

void BoostersContainerView::OnButtonStateChanged() {
    SetInteractable(true); // an endless one may have run out
    UpdateButtonsState();
    BoosterStateChanged();
}

void BoostersContainerView::SetRecommendedBoosterType(KitchenBoosterType type) {
    _recommended = type;
    if (_controller->ContainsSelected(type)) return HideSticker();
    MoveSticker([&](const ButtonBoosterView& button) {
        return button.BoosterType() == type && _controller->IsBoosterAvailable(type) &&
               !_controller->IsBoosterActive(type);
    });
}

void BoostersContainerView::OnSelect(KitchenBoosterType type) {
    if (!_controller->IsBoosterAvailable(type)) return;
    if (_controller->GetBoosterCount(type) <= 0) return OnTryBuyBooster(type);
    _controller->ToggleSelectedBooster(type);
    for (const auto& button : BoosterButtons())
        if (button->BoosterType() == type)
            button->UpdateState(true, _controller->ContainsSelected(type), _controller->GetBoosterCount(type), false);
    SetRecommendedBoosterType(_recommended);
}

void BoostersContainerView::BlockEnabledButtons() {
    for (const auto& button : BoosterButtons())
        if (IsActiveHere(button->BoosterType()) && !_controller->ContainsSelected(button->BoosterType()))
            button->SetInteractableState(false);
}

void BoostersContainerView::SetInteractable(bool isInteractable) {
    for (const auto& button : BoosterButtons()) button->SetInteractableState(isInteractable);
}

void BoostersContainerView::Reset() {
    for (const auto& button : BoosterButtons()) button->UpdateState(false, false, 0, false);
}
