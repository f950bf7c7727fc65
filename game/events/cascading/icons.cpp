#include "game/events/cascading/icons.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"

COMPONENT(CascadingEventRewardView)
COMPONENT(CascadingEventRewardIconStorage)
COMPONENT(CascadingEventSelectLevelIcon)
COMPONENT(CascadingEventCloudView)

// ---- One reward

ShopProductType CascadingEventRewardView::Type() const {
    auto* product = Object().Find<ShopProductView>();
    return product ? product->ShopProductType() : ShopProductType::None;
}

void CascadingEventRewardView::SetValue(const ShopProduct& product, ILocalizationProvider& localization) {
    if (auto* view = Object().Find<ShopProductView>()) view->SetValue(product, localization);
}

Tween CascadingEventRewardView::ScaleImage(float scale, float duration) {
    float rest = _image->LocalScale().X;
    return Sequence(this)
        .Append(ScaleTo(_image, rest + scale, duration / 3))
        .Append(ScaleTo(_image, rest - scale, duration / 3))
        .Append(ScaleTo(_image, rest, duration / 3));
}

Tween CascadingEventRewardView::JumpImage(float height, float duration) {
    Vector2 rest = _image->LocalPosition().XY();
    return JumpLocalTo(_image, rest, height, 1, duration).Easing(Ease::InCubic);
}

// ---- All of them

CascadingEventRewardView* CascadingEventRewardIconStorage::GetProductView(ShopProductType type) const {
    auto found = std::ranges::find_if(_views, [type](const auto& view) { return view->Type() == type; });
    return found == _views.end() ? nullptr : found->Get();
}

CascadingEventRewardView* CascadingEventRewardIconStorage::ViewOf(const GameEventProgress& progress, int stage) const {
    const std::vector<ShopProduct>& rewards = progress.GetStageRewards(stage);
    if (rewards.empty()) return nullptr;
    return GetProductView(stage + 1 == progress.StageCount() ? ShopProductType::None : rewards[0].Type);
}

void CascadingEventRewardIconStorage::Show(CascadingEventRewardView* view) {
    for (const auto& one : _views) one->Object().SetActive(one.Get() == view);
}

// ---- Beside the card

void CascadingEventSelectLevelIcon::ShowProgress(BaseGameEventExecutionStrategy& event) {
    const GameEventProgress& progress = event.EventProgress();
    int stage = progress.CurrentStageIndex();
    SetProgressBar(progress.GetCurrentStageProgress(GameEventTarget::Dishes),
                   progress.GetStageTargetCount(stage, GameEventTarget::Dishes));
    CascadingEventRewardView* gift = _rewards->ViewOf(progress, stage);
    if (gift) gift->ShowCount(false); // it is too small for that
    _rewards->Show(gift);
}

// ---- The warning

void CascadingEventCloudView::Show(const GameEventProgress& progress, int cookies,
                                   ILocalizationProvider& localization) {
    int stage = progress.CurrentStageIndex(), goal = progress.GetTotalTargetCount(stage);
    bool wouldComplete = progress.GetCurrentStageProgress(GameEventTarget::Dishes) + cookies >= goal;
    _inProgressPanel->SetActive(!wouldComplete);
    _completePanel->SetActive(wouldComplete);
    _cookiesCount->SetText(std::to_string(cookies));
    _completeText->SetText(Format("{0}/{0}", goal));
    const std::vector<ShopProduct>& rewards = progress.GetStageRewards(stage);
    bool hasGift = progress.HasNextStage() && !rewards.empty();
    _giftView->Object().SetActive(hasGift);
    _finalReward->SetActive(!progress.HasNextStage());
    if (!hasGift) return;
    _giftView->Init(rewards[0], localization);
    _giftView->ShowAsModel(false);
    _giftView->SetTextVisible(false, false);
}
