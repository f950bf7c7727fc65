#include "game/ui/level_screens/stage_progress_view.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_motion.h"
#include "game/content/config/restaurant_icons.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/reward_bubble.h"
#include "game/frame/log/logger.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_chain_rewards.h"
#include "game/level/level_progress.h"
#include "game/level/restaurant_reward.h"
#include "game/texts/localization_provider.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/window_infrastructure.h"

COMPONENT(SelectLevelProgressView)

namespace {
constexpr int Stages = 3;
constexpr float Before = 0.6f, Half = 0.4f; // seconds: until something moves, and for half of a change
} // namespace

void SelectLevelProgressView::OnCreated() {
    _showBubbleButton->Clicked.Subscribe(this, &SelectLevelProgressView::OnShowBubble);
    _checkMark->SetActive(false);
    _rewardBubbleView->Object().SetActive(false);
}

/// What has not been seen to its end will be shown again.
void SelectLevelProgressView::OnDisabled() {
    if (_commonViewProviders) _commonViewProviders->InputBlocker().Unblock();
    _sequence.Kill();
}

void SelectLevelProgressView::Init(const Services& services, ICommonViewProviders& viewProviders,
                                   MetaProgressViewModel model) {
    _services = &services;
    _commonViewProviders = &viewProviders;
    _metaProgressViewModel = std::move(model);
}

void SelectLevelProgressView::Show() {
    ILevelsChainRewardsProvider& gifts = _services->LevelsChainRewardsProvider;
    if (!gifts.NeedShowBriefingProgressBarAnimation()) return InitStaticView();
    const MetaProgressViewModel& model = _metaProgressViewModel;
    int open = _services->ProgressProvider.MaxAvailableLevel();
    if (open == model.FirstLevelInRest) return ShowOpenRestAnimation();
    if (model.FistGiftLevel && open == model.FistGiftLevel + 1)
        return ShowNextStageAnimation(0, open - model.FirstLevelInRest);
    if (model.SecondGiftLevel && open == model.SecondGiftLevel + 1)
        return ShowNextStageAnimation(1, model.SecondGiftLevel - model.FistGiftLevel);
    if (model.SecondGiftLevel) return ShowProgressStageAnimation();
    InitStaticView();
    gifts.SetNeedShowBriefingProgressBarAnimation(false);
}

// ---- What stands still

SelectLevelProgressView::Stage SelectLevelProgressView::CurrentStage() const {
    const MetaProgressViewModel& model = _metaProgressViewModel;
    int open = _services->ProgressProvider.MaxAvailableLevel();
    if (open <= model.FistGiftLevel) return {0, model.FirstLevelInRest - 1, model.FistGiftLevel};
    if (open <= model.SecondGiftLevel) return {1, model.FistGiftLevel, model.SecondGiftLevel};
    return {2, model.SecondGiftLevel, model.LastLevelInRest};
}

void SelectLevelProgressView::InitStaticView() {
    Stage stage = CurrentStage();
    ShowRestaurants(_metaProgressViewModel.Kitchen, _metaProgressViewModel.Rest2Icon);
    ShowStage(stage.Index);
    ShowStageIcon(stage.Index);
    ShowCount(_metaProgressViewModel.WonLevelNumber - stage.Lower, stage.Upper - stage.Lower);
    InitBubble(stage.Index);
}

std::string SelectLevelProgressView::RestaurantName(KitchenNameType kitchen) const {
    return _commonViewProviders->LocalizationProvider().GetTranslation(
        Format("Common/restaurant.{0}.name", static_cast<int>(kitchen)), true);
}

/// The next one waits at the end of the last stage.
void SelectLevelProgressView::ShowRestaurants(KitchenNameType kitchen, const PictureRef& next) {
    _restIcon->SetPicture(_services->NextRestaurantIconConfig.GetPicture(kitchen));
    _restName->SetText(RestaurantName(kitchen));
    _stageIcons.back()->SetPicture(next);
}

void SelectLevelProgressView::ShowStage(int index) {
    _stageText->SetText(_commonViewProviders->LocalizationProvider().GetTranslationAndReplaceXAndY(
        "wnd.StartLevelWindow.stage", std::to_string(index + 1), std::to_string(Stages)));
}

void SelectLevelProgressView::ShowStageIcon(int index) {
    for (int i = 0; const auto& icon : _stageIcons) {
        icon->Object().SetActive(i++ == index);
        icon->Object().SetLocalScale(1); // it may have shrunk away before
    }
}

void SelectLevelProgressView::ShowCount(int done, int all) {
    _progressBarText->SetText(Format("{0}/{1}", done, all));
    ProgressBar().SetValue(all > 0 ? static_cast<float>(done) / static_cast<float>(all) : 0);
}

void SelectLevelProgressView::InitBubble(int stageIndex) {
    const MetaProgressViewModel& model = _metaProgressViewModel;
    auto rewards = stageIndex == 0   ? model.Gift1Rewards
                   : stageIndex == 1 ? model.Gift2Rewards
                                     : _services->OpenRestaurantRewardProvider.GetRewards(KitchenAfter(model.Kitchen));
    _rewardBubbleView->Init(rewards, _commonViewProviders->LocalizationProvider());
}

void SelectLevelProgressView::OnShowBubble() { _rewardBubbleView->Show(); }

// ---- One level further

void SelectLevelProgressView::ShowProgressStageAnimation() {
    InitStaticView();
    Stage stage = CurrentStage();
    int done = _metaProgressViewModel.WonLevelNumber - stage.Lower, all = stage.Upper - stage.Lower;
    float value = ProgressBar().Value();
    ShowCount(done - 1, all);
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Wait(Before)
                    .Append(SlideTo(&ProgressBar(), value, 1))
                    .Append([this, done, all] {
                        ShowCount(done, all);
                        _services->LevelsChainRewardsProvider.SetNeedShowBriefingProgressBarAnimation(false);
                    })
                    .Append(PunchScale(&_progressBarText->Object(), {0.15f, 0.15f}, 0.3f, 1));
}

// ---- A stage is done, or the whole restaurant: a full bar empties again

void SelectLevelProgressView::ShowNextStageAnimation(int index, int levels) {
    ShowRestaurants(_metaProgressViewModel.Kitchen, _metaProgressViewModel.Rest2Icon);
    ShowCount(levels, levels);
    _sequence = StartStageAnimation(index)
                    .Append(SlideTo(&ProgressBar(), 0, 2 * Half))
                    .Join(ChangeStageIcon(index, index + 1))
                    .Then([this] { EndStageAnimation(); });
}

void SelectLevelProgressView::ShowOpenRestAnimation() {
    KitchenNameType kitchen = _services->KitchenCoreModelsInformer.CurrentKitchenType();
    ShowWayBefore(KitchenAfter(kitchen, -1));
    _sequence = StartStageAnimation(Stages - 1)
                    .Append(SlideTo(&ProgressBar(), 0, 1))
                    .Join(ChangeStageIcon(Stages - 1, 0))
                    .Join(ChangeRestaurantIcon(kitchen))
                    .Join(ChangeRestaurantName(kitchen))
                    .Then([this] { EndStageAnimation(); });
}

void SelectLevelProgressView::ShowWayBefore(KitchenNameType kitchen) {
    ShowRestaurants(kitchen, _services->NextRestaurantIconConfig.GetPicture(KitchenAfter(kitchen)));
    ProgressBar().SetValue(1);
    std::vector<LevelRewardModel> gifts = _services->LevelsChainRewardsProvider.GetRewardsForKitchen(kitchen);
    if (gifts.size() < 2)
        return Logger::LogError(
            Format("SelectLevelProgressView -> ShowOpenRestAnimation: {0} has {1} gifts", kitchen, gifts.size()));
    int levels = _services->KitchenLevelModelProvider.GetLevelsInfo(kitchen).LastLevel - gifts[1].LevelNumber;
    ShowCount(levels, levels);
}

/// The mark moves to what has been reached, and goes with it.
Tween SelectLevelProgressView::StartStageAnimation(int index) {
    _checkMark->SetActive(true);
    ShowStage(index);
    ShowStageIcon(index);
    _commonViewProviders->InputBlocker().Block();
    _sequence.Kill();
    return Sequence(this).Wait(Before).Append(
        [this, index] { _checkMark->SetParent(&_stageIcons[static_cast<size_t>(index)]->Object()); });
}

void SelectLevelProgressView::EndStageAnimation() {
    InitStaticView();
    _commonViewProviders->InputBlocker().Unblock();
    _services->LevelsChainRewardsProvider.SetNeedShowBriefingProgressBarAnimation(false);
}

Tween SelectLevelProgressView::ChangeStageIcon(int from, int to) {
    SceneObject& next = _stageIcons[static_cast<size_t>(to)]->Object();
    return Sequence(this)
        .Append(ScaleTo(&_stageIcons[static_cast<size_t>(from)]->Object(), 0, Half))
        .Append([this, to, &next] {
            Stage stage = CurrentStage();
            ShowStage(stage.Index);
            _progressBarText->SetText(
                Format("{0}/{1}", _metaProgressViewModel.WonLevelNumber - stage.Lower, stage.Upper - stage.Lower));
            ShowStageIcon(to);
            next.SetLocalScale(0);
            _giftIconParticles->SetActive(true);
        })
        .Append(ScaleTo(&next, 1, Half));
}

Tween SelectLevelProgressView::ChangeRestaurantIcon(KitchenNameType kitchen) {
    return Sequence(this)
        .Append(ScaleTo(&_restIcon->Object(), 0.5f, Half))
        .Join(FadeTo(_restIcon, 0, Half))
        .Append([this, kitchen] { _restIcon->SetPicture(_services->NextRestaurantIconConfig.GetPicture(kitchen)); })
        .Append(ScaleTo(&_restIcon->Object(), 1, Half))
        .Join(FadeTo(_restIcon, 1, Half));
}

Tween SelectLevelProgressView::ChangeRestaurantName(KitchenNameType kitchen) {
    return Sequence(this)
        .Append(FadeTo(_restName, 0, Half))
        .Append([this, kitchen] { _restName->SetText(RestaurantName(kitchen)); })
        .Append(FadeTo(_restName, 1, Half));
}
