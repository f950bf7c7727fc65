#include "game/leaderboards/ui/league_reward_window.h"

#include "engine/scene/component_class.h"
#include "engine/scene/particles.h"
#include "engine/scene/skeleton.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/gift_view.h"
#include "game/economy/reward_animation_builder.h"
#include "game/economy/reward_animations.h"
#include "game/frame/sound/sound_provider.h"
#include "game/leaderboards/leagues.h"
#include "game/ui/shared_windows/reward_box.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(LeaderboardLeagueRewardWindow)
WINDOW_CONTROLLER(LeaderboardLeagueRewardWindow, LeaderboardLeagueRewardWindowController)

static const char* SkinOf(int place) {
    switch (place) {
    case 1: return "gift_tournament_gold";
    case 2: return "gift_tournament_blue";
    case 3: return "gift_tournament_red";
    default: return "gift_tournament_green";
    }
}

void LeaderboardLeagueRewardWindowController::Show() {
    WindowControllerOf::Show();
    int place = Services().Season->Place;
    LeaderboardLeagueRewardModel reward;
    if (_payload.TryGetValue(reward) && place <= LastRewardedPlace) return MyView().ShowReward(reward, place);
    Logger::LogError("Imposible give reward");
    // Nobody listens before the window is open.
    After(this, 0, [this] { OnActionDone(CreateArgs(WindowActionType::CloseWindow)); });
}

void LeaderboardLeagueRewardWindowController::Close() {
    Services().Season->IsActive = false;
    Services().Season.Save();
    WindowControllerOf::Close();
}

// ---- The box comes

void LeaderboardLeagueRewardWindow::ShowReward(const LeaderboardLeagueRewardModel& reward, int place) {
    SoundProvider().MuffleMusic();
    _rewards = reward.Rewards;
    if (const LeagueDefinition* league = Services().Leagues.GetConfig(reward.LeagueType))
        _titleText->SetKey(league->NameKey);
    _continueBtnText->SetKey("Common/common.tapToOpen");
    _continue->SetInteractable(false);
    for (Label* later : {_subTitleText.Get(), _continueBtnText.Get()}) FadeTo(later, 0, 0);
    _rays->SetAlpha(0);
    _boxSkeleton->SetSkin(SkinOf(place));

    constexpr float SlideTime = 0.5f;
    Vector2 home = _mascot->AnchoredPosition();
    _mascot->SetAnchoredPosition(home + _mascotHidden);
    UiRect& box = UiRect::Of(_box->Object());
    if (reward.SizeDelta != Vector2()) {
        Vector2 way = reward.Position - box.WorldArea().Centre();
        float scale = box.WorldArea().Size().X / std::max(box.Size().X, 1.0f);
        _box->ComeFrom(box.AnchoredPosition() + way / scale, reward.SizeDelta / scale);
    } else {
        _box->ComeFrom(box.AnchoredPosition(), box.Size());
    }
    Sequence(this).Append(MoveAnchoredTo(_mascot, home, SlideTime)).Join(_box->Fall()).Then([this] {
        _box->Land([this] { _box->Wait(); });
        PlaySound(SoundGroup::KitUpgrade);
        FadeTo(_continueBtnText, 1, 0.2f);
        FadeTo(_subTitleText, 1, 0.3f);
        _continue->SetInteractable(true);
    });
    _continue->Clicked.Subscribe(this, &LeaderboardLeagueRewardWindow::OnTapped);
}

void LeaderboardLeagueRewardWindow::OnTapped() {
    _continue->SetInteractable(false);
    if (_isOpen)
        TakeGifts();
    else
        Open();
}

// ---- It opens

void LeaderboardLeagueRewardWindow::Open() {
    constexpr float UntilOpen = 1, RiseTime = 0.3f, Depth = 150;
    _isOpen = true;
    FadeTo(_continueBtnText, 0, 0.1f);
    for (const ShopProduct& reward : _rewards)
        if (GiftView* gift = Services().RewardAnimationBuilder.CreateGiftView(reward, _gifts->Object())) {
            gift->ShowAsModel(false);
            _giftViews.emplace_back(gift);
        }
    UiRect& gifts = UiRect::Of(_gifts->Object());
    gifts.Object().SetLocalScale(0);
    gifts.SetAnchoredPosition({0, -Depth});
    Sequence(this)
        .Wait(UntilOpen)
        .Append([this] { _openParticles->Restart(); })
        .Append(ScaleTo(gifts, 1, RiseTime))
        .Join(MoveAnchoredTo(gifts, {}, RiseTime))
        .Join(FadeTo(_gifts, 1, 0.2f))
        .Append(FadeTo(_rays, 1, 0.5f));
    _box->Open([this] {
        _continueBtnText->SetKey("Common/common.tapToContinue");
        FadeTo(_continueBtnText, 1, 0.2f);
        _continue->SetInteractable(true);
    });
}

void LeaderboardLeagueRewardWindow::TakeGifts() {
    constexpr float FadeTime = 0.3f, SlideTime = 0.5f;
    SoundProvider().UnMuffleMusic();
    for (const auto& gift : _giftViews) {
        Services().RewardAnimations.AddGift({gift->ShopProduct(), gift->RectTransform()});
        gift->Hide();
    }
    Services().RewardAnimations.PlayAnimation([self = Ref<LeaderboardLeagueRewardWindow>(this)] {
        if (self) self->CloseWindow();
    });
    _title->SetActive(false);
    Sequence(this)
        .Append(MoveAnchoredTo(_mascot, _mascot->AnchoredPosition() + _mascotHidden, SlideTime))
        .Join(FadeTo(_continueBtnText, 0, FadeTime))
        .Join(FadeTo(_subTitleText, 0, FadeTime))
        .Join(FadeTo(_rays, 0, FadeTime));
}
