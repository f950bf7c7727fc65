// What the stages of the cookie hunt give, as icons; how far it is beside the card of a level; and what the mascot
// warns of who leaves a level with cookies.
#pragma once
#include "game/economy/gift_view.h"
#include "game/economy/shop_product_view.h"
#include "game/events/card_icons.h"

class CascadingEventRewardView final : public Component {
public:
    /// None: the big gift of the last stage, which has no count.
    ShopProductType Type() const;
    void SetValue(const ShopProduct& product, ILocalizationProvider& localization);
    void ShowCount(bool isShown) { _count->SetActive(isShown && Type() != ShopProductType::None); }
    /// It pulses.
    Tween ScaleImage(float scale, float duration);
    Tween JumpImage(float height, float duration);
    void SetTrailState(bool isFlying) { _trail->SetActive(isFlying); }

    void Describe(auto& field) {
        field("Icon", _image, Required);
        field("Trail", _trail, Required);
        field("Count", _count, Required);
    }

private:
    Ref<SceneObject> _image, _trail, _count;
};

/// One for each kind of reward; most are hidden.
class CascadingEventRewardIconStorage final : public Component {
public:
    /// Null when there is no icon for it. None: the big gift of the last stage.
    CascadingEventRewardView* GetProductView(ShopProductType type) const;
    /// What waits at the end of this stage: the big gift, or its first reward. Null when that has no icon.
    CascadingEventRewardView* ViewOf(const GameEventProgress& progress, int stage) const;
    /// Only this one is seen. None for null.
    void Show(CascadingEventRewardView* view);
    void OnFieldsRead() override { Object().FillWhenEmpty(_views); }
    void Describe(auto& field) { field("Views", _views); }

private:
    std::vector<Ref<CascadingEventRewardView>> _views;
};

class CascadingEventSelectLevelIcon final : public GameEventSelectLevelIcon {
public:
    void Describe(auto& field) {
        GameEventSelectLevelIcon::Describe(field);
        field("Rewards", _rewards, Required);
    }

protected:
    void ShowProgress(BaseGameEventExecutionStrategy& event) override;

private:
    Ref<CascadingEventRewardIconStorage> _rewards;
};

/// The cookies of this level, or the gift that they would bring.
class CascadingEventCloudView final : public Component {
public:
    void Show(const GameEventProgress& progress, int cookies, ILocalizationProvider& localization);
    void Describe(auto& field) {
        field("InProgress", _inProgressPanel, Required);
        field("Count", _cookiesCount, Required);
        field("Complete", _completePanel, Required);
        field("CompleteText", _completeText, Required);
        field("Gift", _giftView, Required);
        field("Final", _finalReward, Required);
    }

private:
    Ref<SceneObject> _inProgressPanel, _completePanel, _finalReward;
    Ref<Label> _cookiesCount, _completeText;
    Ref<GiftView> _giftView;
};
