#include "game/events/pictures/main_window.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/reward_bubble.h"
#include "game/events/game_event_launcher.h"
#include "game/events/pictures/analytics.h"
#include "game/events/pictures/strategy.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/level/level_progress.h"
#include "game/level/shared_scene_parameters.h"
#include "game/names/scene_type.h"
#include "game/ui/widgets/level_difficulty_views.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(PictureMainWindowView)
WINDOW_CONTROLLER(PicturesMainWindow, PictureMainWindowController)
WINDOW_CONTROLLER(PicturesInfoWindow, WindowController)

void PictureMainWindowView::OnInitialized(const CustomObject&) {
    _timerView->SetFormatProvider(ViewProviders().FormattedTimeProvider());
    _timer->SetActive(false); // until it is known
    for (const auto& label : _labels) label->SetActive(false);
    const GameEventFacadeObject* event = Services().Events.GetGameEvent(Key());
    if (!event) return;
    _event = &event->Progress();
    Services().TimerViews.AddView(this);

    auto leave = [this](bool plays) {
        OnActionDone(WindowActionType::LoadNextSceneFromPaintPicture, CustomObject(plays));
    };
    _playButton->Clicked.Subscribe(this, [leave] { leave(true); });
    _metaButton->Clicked.Subscribe(this, [leave] { leave(false); });
    _infoButton->Clicked.Subscribe(this, [this] { OnActionDone(WindowActionType::ShowInfo); });
    for (int i = 0; i < static_cast<int>(_gifts.size()); i++)
        _gifts[i]->Clicked.Subscribe(this, [this, i] { OnClickGiftBox(i); });
    ShowNextLevel();
    ShowBar();
}

void PictureMainWindowView::SetTimeLeft(float seconds) {
    _timer->SetActive(seconds > 0);
    if (seconds > 0) _timerView->SetSecondsLeft(seconds);
}

/// Whoever has won all levels only goes home.
void PictureMainWindowView::ShowNextLevel() {
    const IProgressProvider& levels = Services().Levels;
    int next = levels.MaxAvailableLevel();
    _playButton->Object().SetActive(!levels.LevelIsComplete(next));
    _playButtonText->SetText(std::to_string(next));
    const KitchenLevelModel* level = Services().CoreModels.CurrentLevelModel();
    if (!level) return;
    _difficulty->Init(level->LevelType == LevelType::Proof ? LevelDifficulty::Challenge : level->Difficulty);
}

// ---- The bar

/// It still shows what the player has not seen change yet.
void PictureMainWindowView::ShowBar() {
    const auto& record = _event->As<PictureGameEventProgressModel>();
    _stageIndex = _event->CurrentStageIndex() - (record.UpdateType == PictureUpdateType::ChangePicture ? 1 : 0);
    _stageProgress = _event->GetStageProgress(_stageIndex, GameEventTarget::Levels);
    int wins = _stageProgress;
    if (record.UpdateType == PictureUpdateType::ChangePictureProgress) wins--;
    if (record.UpdateType == PictureUpdateType::ResetPictureProgress) wins = record.StagePreviousProgress;
    _filler->SetSize({LengthAt(ShareOf(wins)), _filler->Size().Y});
    _filler->Object().SetActive(_filler->Size().X > 0);
    for (int i = 0; i < static_cast<int>(_gifts.size()); i++) _gifts[i]->Object().SetActive(i >= _stageIndex);
}

float PictureMainWindowView::ShareOf(int wins) const {
    int goal = _event->GetStageTargetCount(_stageIndex, GameEventTarget::Levels);
    return goal > 0 ? static_cast<float>(wins) / static_cast<float>(goal) : 0;
}

float PictureMainWindowView::HeightOf(int picture) const {
    UiRect* gift = GetGift(picture);
    return gift ? gift->AnchoredPosition().Y : 0;
}

float PictureMainWindowView::LengthAt(float share) const {
    float base = _stageIndex > 0 ? HeightOf(_stageIndex - 1) : share > 0 ? _minHeight : 0;
    return Lerp(base, HeightOf(_stageIndex), share);
}

Task<> PictureMainWindowView::GrowTo(float share) {
    constexpr float Seconds = 0.5f;
    _filler->Object().SetActive(true);
    co_await ResizeTo(_filler, {LengthAt(share), _filler->Size().Y}, Seconds);
    _filler->Object().SetActive(_filler->Size().X > 0);
}

Task<> PictureMainWindowView::UpdatePictureProgress() { return GrowTo(ShareOf(_stageProgress)); }

Task<> PictureMainWindowView::DropPictureProgress() {
    co_await Delay(0.5f);
    co_await GrowTo(0);
}

// ---- While something happens in the room

void PictureMainWindowView::ShowButtons(bool areShown) {
    constexpr float Seconds = 0.3f;
    _buttons->SetInteractable(areShown);
    _buttons->SetTakesHits(areShown);
    FadeTo(_buttons, areShown ? 1.0f : 0.0f, Seconds);
}

void PictureMainWindowView::ShowLabels(bool areShown) {
    for (const auto& label : _labels) label->SetActive(areShown);
}

// ---- The gifts

UiRect* PictureMainWindowView::GetGift(int picture) const {
    if (picture < 0 || picture >= static_cast<int>(_gifts.size())) return nullptr;
    return &UiRect::Of(_gifts[picture]->Object());
}

void PictureMainWindowView::OnClickGiftBox(int picture) {
    constexpr Vector2 Beside{28, -60};
    int level = LevelOfGift(picture);
    _rewardBubble->RectTransform().SetAnchoredPosition(GetGift(picture)->AnchoredPosition() + Beside);
    _rewardBubble->Init(_event->GetStageRewards(picture), LocalizationProvider(),
                        level > Services().Levels.MaxLevelInDistrict() ? ""
                                                                       : Localize("wnd.startLevel.passLevel", level));
    _rewardBubble->Show();
}

/// That finishes the picture, if each is won from now on.
int PictureMainWindowView::LevelOfGift(int picture) const {
    int wins = 0;
    for (int i = 0; i <= picture; i++)
        wins += _event->GetStageTargetCount(i, GameEventTarget::Levels) -
                _event->GetStageProgress(i, GameEventTarget::Levels);
    return Services().Levels.MaxAvailableLevel() + wins - 1;
}

RewardWindowModel PictureMainWindowView::GetRewardWindowModel(int picture, const std::vector<ShopProduct>& rewards) {
    constexpr std::array Boxes{RewardType::RedGiftBox, RewardType::OrangeGiftBox, RewardType::VioletGiftBox};
    UiRect& gift = *GetGift(picture);
    RewardWindowModel model;
    model.AnchoredPosition = gift.PointIn(Object());
    model.SizeDelta = gift.Size();
    model.Rewards = rewards;
    model.Reward = Boxes[std::min<size_t>(picture, Boxes.size() - 1)];
    model.TitleText = Localize("wnd.PicturesWindowCreativityAward.title");
    model.IsFakeRewards = true;
    model.GameEventType = Key();
    return model;
}

// ---- The way out

void PictureMainWindowController::OnActionDone(const WindowActionArgs& args) {
    bool plays = false;
    if (args.ActionType != WindowActionType::LoadNextSceneFromPaintPicture || !args.CustomObject.TryGetValue(plays))
        return WindowControllerOf::OnActionDone(args);
    if (plays) Services().NextScene.NeedOpenStartLevelWindowAtStartMetaScene = true;
    if (const GameEventFacadeObject* event = Services().Events.GetGameEvent(GameEventType::PaintPictures))
        Services().Analytics.SendSceneEvent(event->Progress(), plays);
    WindowControllerOf::OnActionDone(CreateArgs(args.ActionType, CustomObject(SceneType::Meta)));
}
