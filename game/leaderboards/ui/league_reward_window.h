// The gift of the season: it comes flying out of the player's row, waits for a tap, and opens.
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_rect.h"
#include "game/leaderboards/season.h"
#include "game/leaderboards/ui/table_window.h"
#include "game/ui/windows/window_controller.h"

class CanvasGroup;
class GiftView;
class IRewardAnimationBuilder;
class IRewardAnimationsViewComposite;
class Particles;
class RewardBox;
class Skeleton;

struct LeaderboardLeagueRewardInfrastructure {
    LeaderboardModel& Season;
    const ::LeagueConfig& Leagues;
    IRewardAnimationBuilder& RewardAnimationBuilder;
    IRewardAnimationsViewComposite& RewardAnimations;
};

class LeaderboardLeagueRewardWindow final : public WindowViewOf<LeaderboardLeagueRewardInfrastructure> {
public:
    void ShowReward(const LeaderboardLeagueRewardModel& reward, int place);
    void Block(WindowType) override {}
    void Unblock() override {}
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Title", _title, Required);
        field("League", _titleText, Required);
        field("Subtitle", _subTitleText, Required);
        field("Tap", _continue, Required);
        field("TapText", _continueBtnText, Required);
        field("Box", _box, Required);
        field("Figure", _boxSkeleton, Required);
        field("Gifts", _gifts, Required);
        field("Confetti", _openParticles, Required);
        field("Rays", _rays, Required);
        field("Mascot", _mascot, Required);
        field("MascotHidden", _mascotHidden);
    }

private:
    void OnTapped();
    void Open();
    void TakeGifts();

    Ref<SceneObject> _title;
    Ref<Label> _titleText, _subTitleText, _continueBtnText;
    Ref<Button> _continue;
    Ref<RewardBox> _box;
    Ref<Skeleton> _boxSkeleton;
    Ref<CanvasGroup> _gifts, _rays;
    Ref<Particles> _openParticles;
    Ref<UiRect> _mascot;
    Vector2 _mascotHidden{-700, 0}; // seen from where he stands

    std::vector<ShopProduct> _rewards;
    std::vector<Ref<GiftView>> _giftViews;
    bool _isOpen = false;
};

class LeaderboardLeagueRewardWindowController final
    : public WindowControllerOf<LeaderboardLeagueRewardInfrastructure, LeaderboardLeagueRewardWindow> {
public:
    void Show() override;
    /// With it the season is over for the player.
    void Close() override;

protected:
    void OnInitialized(const CustomObject& payload) override { _payload = payload; }

private:
    CustomObject _payload;
};
