// A card of the upgrade shop: the appliances of one upgrade as the player has them, on their shelf, with the price of
// the next grade. What he does not have yet is a shadow with a lock.
#pragma once
#include "engine/base/events.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "game/ui/shops/shop_window_models.h"

class AppliancePictures;
class Button;
class DishwareGradeLevelView;
class Label;
class Particles;

class UpgradeShopItemView final : public Component {
public:
    Event<const SelectUpgradeModel&> OnUpgradeClick, OnLockUpgradeClick;

    void Init(const SelectUpgradeModel& upgrade);
    /// The same upgrade, perhaps at another grade: then everybody sees how it changes.
    void Refresh(const UpgradeShopConfigurationModel& card);
    /// Still looks locked, until the animation has been played.
    void PrepareUnlockAnimation();
    /// Nothing for a card that has not been prepared.
    void PlayUnlockAnimation();

    // Lessons press it.
    Button& UpgradeButton() const { return *_upgradeButton; }

    void Describe(auto& field) {
        field("Button", _upgradeButton, Required);
        field("Locked", _lockedImage, Required);
        field("Lock", _lockCounter, Required);
        field("Icon", _icon, Required);
        field("Counter", _counterBackground, Required);
        field("Grades", _grades, Required);
        field("Recommended", _recommended, Required);
        field("Price", _priceGroup, Required);
        field("Cost", _costText, Required);
        field("Max", _maxLabel, Required);
        field("Shine", _shineEffect, Required);
        field("UnlockEffect", _unlockParticles, Required);
    }

private:
    bool IsBest() const { return _upgrade.Card.CurrentGrade >= _upgrade.Card.MaxGrade; }
    void ShowLook();
    void ShowLocked();
    void ShowRecommended(bool isRecommended);
    void TakePlace();
    void OnClick();

    SelectUpgradeModel _upgrade;
    bool _needsUnlock = false;
    Tween _sequence;

    Ref<Button> _upgradeButton;
    Ref<AppliancePictures> _lockedImage, _icon;
    Ref<SceneObject> _lockCounter, _counterBackground;
    Ref<DishwareGradeLevelView> _grades;
    std::vector<Ref<SceneObject>> _recommended;
    Ref<SceneObject> _priceGroup, _maxLabel, _shineEffect;
    Ref<Label> _costText;
    Ref<Particles> _unlockParticles;
};
