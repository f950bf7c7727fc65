#include "game/city/buildings/choose_customize_window.h"

#include "engine/base/log.h"
#include "engine/scene/component_class.h"
#include "game/city/buildings/customize_group.h"
#include "game/city/map/tile_map_resources.h"
#include "game/economy/trade_contract.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(CustomizeButtonView)
COMPONENT(ChooseCustomizeWindowView)
WINDOW_CONTROLLER(ChooseCustomizeWindow, ChooseCustomizeWindowController)

// ---- A card

void CustomizeButtonView::Init(const CustomizeStyleModel& style, const PictureRef& picture, int bonus) {
    _customizeStyle = style.Style;
    _text->SetKey(style.Description);
    _icon->SetPicture(picture);
    _bonus->SetActive(bonus > 0);
    _bonusCount->SetText("+" + std::to_string(bonus));
}

void CustomizeButtonView::SetSelected(bool isSelected) { _selected->SetActive(isSelected); }

// ---- The window

void ChooseCustomizeWindowView::OnInitialized(const CustomObject& payload) {
    std::string name;
    payload.TryGetValue(name);
    const CustomizeStateGroupFacade* group = Services().Groups.Find(name);
    if (!group) return Log::Error("Нет параметра для окна кастомизации");

    for (const CustomizeStyleModel& style : Services().Map.CurrentMap()->FindGroup(name)->AvailableStyles) {
        const TradeContractModel* contract = Services().Contracts.TryGetContact(style.ContractType);
        bool isPaying = contract && !contract->RewardedProducts.empty();
        SceneObject& card = _customizeButtonPrefab->Object().Copy(_customizeButtonPrefab->Object().Parent());
        card.SetActive(true);
        card.SetName(NameOf(style.Style));
        auto* button = card.Find<CustomizeButtonView>();
        button->Init(style, Pictures::Get(fmt::format("city/style-pictures/{}-{}", name, NameOf(style.Style))),
                     isPaying ? contract->RewardedProducts.front().Count : 0);
        button->Clicked().Subscribe(this, [this, button] {
            Select(button->CustomizeStyle());
            OnActionDone(WindowActionType::SelectCustomize);
        });
        _buttonsViews.emplace_back(button);
    }
    _selected.GroupName = name;
    Select(group->CustomizeStyle());
}

void ChooseCustomizeWindowView::Select(CustomizeStyle style) {
    _selected.Style = style;
    for (const auto& button : _buttonsViews) button->SetSelected(button->CustomizeStyle() == style);
}

void ChooseCustomizeWindowController::OnInitialized(const CustomObject&) {
    _origin = MyView().Selected();
    if (_origin.GroupName.empty()) InstantClose();
}

void ChooseCustomizeWindowController::OnActionDone(const WindowActionArgs& args) {
    if (args.ActionType == WindowActionType::SelectCustomize)
        Services().Visitor.SelectStyle(MyView().Selected(), false);
    else if (args.ActionType == WindowActionType::ApplyCustomize)
        Services().Visitor.ApplyStyle(MyView().Selected());
    else if (args.ActionType == WindowActionType::CloseWindow)
        Services().Visitor.SelectStyle(_origin, true);
    WindowControllerOf::OnActionDone(args);
}
