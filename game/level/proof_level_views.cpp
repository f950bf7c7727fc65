#include "game/level/proof_level_views.h"

#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/shop_product_view.h"
#include "game/frame/sound/sound_provider.h"
#include "game/ui/windows/window_infrastructure.h"

COMPONENT(ProofLevelGameplayView)
COMPONENT(ProofLevelView)
COMPONENT(WinWindowProofLevelView)

void ProofLevelRewardPanel::OnFieldsRead() { Object().FillWhenEmpty(_products); }

void ProofLevelRewardPanel::ShowRewards(const std::vector<ShopProduct>& rewards, ILocalizationProvider& localization) {
    for (const auto& view : _products) view->Hide();
    for (const ShopProduct& reward : rewards)
        for (const auto& view : _products)
            if (view->ShopProductType() == reward.Type) {
                view->Show();
                view->SetValue(reward, localization);
            }
}

// ---- In the level

void ProofLevelGameplayView::OnCreated() {
    _button->Clicked.Subscribe(this, &ProofLevelGameplayView::OnButton);
    Touch::Down().Subscribe(this, &ProofLevelGameplayView::OnFingerDown);
    if (!_commonViewProviders) Object().SetActive(false);
    _fade->Object().SetActive(false);
}

void ProofLevelGameplayView::Init(const KitchenLevelModel& level, ICommonViewProviders& commonViewProviders) {
    if (level.LevelType != LevelType::Proof || level.MetaData.ShopProductReward.empty()) return;
    _commonViewProviders = &commonViewProviders;
    Object().SetActive(true);
    _bubble->SetLocalScale(0);
    _fade->SetAlpha(0);
    ShowRewards(level.MetaData.ShopProductReward, commonViewProviders.LocalizationProvider());
}

void ProofLevelGameplayView::OnButton() {
    _commonViewProviders->SoundProvider().PlaySound(SoundGroup::ProofLevel_MedalCore);
    Show();
}

void ProofLevelGameplayView::Show() {
    constexpr float ReadingTime = 2;
    if (!IsActive()) return;
    _fade->Object().SetActive(true);
    _button->SetInteractable(false);
    _animation.Kill();
    _animation = Sequence(this)
                     .Append(FadeTo(_fade, 0.6f, 0.15f))
                     .Append(ScaleTo(_bubble, 1, 0.3f))
                     .Wait(ReadingTime)
                     .Append([this] { _animation = Leave(); });
}

void ProofLevelGameplayView::Hide() {
    if (!IsActive() || !_fade->Object().IsActive()) return;
    _animation.Kill();
    _animation = Leave();
}

Tween ProofLevelGameplayView::Leave() {
    return Sequence(this).Append(ScaleTo(_bubble, 0, 0.2f)).Join(FadeTo(_fade, 0, 0.15f)).Then([this] {
        _button->SetInteractable(true);
        _fade->Object().SetActive(false);
    });
}

// ---- Before it, and after it

void ProofLevelView::Init(const std::vector<ShopProduct>& rewards, ICommonViewProviders& commonViewProviders) {
    if (rewards.empty()) return;
    Object().SetActive(true);
    for (const auto& hidden : _hidden) hidden->SetActive(false);
    _icon->SetActive(true);
    ShowRewards(rewards, commonViewProviders.LocalizationProvider());
    commonViewProviders.SoundProvider().PlaySound(SoundGroup::ProofLevel_BriefingOpen);
}

void WinWindowProofLevelView::Init(const std::vector<ShopProduct>& rewards, ILocalizationProvider& localization) {
    if (rewards.empty()) return;
    Object().SetActive(true);
    ShowRewards(rewards, localization);
}

void ProofLevelWinFeature::Show(IWinWindow& window) {
    const KitchenLevelModel* level = _informer.CurrentLevelModel();
    auto* view = window.Find<WinWindowProofLevelView>();
    if (level && view) view->Init(level->MetaData.ShopProductReward, _localization);
}
