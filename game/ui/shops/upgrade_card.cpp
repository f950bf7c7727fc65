#include "game/ui/shops/upgrade_card.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/particles.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/ui/shops/appliance_pictures.h"
#include "game/ui/shops/grade_views.h"

#include <algorithm>
#include <utility>

COMPONENT(UpgradeShopItemView)

void UpgradeShopItemView::Init(const SelectUpgradeModel& upgrade) {
    _upgrade = upgrade;
    _upgradeButton->Clicked.Subscribe(this, &UpgradeShopItemView::OnClick);
    TakePlace();
    ShowLook();
}

/// The shop's document may move a card, or the picture on it.
void UpgradeShopItemView::TakePlace() {
    UiRect& icon = UiRect::Of(_icon->Object());
    icon.SetAnchoredPosition(icon.AnchoredPosition() + _upgrade.Upgrade->CustomIconPos);
    if (!_upgrade.Upgrade->NeedCustomSetPos) return;
    constexpr float UntilTheShelfIsArranged = 0.01f;
    After(this, UntilTheShelfIsArranged, [this] {
        UiRect& place = UiRect::Of(Object());
        place.SetIgnoresLayout(true);
        place.SetAnchoredPosition(place.AnchoredPosition() + _upgrade.Upgrade->CustomPos);
    });
}

// ---- How it looks

void UpgradeShopItemView::ShowLook() {
    const UpgradeShopConfigurationModel& card = _upgrade.Card;
    if (card.CurrentGrade == 0) return ShowLocked();
    bool isMax = IsBest();
    _icon->Show(_upgrade, card.CurrentGrade);
    _icon->Object().SetActive(true);
    _lockedImage->Object().SetActive(false);
    _lockCounter->SetActive(false);
    _grades->Object().SetActive(true);
    _grades->SetGradeUpgradeView(card.MaxGrade, std::min(card.CurrentGrade, card.MaxGrade));
    _priceGroup->SetActive(!isMax);
    _costText->SetText(std::to_string(card.Price));
    _maxLabel->SetActive(isMax);
    ShowRecommended(!isMax && card.IsRecommended);
}

void UpgradeShopItemView::ShowLocked() {
    _lockedImage->Show(_upgrade, 1);
    _lockedImage->Object().SetActive(true);
    _lockCounter->SetActive(true);
    _icon->Object().SetActive(false);
    _grades->Object().SetActive(false);
    _priceGroup->SetActive(false);
    _maxLabel->SetActive(false);
    ShowRecommended(false);
}

void UpgradeShopItemView::ShowRecommended(bool isRecommended) {
    for (const auto& sign : _recommended) sign->SetActive(isRecommended);
}

// ---- How it changes

void UpgradeShopItemView::Refresh(const UpgradeShopConfigurationModel& card) {
    bool isNewGrade = std::exchange(_upgrade.Card, card).CurrentGrade != card.CurrentGrade;
    if (!isNewGrade) return ShowLook();
    _sequence.Complete();
    _shineEffect->SetActive(true);
    _sequence = Sequence(this)
                    .Append(ScaleTo(_icon, 0.3f, 0.5f).Easing(Ease::InBack))
                    .Append([this] {
                        ShowLook();
                        _grades->SetGradeUpgradeViewWithAnimation(_upgrade.Card.MaxGrade, _upgrade.Card.CurrentGrade);
                    })
                    .Append(ScaleTo(_icon, 1, 0.5f).Easing(Ease::OutBack))
                    .Then([this] { _shineEffect->SetActive(false); });
}

void UpgradeShopItemView::PrepareUnlockAnimation() {
    _needsUnlock = true;
    ShowLocked();
}

void UpgradeShopItemView::PlayUnlockAnimation() {
    if (!std::exchange(_needsUnlock, false)) return;
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Append(ScaleTo(_lockedImage, 0, 0.2f))
                    .Append([this] {
                        ShowLook();
                        _icon->Object().SetLocalScale(0);
                        _unlockParticles->Restart();
                    })
                    .Append(ScaleTo(_icon, 1, 0.2f).Easing(Ease::OutBack));
}

// ---- Taps

void UpgradeShopItemView::OnClick() {
    const UpgradeShopConfigurationModel& card = _upgrade.Card;
    if (card.CurrentGrade == 0) return OnLockUpgradeClick(_upgrade);
    if (!IsBest()) return OnUpgradeClick(_upgrade);
    KillTweensOf(_counterBackground.Get());
    _counterBackground->SetLocalRotation(0);
    ShakeRotation(_counterBackground, 10, 0.2f).Then([counter = _counterBackground] {
        if (counter) counter->SetLocalRotation(0);
    });
}
