// The bar of the gifts calendar, with its four gifts. It stands below the daily gift.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "game/economy/reward_window_model.h"

#include <array>

class Button;
class GiftsCalendar;
class IInputBlocker;
class ILocalizationProvider;
class RewardBubbleViewWithText;
class Slider;

/// Bubbles rise through the bar.
class GiftsCalendarProgressAnimation final : public Component {
public:
    void OnFrame() override;
    void Describe(auto& field) {
        field("Bubbles", _bubbles, Required);
        field("Scroll", _scroll, Required);
    }

private:
    Ref<Image> _bubbles;
    Vector2 _scroll; // in each second, in shares of the picture
};

class GiftsCalendarProgressView final : public Component {
public:
    void Init(const GiftsCalendar& calendar, ILocalizationProvider& localization, IInputBlocker& input);
    /// As it is now, with what the next gift holds.
    void UpdateView();
    /// To where it is now. The gift of this day lights up, if there is one.
    Tween ShowFillAnimation(int giftDay);
    /// Everything is lost.
    Tween ShowDropAnimation();
    /// A new calendar begins.
    Tween ShowNewGifts();
    void HideBubble();
    /// While this moves nothing can be tapped.
    Tween Block(const Tween& motion);
    /// Of the gift of this day: from there the box comes.
    UiRect& PlaceOf(int giftDay) const { return *_gifts.at(IndexOf(giftDay)).Gift; }
    RewardType BoxOf(int giftDay) const { return _gifts.at(IndexOf(giftDay)).Box; }

    void OnCreated() override;
    void OnDestroyed() override;
    void Describe(auto& field) {
        field("Slider", _progressSlider, Required);
        field("Gifts", _gifts, Required);
    }

private:
    struct GiftShine {
        Ref<UiRect> Gift;
        Ref<Image> Glow;
        Ref<SceneObject> Taken; // it has been reached
        Ref<Button> Tap;
        Ref<RewardBubbleViewWithText> Bubble;
        RewardType Box = RewardType::RedGiftBox;
        float Place = 1; // on the bar

        void Describe(auto& field) {
            field("Gift", Gift, Required);
            field("Glow", Glow, Required);
            field("Taken", Taken, Required);
            field("Tap", Tap, Required);
            field("Bubble", Bubble, Required);
            field("Box", Box);
            field("Place", Place);
        }
    };

    int DayOf(size_t gift) const;
    size_t IndexOf(int giftDay) const;
    size_t NextGift() const;
    float PlaceOfProgress(int progress) const;
    void SetProgress(int progress);
    void ShowGifts(int progress) const;
    void ShowBubble(size_t gift);
    void FillBubble(size_t gift);
    Tween LightUp(const GiftShine& gift);
    Tween ComeIn(const GiftShine& gift);

    Ref<Slider> _progressSlider;
    std::vector<GiftShine> _gifts;

    const GiftsCalendar* _calendar = nullptr;
    ILocalizationProvider* _localization = nullptr;
    IInputBlocker* _input = nullptr;
    Tween _sequence;
    bool _isBlocking = false;
};
