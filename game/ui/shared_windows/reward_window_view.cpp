#include "game/ui/shared_windows/reward_window_view.h"

#include "engine/scene/component_class.h"
#include "engine/scene/particles.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/layout.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/animated_counter.h"
#include "game/economy/gift_view.h"
#include "game/economy/reward_animation_builder.h"
#include "game/economy/reward_animations.h"
#include "game/frame/log/logger.h"
#include "game/frame/views/screen_title_animation.h"
#include "game/ui/shared_windows/reward_box.h"

COMPONENT(RewardWindowView)

void RewardWindowView::OnFieldsRead() { Object().FillWhenEmpty(_rewardBoxIcons); }

void RewardWindowView::OnInitialized(const CustomObject&) {
    SetTapText("wnd.reward.Open");
    _tapButton->Clicked.Subscribe(this, &RewardWindowView::OnTapped);
    _tapTimeScaleButton->Clicked.Subscribe(this, [this] { _giftBoxFlyAnimation.Speed(2); });
}

bool RewardWindowView::InitReward(const RewardWindowModel& model, const std::vector<ShopProduct>& rewards) {
    if (rewards.empty()) Logger::LogError("RewardWindowModel has no rewards");
    if (rewards.empty() || model.Reward == RewardType::None) return false;
    _model = model;
    MakeGifts(rewards);
    if (_giftViews.empty()) return false;
    if (_model.Reward == RewardType::DailyGift) {
        // Nobody listens before the window is open.
        After(this, 0, [this] { ReportDailyGift(); });
        return true;
    }
    _box = &FindBox();
    ShowTexts();
    SetTapText("Common/common.tapToOpen");
    ShowBox();
    return true;
}

/// It is shown by the window from which it comes.
void RewardWindowView::ReportDailyGift() {
    ReportGifts();
    CloseWindow();
}

void RewardWindowView::ReportGifts() { OnActionDone(WindowActionType::GetDailyGiftReward, CustomObject(_giftViews)); }

// ---- What is in the box

void RewardWindowView::MakeGifts(const std::vector<ShopProduct>& rewards) {
    for (const ShopProduct& reward : rewards)
        if (GiftView* gift = Services().RewardAnimationBuilder.CreateGiftView(reward, _giftsCanvasGroup->Object()))
            _giftViews.emplace_back(gift);
    _giftsCanvasGroup->SetAlpha(0);
    ArrangeGifts();
}

/// Few are shown large, many in two rows.
void RewardWindowView::ArrangeGifts() {
    constexpr int MostInOneRow = 4;
    constexpr float RoomInLargeGifts = 3, Largest = 1.35f;
    int count = static_cast<int>(_giftViews.size());
    int columns = std::max(count > MostInOneRow ? (count + 1) / 2 : count, 1);
    if (auto* grid = _giftsCanvasGroup->Object().Find<GridLayout>()) grid->SetColumns(columns);
    _giftScale = Largest * std::min(RoomInLargeGifts / static_cast<float>(columns), 1.0f);
    if (SceneObject* place = _giftsCanvasGroup->Object().Parent()) place->SetLocalScale(_giftScale);
}

/// Without one, the first reward has to stand in for it.
RewardBox& RewardWindowView::FindBox() {
    for (const auto& box : _rewardBoxIcons)
        if (box->Type() == _model.Reward) return *box;
    Logger::LogWarning(Format("!!! Not found reward icon for type: {0} !!!", _model.Reward));
    GiftView* gift = Services().RewardAnimationBuilder.CreateGiftView(_giftViews.front()->ShopProduct(), Object());
    return gift->Object().Add<RewardBox>();
}

// ---- Texts

void RewardWindowView::SetTapText(const char* key) {
    _tapButtonStringKey = key;
    _tapButtonText->SetText(Localize(key));
}

void RewardWindowView::ShowTexts() {
    std::string title = _model.TitleText, subtitle = _model.SubtitleText;
    switch (_model.Reward) {
    case RewardType::Episode:
        title = Localize("wnd.reward.Episode", _model.EpisodeNumber);
        subtitle = Localize("wnd.reward.EpisodeCompleted");
        break;
    case RewardType::KitchenFullUpgrade:
        title = Localize(Format("Common/restaurant.{0}.name", static_cast<int>(_model.Kitchen)));
        subtitle = Localize("wnd.reward.fullUpgrade");
        break;
    case RewardType::NewRestaurant:
        title = Localize("wnd.newRest.title");
        subtitle = "";
        break;
    default:
        if (title.empty()) title = Localize("wnd.reward.simpleReward");
    }
    _titleText->SetText(title);
    _subTitleText->SetText(subtitle);
}

void RewardWindowView::OnLocalizationChange() {
    SetTapText(_tapButtonStringKey);
    if (!_box) return;
    ShowTexts();
    for (const auto& gift : _giftViews)
        if (gift) gift->SetText(gift->ShopProduct());
}

Tween RewardWindowView::ShowTitle(float titleTime) {
    return Sequence(this).Append(FadeTo(_titleGroup, 1, titleTime)).Join(FadeTo(_subTitleText, 1, 0.5f));
}

Tween RewardWindowView::ShowRays(float time) {
    return Sequence(this).Append([this] { _rays->Object().SetActive(true); }).Append(FadeTo(_rays, 1, time));
}

// ---- The box comes

void RewardWindowView::ShowBox() {
    constexpr float Pause = 1, Rest = 0.3f, RaysTime = 0.2f, AtOnce = 0.1f;
    _box->ComeFrom(_model.AnchoredPosition, _model.SizeDelta);
    Tween coming = Sequence(this);
    switch (_model.Reward) {
    case RewardType::Episode: coming.Append(_box->Hop()).Append(ShowTitle(0.2f)); break;
    case RewardType::BoatFirst:
    case RewardType::BoatSecond:
    case RewardType::BoatThird: coming.Append(_box->FlyInCurve()).Append(ShowTitle(0.2f)); break;
    case RewardType::KitchenFullUpgrade:
        coming.Wait(Pause).Append(_box->FlyInCurve()).Append(ShowRays(RaysTime));
        coming.Append([this] {
            if (_textAnimation) _textAnimation->Run();
        });
        coming.Append(_box->Jump()).Join(ShowTitle(AtOnce));
        break;
    case RewardType::NewRestaurant:
        PlaySound(SoundGroup::NewRestOpen);
        coming.Wait(Pause).Append(_box->FlyStraight()).Append(ShowRays(RaysTime)).Join(ShowTitle(AtOnce));
        break;
    default: coming.Kill(); return FallDown();
    }
    coming.Wait(Rest).Then([this] { OnBoxArrived(); });
}

void RewardWindowView::FallDown() {
    _tapTimeScaleButton->Object().SetActive(true);
    _giftBoxFlyAnimation = Sequence(this).Append(_box->Fall()).Then([this] { _box->Land([this] { OnBoxArrived(); }); });
}

void RewardWindowView::OnBoxArrived() {
    _tapButton->Object().SetActive(true);
    _tapTimeScaleButton->Object().SetActive(false);
    _box->Wait();
}

bool RewardWindowView::CanHurry() const { return !_tapButton->Object().IsActive(); }

// ---- It opens

void RewardWindowView::OnTapped() {
    if (_giftsWereShown)
        CollectRewards();
    else
        OpenBox();
}

void RewardWindowView::OpenBox() {
    _tapButton->Object().SetActive(false);
    SetTapText("Common/common.tapToContinue");
    bool opensItself = _box->CanOpen();
    _box->Open([this, opensItself] {
        _giftsWereShown = true;
        _tapButton->Object().SetActive(true);
        if (!opensItself) PopUpGifts();
    });
    if (opensItself) RaiseGifts();
}

/// While the box is still open.
void RewardWindowView::RaiseGifts() {
    constexpr float UntilSound = 0.6f, UntilOpen = 0.4f, RiseTime = 0.3f, Depth = 150;
    UiRect& gifts = UiRect::Of(_giftsCanvasGroup->Object());
    gifts.Object().SetLocalScale(0); // in their place, which has its own
    gifts.SetAnchoredPosition({0, -Depth / _giftScale});
    for (const auto& gift : _giftViews) gift->ShowAsModel(false);
    Sequence(this)
        .Wait(UntilSound)
        .Append([this] {
            bool isOfRace = _model.Reward >= RewardType::BoatFirst;
            PlaySound(isOfRace ? SoundGroup::TournamentBoat_RewardChest : SoundGroup::KitUpgrade);
        })
        .Wait(UntilOpen)
        .Append([this] {
            _openGiftParticles->Restart();
            _rays->Object().SetActive(true);
        })
        .Append(ScaleTo(gifts, 1, RiseTime))
        .Join(MoveAnchoredTo(gifts, {}, RiseTime))
        .Join(FadeTo(_giftsCanvasGroup, 1, 0.2f))
        .Append(FadeTo(_rays, 1, 0.5f))
        .Join(ShowTitle(0.2f));
}

void RewardWindowView::PopUpGifts() {
    _openGiftParticles->Restart();
    for (const auto& gift : _giftViews) gift->ShowGift();
    Sequence(this).Append(FadeTo(_giftsCanvasGroup, 1, 0.5f)).Join(ShowTitle(0.2f));
}

// ---- The player takes them

void RewardWindowView::CollectRewards() {
    constexpr float TimeToLeave = 0.8f, FadeTime = 0.3f;
    _tapButton->Object().SetActive(false);
    bool isUpgrade = _model.Reward == RewardType::KitchenFullUpgrade;
    for (const auto& gift : _giftViews) {
        if (isUpgrade) {
            ScaleTo(gift, 0, 0.5f).Easing(Ease::InOutBack);
            Services().AnimatedCounterViewComposite.UpdateCounters();
            continue;
        }
        RewardAnimationModel flight(gift->ShopProduct(), gift->RectTransform());
        flight.Rect = Rect::OfSize({}, flight.Rect.Size() * _giftScale);
        Services().RewardAnimationsViewComposite.AddGift(flight);
        gift->Hide();
    }
    ReportGifts();
    if (!isUpgrade) {
        PlaySound(SoundGroup::StarFly);
        Services().RewardAnimationsViewComposite.PlayAnimation({});
    }
    if (isUpgrade) FadeTo(_rays, 0, FadeTime);
    After(this, TimeToLeave, [this] { CloseWindow(); });
}
