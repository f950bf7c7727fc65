// The gift of the day. A magician shows what there is, mixes it in his hat, and throws closed boxes back: the player
// opens one, and another one for a video. Below it is the bar of the gifts calendar.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/draw_list.h"
#include "engine/ui/image.h"
#include "game/offers/daily_gift/daily_gifts.h"
#include "game/offers/gifts_calendar/gifts_calendar_view.h"
#include "game/ui/windows/window_controller.h"

class Button;
class DailyGiftAnalytics;
class FlashingLightsAnimationStrategy;
class GiftsCalendar;
class GiftView;
class IRewardAnimationsViewComposite;
class ITutorialFacade;
class IVideoAdAvailabilityProvider;
class IVideoAdProvider;
class IVideoAdsAnalyticsEventObserver;
class UiRect;
struct GiftsCalendarRewardModel;

/// Lights around the panel: now and then they blink in another way.
class DailyGiftWindowLights final : public Component {
public:
    void StartAnimation();
    void Describe(auto& field) { field("Lights", _lights, Required); }

private:
    std::vector<Ref<Image>> _lights;
    Ref<FlashingLightsAnimationStrategy> _current;
};

/// Where lessons point.
struct DailyGiftTargets {
    Ref<Button> MixButton; // while it can be tapped
    Ref<SceneObject> Calendar;
};

struct DailyGiftWindowInfrastructure {
    DailyGifts& Gifts;
    GiftsCalendar& Calendar;
    DailyGiftTargets& Targets;
    DailyGiftAnalytics& Analytics;
    IRewardAnimationsViewComposite& Flights;
    ITutorialFacade& Lessons;
    IProgressProvider& Progress;
    IVideoAdProvider& Videos;
    IVideoAdAvailabilityProvider& VideoAvailability;
    IVideoAdsAnalyticsEventObserver& VideoAnalytics;
};

class DailyGiftWindowView final : public WindowViewOf<DailyGiftWindowInfrastructure> {
public:
    Event<GiftView&> BoxTapped;
    Event<> VideoWanted;

    void OnInitialized(const CustomObject& payload) override;
    void ShowGifts(std::vector<ShopProduct> products);
    /// Nobody knows which day it is.
    void ShowNoInternet();
    /// It has been tapped, and this is in it. With a video there is another one.
    void OpenBox(GiftView& box, const ShopProduct& gift, bool hasVideo);
    /// A box can be tapped: the second one, or the first one again.
    void LetChoose();
    /// There was no video.
    void LetLeave(bool hasVideo);

    GiftsCalendarProgressView& Calendar() const { return *_giftsCalendarProgressView; }
    /// For the box with the calendar's gift everything else makes room.
    Tween HideContent();
    void ShowContent();
    /// All of it goes, and the gifts fly to their counters.
    void Leave();

    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Content", _content, Required);
        field("Panel", _panel, Required);
        field("Magician", _roger, Required);
        field("Sly", _slyPose, Required);
        field("Laughing", _laughingPose, Required);
        field("Hat", _hat, Required);
        field("InHat", _giftPositionInHat, Required);
        field("HatGlow", _hatGlow, Required);
        field("Lights", _lights, Required);
        field("Calendar", _giftsCalendarProgressView, Required);
        field("Choose", _chooseText, Required);
        field("Mix", _mixButton, Required);
        field("Video", _adsButton, Required);
        field("Take", _continueButton, Required);
        field("NoInternet", _noInternetPanel, Required);
        field("Gifts", _giftViews, Required);
    }

protected:
    bool CanHurry() const override;

private:
    void Enter();
    static Task<> ShowInTurn(DailyGiftWindowView& window);
    static Task<> Mix(DailyGiftWindowView& window);
    Tween IntoHat(GiftView& gift);
    void Pose(bool isLaughing) const;
    void AskToLeave();
    std::vector<GiftView*> Shuffled() const;

    Ref<CanvasGroup> _content;
    Ref<UiRect> _panel, _roger;
    Ref<CanvasGroup> _slyPose, _laughingPose;
    Ref<UiRect> _hat, _giftPositionInHat;
    Ref<Image> _hatGlow;
    Ref<DailyGiftWindowLights> _lights;
    Ref<GiftsCalendarProgressView> _giftsCalendarProgressView;
    Ref<CanvasGroup> _chooseText;
    Ref<Button> _mixButton, _adsButton, _continueButton, _noInternetPanel;
    std::vector<Ref<GiftView>> _giftViews; // those that are still closed
    std::vector<Ref<GiftView>> _selectedGiftViews;
    int _stillLeaving = 2; // the window, and the gifts

    ShopProduct _openedGift; // in the box that opens
    bool _hasVideo = false;
    float _rogerShowPos = 0, _rogerHidePos = 0;
    bool _animating = true;
};

class DailyGiftWindowController final : public WindowControllerOf<DailyGiftWindowInfrastructure, DailyGiftWindowView> {
public:
    void Block(WindowType windowType) override;
    void Unblock() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void OnShowComplete();
    void UpdateCalendar();
    void OnCalendarFilled();
    void ShowCalendarGift();
    void OnBoxTapped(GiftView& box);
    void ShowVideo();
    void OnNoVideo();
    void OnLeave();
    bool HasVideo() const;

    DailyGiftWindowModel _windowModel;
    const GiftsCalendarRewardModel* _calendarGift = nullptr; // which the player has been given, and not seen
    WindowType _blockedWindow = WindowType::Undefined;       // that has covered this one last
    bool _needCloseAfterTutorial = false, _videoWasSeen = false;
};
