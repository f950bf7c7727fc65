#include "game/economy/reward_emitters.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/label.h"
#include "game/economy/reward_animations.h"
#include "game/frame/log/logger.h"
#include "game/ui/widgets/curved_text.h"

#include <algorithm>

COMPONENT(RewardAnimationEmitterView)
DESCRIBED(CurrencyView)
COMPONENT(CurrencyViewHolder)
DESCRIBED(RewardLabelAnimation)

// ---- Emitters

void RewardAnimationEmitterView::OnFieldsRead() {
    if (!_rectTransform) _rectTransform = &UiRect::Of(Object());
}

void AddEmittedGifts(IRewardAnimationsViewComposite& rewardAnimations,
                     const std::vector<Ref<RewardAnimationEmitterView>>& emitters) {
    for (const auto& emitter : emitters) {
        if (!emitter || !emitter->IsActive()) continue;
        for (int i = 0; i < emitter->EmittingCount(); i++) {
            RewardAnimationModel model({emitter->ShopProduct(), 0}, emitter->RectTransform());
            model.Rotation = emitter->Rotation();
            model.Delay = static_cast<float>(i) * emitter->DelayBetweenObjects();
            rewardAnimations.AddGift(model);
        }
        emitter->StartEmitEvent();
    }
}

// ---- Currencies

void CurrencyViewHolder::OnCreated() {
    for (const CurrencyView& view : Views) {
        if (view.CountText) view.CountText->Object().SetActive(false);
        for (const auto& shown : view.ShownObjects)
            if (shown) shown->SetActive(false);
    }
}

void CurrencyViewHolder::SetCurrencyViewActive(CurrencyType type, int count) {
    auto view = std::find_if(Views.begin(), Views.end(), [type](const CurrencyView& one) { return one.Type == type; });
    if (view == Views.end()) return Logger::LogWarning(Format("не выставлена вьюха для типа {0}", type));
    for (const auto& shown : view->ShownObjects)
        if (shown) shown->SetActive(true);
    if (view->CountText) view->CountText->SetText(count >= 1 ? std::to_string(count) : "");
}

// ---- The label

void RewardLabelAnimation::AnimatedShowText() {
    _circleText->Object().SetActive(true);
    _circleText->ChangeRadiusTween(_startAngel, 360, _duration);
    _canvasGroup->SetAlpha(0);
    FadeTo(_canvasGroup, 1, _duration);
}

void RewardLabelAnimation::Hide() { _circleText->Object().SetActive(false); }
