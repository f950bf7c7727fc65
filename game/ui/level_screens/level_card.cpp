#include "game/ui/level_screens/level_card.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/image.h"
#include "game/level/boosters/views/booster_rows.h"
#include "game/level/proof_level_views.h"
#include "game/level/upgrades/new_dishware.h"
#include "game/texts/localization_provider.h"
#include "game/ui/shared_windows/download_window.h"
#include "game/ui/widgets/info_bubble.h"
#include "game/ui/widgets/level_difficulty_views.h"
#include "game/ui/windows/window_infrastructure.h"

COMPONENT(LevelView)

// ---- How it comes and goes

void LevelViewShowAnimationAdapter::HideAtOnce() {
    _rectTransform->SetLocalScale(0);
    _canvasGroup->SetAlpha(0);
}

void LevelViewShowAnimationAdapter::Show() {
    constexpr float Pause = 0.1f;
    _rectTransform->SetLocalScale(0);
    _animation.Kill();
    float seconds = _showTime * std::max(1 - _rectTransform->LocalScale().X, 1 - _canvasGroup->Alpha());
    _animation = Sequence(_rectTransform.Get())
                     .Wait(Pause)
                     .Append(FadeTo(_canvasGroup, 1, seconds))
                     .Join(ScaleTo(_rectTransform, 1, seconds).Easing(Ease::OutBack, 1));
}

void LevelViewShowAnimationAdapter::Hide() {
    _animation.Kill();
    float scale = std::abs(_rectTransform->LocalScale().X), alpha = _canvasGroup->Alpha();
    _animation = Sequence(_rectTransform.Get())
                     .Append(FadeTo(_canvasGroup, 0, _hideTime * std::max(scale, alpha)))
                     .Join(ScaleTo(_rectTransform, 0, _hideTime * scale).Easing(Ease::InBack));
}

// ---- The card

void LevelView::Initialize(ICommonViewProviders& viewProviders, IBoosterConfigs& boosterConfigs,
                           InfoBubbleView& infoBubbleView, ProxyTimerViewStorage<KitchenBoosterType>& timerViews,
                           KitchenNameType currentKitchen) {
    _currentKitchen = currentKitchen;
    _commonViewProviders = &viewProviders;
    _showAnimation.HideAtOnce();
    _boostersContainerView->Initialize(viewProviders, boosterConfigs, timerViews);
    _infoBubbleView = &infoBubbleView;
    infoBubbleView.Init(viewProviders.SoundProvider(), viewProviders.LocalizationProvider());
    SetupUpgradeBubble(false, {});
    _boostersContainerView->OnTryBuyBooster.SubscribeKeyed(this, &LevelView::OnTryUseBoosterHandler);
    _downloadBundleButton->Clicked.SubscribeKeyed(this, &LevelView::OnDownloadBundlesButtonClick);
}

void LevelView::BlockOnClickEventButton() {
    _boostersContainerView->OnTryBuyBooster.Unsubscribe(this, &LevelView::OnTryUseBoosterHandler);
    _downloadBundleButton->Clicked.Unsubscribe(this, &LevelView::OnDownloadBundlesButtonClick);
}

void LevelView::OnTryUseBoosterHandler(KitchenBoosterType booster) {
    OnActionDone(WindowActionType::SelectLevelWindowBuyBooster, CustomObject(booster));
}

void LevelView::OnDownloadBundlesButtonClick() {
    OnActionDone(WindowActionType::DownloadBundleWindow_Show,
                 CustomObject(DownloadBundlesWindowModel{_currentKitchen, WindowType::SelectLevelWindow}));
}

void LevelView::PreShow() {
    _showAnimation.Show();
    for (const LevelViewFace& face : _views) face.View->SetActive(false);
    _upgradeShopBubble->SetActive(false);
}

void LevelView::Open(const LevelViewDataModel& model, bool hasRecommendedUpgrade,
                     std::optional<DishwareType> newDishware) {
    ILocalizationProvider& texts = _commonViewProviders->LocalizationProvider();
    _windowTitleView.SetTitle(model.TitleLevelNumber, model.Difficulty, texts);
    ShowWindowView(WindowViewType::AvailableLevel);
    _difficultyViewSwitcher->Init(model.Difficulty);
    _levelInfoView->Init(model, texts, _infoBubbleView.Get());
    ShowBoosters(model.Boosters);
    SetupUpgradeBubble(hasRecommendedUpgrade, newDishware);
    if (!_upgradeShopBubble->IsActive()) return;
    _upgradeShopBubble->SetLocalScale(0);
    _upgradeShopBubbleAnimation.Kill();
    _upgradeShopBubbleAnimation =
        Sequence(this).Wait(0.1f).Append(ScaleTo(_upgradeShopBubble, 1, 1).Easing(Ease::OutElastic, 0.1f));
}

void LevelView::SetupUpgradeBubble(bool hasRecommended, std::optional<DishwareType> newDishware) {
    const char* key = !newDishware                         ? "wnd.startLevel.timeToUpgrade"
                      : *newDishware == DishwareType::Dish ? "wnd.startLevel.NewDish.bubble"
                                                           : "wnd.startLevel.NewIngredient.bubble";
    _upgradeShopBubble->SetActive(newDishware || hasRecommended);
    _upgradeShopBubbleText->SetText(_commonViewProviders->LocalizationProvider().GetTranslation(key, true));
}

void LevelView::ShowWindowView(WindowViewType type) {
    for (const LevelViewFace& face : _views)
        if (face.WindowViewType == type) {
            face.View->SetActive(true);
            break;
        }
    const char* title = type == WindowViewType::AllLevelCompleted ? "wnd.FinalMessage.title"
                        : type == WindowViewType::DownloadBundles ? "wnd.startLevel.downloadBundles"
                                                                  : nullptr;
    if (title) _windowTitleView.SetText(_commonViewProviders->LocalizationProvider().GetTranslation(title, true));
}

void LevelView::ShowDownloadBundles(const PictureRef& kitchen) {
    _nextRestIcon->SetPicture(kitchen);
    ShowWindowView(WindowViewType::DownloadBundles);
}

void LevelView::ShowBoosters(const std::vector<BoosterViewDataModel>& boosters) {
    _boostersContainerView->SetBoosters(boosters);
}

SceneObject& LevelView::Prize() const { return _proofLevelView->Object(); }

void LevelView::InitProofLevelView(const LevelViewDataModel& model) {
    _proofLevelView->Object().SetActive(false);
    if (model.LevelType != LevelType::Proof) return;
    _proofLevelView->Init(model.Rewards, *_commonViewProviders);
    _difficultyViewSwitcher->Init(LevelDifficulty::Challenge);
    _windowTitleView.SetTitle(model.TitleLevelNumber, LevelDifficulty::Challenge,
                              _commonViewProviders->LocalizationProvider());
}

void LevelView::PlayBoosterAppearanceAnimation() {
    if (!_showAnimation.IsShown()) _boostersContainerView->PlayAppearanceAnimation();
}

void LevelView::Hide() {
    _showAnimation.Hide();
    _upgradeShopBubble->SetActive(false);
}
