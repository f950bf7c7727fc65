#include "game/economy/reward_flights.h"

#include "game/economy/gift_view.h"
#include "game/economy/reward_animation_builder.h"

#include <algorithm>

// ---- Targets

void RewardAnimationsViewComposite::SetAnimationMediatorsProvider(IRewardAnimationsMediatorProvider& provider) {
    std::erase(_animationsMediators, nullptr); // those of panels that have gone
    if (std::find(_animationsMediators.begin(), _animationsMediators.end(), &provider) == _animationsMediators.end())
        _animationsMediators.emplace_back(&provider);
}

void RewardAnimationsViewComposite::RemoveAnimationMediatorsProvider(IRewardAnimationsMediatorProvider& provider) {
    std::erase(_animationsMediators, &provider);
}

// ---- Flights

IRewardAnimationItemView* RewardAnimationsViewComposite::AddGift(const RewardAnimationModel& model) {
    IRewardAnimationMediator* mediator = nullptr;
    for (const auto& provider : _animationsMediators)
        if (!mediator && provider) mediator = provider->GetMediator(model.ShopProduct.Type);
    IRewardAnimationItemView* view = _rewardAnimationBuilder.CreateRewardView(model, mediator);
    if (view) _views.emplace_back(view);
    return view;
}

void RewardAnimationsViewComposite::PlayAnimation(std::function<void()> onFinishAll) {
    std::vector<Ref<IRewardAnimationItemView>> views = std::exchange(_views, {});
    std::erase(views, nullptr);
    _timeScalableViews.clear();
    if (views.empty()) {
        if (onFinishAll) onFinishAll();
        return;
    }
    auto batch = std::make_shared<Batch>(Batch{views.size(), std::move(onFinishAll)});
    for (const auto& view : views) {
        if (auto* scalable = dynamic_cast<ITimeScalable*>(view.Get())) _timeScalableViews.emplace_back(scalable);
        view->PlayAnimation([this, batch] { OnArrived(*batch); });
    }
}

void RewardAnimationsViewComposite::OnArrived(Batch& batch) {
    batch.Flying--;
    _onFinishSingleAnimation();
    if (batch.Flying == 0 && batch.OnFinishAll) std::exchange(batch.OnFinishAll, nullptr)();
}

void RewardAnimationsViewComposite::SetTimeScale(float factor) {
    for (const auto& view : _timeScalableViews)
        if (view) view->SetTimeScale(factor);
}

// ---- A plain list

void RewardAnimationFacade::InitRewards(const std::vector<ShopProduct>& products, SceneObject& parent) {
    _giftViews.clear();
    for (const ShopProduct& product : products)
        if (GiftView* gift = _rewardBuilder.CreateGiftView(product, parent)) _giftViews.emplace_back(gift);
}

void RewardAnimationFacade::ShowGifts() {
    for (const auto& gift : _giftViews) {
        if (!gift) continue;
        gift->ShowGift();
        gift->SetTextVisible(true, false);
        gift->Object().SetActive(true);
    }
}

void RewardAnimationFacade::PlayAnimationReward(std::function<void()> callback) {
    for (const auto& gift : _giftViews) {
        if (!gift) continue;
        _rewardAnimations.AddGift({gift->ShopProduct(), gift->RectTransform()});
        gift->Object().SetActive(false);
    }
    _rewardAnimations.PlayAnimation(std::move(callback));
}
