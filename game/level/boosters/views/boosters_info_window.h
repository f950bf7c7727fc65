// Tells what each booster does, and at which level those open that the player does not have yet.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/names/kitchen_booster_type.h"
#include "game/ui/windows/window_controller.h"

class IBoosterConfigs;
class IUserBoosterProvider;

struct BoostersInfoWindowInfrastructure {
    IUserBoosterProvider& Boosters;
    IBoosterConfigs& BoosterConfigs;
};

class BoosterInfoItem final : public Component {
public:
    KitchenBoosterType BoosterType() const { return _booster; }
    void Show(const std::string& description, const std::string& opensAt, bool isUnlocked);
    void Describe(auto& field) {
        field("Booster", _booster, Required);
        field("Description", _description, Required);
        field("Icon", _icon, Required);
        field("GreyIcon", _greyIcon, Required);
        field("Lock", _lock, Required);
        field("LockText", _lockText, Required);
        field("ActiveColor", _activeColor);
        field("GreyColor", _greyColor);
    }

private:
    KitchenBoosterType _booster = KitchenBoosterType::None;
    Ref<Label> _description, _lockText;
    Ref<SceneObject> _icon, _greyIcon, _lock;
    Color _activeColor{0, 0, 0, 1}, _greyColor{0.5f, 0.5f, 0.5f, 1};
};

class BoostersInfoWindow final : public WindowViewOf<BoostersInfoWindowInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void OnFieldsRead() override { Object().FillWhenEmpty(_items); }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Items", _items);
    }

private:
    std::vector<Ref<BoosterInfoItem>> _items; // all that there are, unless they are named
};

class BoostersInfoWindowController final : public WindowControllerOf<BoostersInfoWindowInfrastructure> {
protected:
    void OnActionDone(const WindowActionArgs& args) override {
        WindowControllerOf::OnActionDone(args);
        if (args.ActionType == WindowActionType::CloseWindow) Close();
    }
};
