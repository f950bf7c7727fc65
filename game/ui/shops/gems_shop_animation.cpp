#include "game/ui/shops/gems_shop_animation.h"

#include "engine/scene/component_class.h"
#include "engine/ui/ui_motion.h"
#include "game/frame/basics/kitchen_extensions.h"
#include "game/frame/log/logger.h"

COMPONENT(GemsShopItemUIAnimationStrategy)
COMPONENT(GemsShopWindowAnimator)

// ---- One card

static constexpr float HiddenScale = 0.6f;

void GemsShopItemUIAnimationStrategy::OnFieldsRead() {
    if (!_group) _group = &KitchenExtensions::GetOrAddComponent<CanvasGroup>(Object());
    if (!_shining) _shining = Object().Find<ShiningUIAnimationController>();
}

Tween& GemsShopItemUIAnimationStrategy::ResetSequence() {
    _sequence.Kill();
    return _sequence = Sequence(this);
}

void GemsShopItemUIAnimationStrategy::HideAtOnce() {
    ResetSequence();
    _group->SetAlpha(0);
    _group->SetTakesHits(false);
    Object().SetLocalScale(HiddenScale);
}

void GemsShopItemUIAnimationStrategy::Show(float delay) {
    ResetSequence()
        .Wait(delay)
        .Append([this] { _group->SetTakesHits(true); })
        .Append(FadeTo(_group, 1, _showTime * 0.6f))
        .Join(ScaleTo(this, 1, _showTime).Easing(Ease::OutBack))
        .Then([this] { Shine(); });
}

void GemsShopItemUIAnimationStrategy::Shine() {
    BaseUIAnimationController::RunIfThere(_shining);
    ResetSequence().Wait(_idleDelay).Then([this] { Shine(); });
}

void GemsShopItemUIAnimationStrategy::Hide(float delay) {
    BaseUIAnimationController::StopIfThere(_shining);
    ResetSequence()
        .Wait(delay)
        .Append(FadeTo(_group, 0, _hideTime))
        .Join(ScaleTo(this, HiddenScale, _hideTime).Easing(Ease::InSine));
}

// ---- All of them

void GemsShopWindowAnimator::Init(const std::vector<GemsShopItemUIAnimationStrategy*>& items) {
    for (GemsShopItemUIAnimationStrategy* item : items) {
        GemShopItemViewType type = item->ItemViewType();
        if (type != GemShopItemViewType::Small && type != GemShopItemViewType::Big) {
            Logger::LogError("Incorrect item view type");
            continue;
        }
        item->HideAtOnce();
        (type == GemShopItemViewType::Small ? _small : _big).emplace_back(item);
    }
    _back->SetColor(_backColor.WithAlpha(0));
    _topPanel->SetAnchoredPosition({_topPanel->AnchoredPosition().X, _topPanelStartY});
}

Tween GemsShopWindowAnimator::AnimateOpening() {
    ShowItems();
    _sequence.Kill();
    return _sequence = Sequence(this)
                           .Append(ColorTo(Moved<Drawn>(_back.Get()), _backColor, _backDuration))
                           .Append(MoveAnchoredYTo(_topPanel, _topPanelFinishY, _topPanelDuration));
}

void GemsShopWindowAnimator::AnimateClosing(std::function<void()> onFinish) {
    HideItems();
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Append(MoveAnchoredYTo(_topPanel, _topPanelStartY, _topPanelDuration).Easing(Ease::InSine))
                    .Append(ColorTo(Moved<Drawn>(_back.Get()), _backColor.WithAlpha(0), _backDuration))
                    .Then(std::move(onFinish));
}

/// How many steps so many small ones take: they come in pairs.
static size_t PairsOf(size_t count) { return (count + 1) / 2; }

void GemsShopWindowAnimator::ShowItems() {
    float afterSmall = _delay + static_cast<float>(PairsOf(_small.size())) * _smallInterval;
    for (size_t i = 0; i < _small.size(); i++) _small[i]->Show(_delay + static_cast<float>(i / 2) * _smallInterval);
    for (size_t i = 0; i < _big.size(); i++) _big[i]->Show(afterSmall + static_cast<float>(i) * _bigInterval);
}

void GemsShopWindowAnimator::HideItems() {
    size_t step = _big.size() + PairsOf(_small.size());
    auto hide = [&](GemsShopItemUIAnimationStrategy& item) { item.Hide(static_cast<float>(step) * _hideInterval); };
    for (size_t i = 0; i < _small.size(); i++) {
        if (i % 2 == 0) step--;
        hide(*_small[i]);
    }
    for (const auto& item : _big) {
        step--;
        hide(*item);
    }
}
