#include "game/ui/shops/upgrade_shop_window.h"

#include "engine/base/log.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/content/config/restaurant_icons.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/frame/sound/sound_provider.h"
#include "game/level/upgrades/new_dishware.h"
#include "game/ui/shops/upgrade_card.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>

COMPONENT(UpgradeShopWindowView)
WINDOW_CONTROLLER(UpgradeShopWindow, UpgradeShopWindowController)

// ---- What is seen

void UpgradeShopWindowView::SetRestaurant(KitchenNameType kitchen, PictureRef icon) {
    _titleText->SetKey(Format("Common/restaurant.{0}.name", static_cast<int>(kitchen)));
    _restaurantImage->SetPicture(std::move(icon));
}

UpgradeShopItemView* UpgradeShopWindowView::AddCard(const SelectUpgradeModel& upgrade) {
    SceneObject& shelf = *_shelves.at(static_cast<size_t>(upgrade.Upgrade->ShelfType));
    auto* card = PrefabFactory().Create<UpgradeShopItemView>(PrefabType::UpgradeShopItemView, &shelf);
    if (!card) return nullptr;
    card->Object().SetName(upgrade.Upgrade->UpgradeName);
    card->Init(upgrade);
    return card;
}

std::vector<SceneObject*> UpgradeShopWindowView::Cards() const {
    std::vector<SceneObject*> cards;
    for (const auto& shelf : _shelves)
        std::copy(shelf->Children().begin(), shelf->Children().end(), std::back_inserter(cards));
    return cards;
}

void UpgradeShopWindowView::ShowCards(std::function<void()> onComplete) {
    constexpr float Rest = 0.2f;
    float start = _firstDelay;
    for (SceneObject* card : Cards()) {
        card->SetLocalScale(0);
        ScaleTo(card, 1, _scaleDuration).Easing(Ease::OutBack).Delay(start);
        start += _betweenDelay;
    }
    After(this, start + _scaleDuration + Rest, std::move(onComplete));
}

void UpgradeShopWindowView::HideCards(std::function<void()> onComplete) {
    float start = 0;
    std::vector<SceneObject*> cards = Cards();
    for (auto card = cards.rbegin(); card != cards.rend(); ++card) {
        KillTweensOf(*card);
        ScaleTo(*card, 0, _scaleDuration / 2).Easing(Ease::InBack).Delay(start);
        start += _betweenDelay;
    }
    After(this, start, std::move(onComplete));
}

void UpgradeShopWindowView::PlayOnActionSound(WindowActionType actionType) {
    if (actionType == WindowActionType::ShowItemUpgradeWindow) return PlaySound(SoundGroup::UpgradeSelect);
    WindowView::PlayOnActionSound(actionType);
}

// ---- What is done

void UpgradeShopWindowController::OnInitialized(const CustomObject& payload) {
    UpgradeShopWindowModel model;
    if (!payload.TryGetValue(model)) {
        Log::Error("Incorrect type");
        return InstantClose();
    }
    _kitchen = model.Kitchen;
    if (!Services().KitchenResourcesStateProvider.IsResourcesLoaded(_kitchen)) {
        Log::Warning("Load upgrade shop resources container failed!");
        return InstantClose();
    }
    MyView().SetRestaurant(_kitchen, Services().NextRestaurantIconConfig.GetPicture(_kitchen));
    AddCards();
    ListenToPanel();
}

void UpgradeShopWindowController::AddCards() {
    auto& items = Services().Targets.UpgradeItems;
    items.clear();
    for (const auto& [upgrade, model] :
         Services().UpgradeShopConfigurationModelProvider.GetUpgradeShopConfigurationModels(_kitchen)) {
        UpgradeShopItemView* card = MyView().AddCard({_kitchen, upgrade, model});
        if (!card) continue;
        card->OnUpgradeClick.Subscribe(this, &UpgradeShopWindowController::OnUpgrade);
        card->OnLockUpgradeClick.Subscribe(this, &UpgradeShopWindowController::OnLockedUpgrade);
        if (model.CurrentGrade > 0 && IsNew(*upgrade)) card->PrepareUnlockAnimation();
        items[upgrade] = card;
    }
    Services().UpgradeShopNewDishwareInformer.Clear();
    MyView().ShowCards([this] {
        for (const auto& [upgrade, card] : Services().Targets.UpgradeItems)
            if (card) card->PlayUnlockAnimation();
    });
}

bool UpgradeShopWindowController::IsNew(const UpgradeDishwareModel& upgrade) const {
    return std::any_of(upgrade.UpgradedCommands.begin(), upgrade.UpgradedCommands.end(), [this](const auto& command) {
        return Services().UpgradeShopNewDishwareInformer.Contains(command.Dishware);
    });
}

void UpgradeShopWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType == WindowActionType::ItemUpgradeSuccessful) MyView().PlayUpgradeSound();
    if (args.ActionType == WindowActionType::ItemUpgradeSuccessful ||
        args.ActionType == WindowActionType::RefreshAfterCheat)
        return RefreshCards();
    WindowControllerOf::OnActionDone(args);
}

void UpgradeShopWindowController::RefreshCards() {
    for (const auto& [upgrade, model] :
         Services().UpgradeShopConfigurationModelProvider.GetUpgradeShopConfigurationModels(_kitchen)) {
        auto card = Services().Targets.UpgradeItems.find(upgrade);
        if (card != Services().Targets.UpgradeItems.end() && card->second) card->second->Refresh(model);
    }
}

// ---- The panel above it closes it

void UpgradeShopWindowController::ListenToPanel() {
    Infrastructure().TopPanelController.OnButtonClick().SubscribeKeyed(this,
                                                                       &UpgradeShopWindowController::OnPanelButton);
}

void UpgradeShopWindowController::Block(WindowType windowType) {
    WindowControllerOf::Block(windowType);
    Infrastructure().TopPanelController.OnButtonClick().Unsubscribe(this, &UpgradeShopWindowController::OnPanelButton);
}

void UpgradeShopWindowController::Unblock() {
    WindowControllerOf::Unblock();
    ListenToPanel();
}

void UpgradeShopWindowController::OnPanelButton(WindowActionType action) {
    if (action != WindowActionType::CloseWindow) return;
    ITopPanelController& panel = Infrastructure().TopPanelController;
    panel.OnButtonClick().Unsubscribe(this, &UpgradeShopWindowController::OnPanelButton);
    panel.SetWindow(WindowType::Undefined);
    View().SetTakesTouches(false);
    MyView().HideCards([this] { OnActionDone(CreateArgs(WindowActionType::CloseWindow)); });
}
