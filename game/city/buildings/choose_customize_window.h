// Offers the styles of a splendid building, one card for each. The building tries on what is touched; it keeps it when
// that is applied, and else goes back. Opens with the building's name.
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/city/buildings/building_styles.h"
#include "game/city/map/map_models.h"
#include "game/ui/windows/window_controller.h"

class ITileMapResourcesProvider;
class ITradeShopContractProvider;

class CustomizeButtonView final : public Component {
public:
    /// `bonus` is what each bubble of the building pays in this style; 0 shows nothing.
    void Init(const CustomizeStyleModel& style, const PictureRef& picture, int bonus);
    ::CustomizeStyle CustomizeStyle() const { return _customizeStyle; }
    void SetSelected(bool isSelected);
    Event<>& Clicked() { return _button->Clicked; }

    void Describe(auto& field) {
        field("Button", _button, Required);
        field("Text", _text, Required);
        field("Picture", _icon, Required);
        field("Bonus", _bonus, Required);
        field("BonusCount", _bonusCount, Required);
        field("Selected", _selected, Required);
    }

private:
    Ref<Button> _button;
    Ref<Label> _text;
    Ref<Image> _icon;
    Ref<SceneObject> _bonus;
    Ref<Label> _bonusCount;
    Ref<SceneObject> _selected;
    ::CustomizeStyle _customizeStyle = ::CustomizeStyle::Default;
};

struct ChooseCustomizeWindowInfrastructure {
    CustomizeGroupProvider& Groups;
    CustomizeGroupVIewChangeVisitor& Visitor;
    ITileMapResourcesProvider& Map;
    ITradeShopContractProvider& Contracts;
};

class ChooseCustomizeWindowView final : public WindowViewOf<ChooseCustomizeWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    /// What the building tries on; the building has no name when nobody said which one it is.
    const SelectedStyleGroup& Selected() const { return _selected; }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Card", _customizeButtonPrefab, Required);
    }

private:
    void Select(CustomizeStyle style);

    Ref<CustomizeButtonView> _customizeButtonPrefab; // the cards of the styles are copies of it
    std::vector<Ref<CustomizeButtonView>> _buttonsViews;
    SelectedStyleGroup _selected;
};

class ChooseCustomizeWindowController final
    : public WindowControllerOf<ChooseCustomizeWindowInfrastructure, ChooseCustomizeWindowView> {
protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    SelectedStyleGroup _origin; // what the building goes back to
};
