#include "game/offers/gifts_calendar/gifts_calendar_view.h"

#include "engine/base/frame_clock.h"
#include "engine/base/text.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/reward_bubble.h"
#include "game/offers/gifts_calendar/gifts_calendar.h"
#include "game/texts/localization_provider.h"
#include "game/ui/windows/input_blocker.h"

#include <algorithm>
#include <cmath>

COMPONENT(GiftsCalendarProgressAnimation)
COMPONENT(GiftsCalendarProgressView)

void GiftsCalendarProgressAnimation::OnFrame() {
    Rect part = _bubbles->Part();
    Vector2 corner = part.Min + _scroll * FrameClock::Step();
    corner = {corner.X - std::floor(corner.X), corner.Y - std::floor(corner.Y)};
    _bubbles->SetPart(Rect::OfSize(corner, part.Size()));
}

void GiftsCalendarProgressView::OnCreated() {
    for (size_t i = 0; i < _gifts.size(); i++) _gifts[i].Tap->Clicked.Subscribe(this, [this, i] { ShowBubble(i); });
}

void GiftsCalendarProgressView::Init(const GiftsCalendar& calendar, ILocalizationProvider& localization,
                                     IInputBlocker& input) {
    _calendar = &calendar;
    _localization = &localization;
    _input = &input;
    // Gifts that a configuration lacks are left out.
    while (_gifts.size() > calendar.Config().GiftLevels.size()) {
        const GiftShine& gift = _gifts.back();
        for (SceneObject* object : {&gift.Gift->Object(), &gift.Tap->Object(), &gift.Bubble->Object()})
            object->SetActive(false);
        _gifts.pop_back();
    }
    for (size_t i = 0; i < _gifts.size(); i++) FillBubble(i); // they are closed then
    SetProgress(calendar.PastProgress());
}

// ---- Where things stand

int GiftsCalendarProgressView::DayOf(size_t gift) const { return _calendar->Config().GiftLevels[gift].Day; }

size_t GiftsCalendarProgressView::IndexOf(int giftDay) const {
    for (size_t i = 0; i < _gifts.size(); i++)
        if (DayOf(i) == giftDay) return i;
    return _gifts.size() - 1;
}

/// A gift that is reached belongs to the way before it.
size_t GiftsCalendarProgressView::NextGift() const {
    for (size_t i = 0; i < _gifts.size(); i++)
        if (_calendar->CurrentProgress() < DayOf(i)) return i;
    return _gifts.size() - 1;
}

float GiftsCalendarProgressView::PlaceOfProgress(int progress) const {
    int fromDay = 0;
    float from = 0;
    for (size_t i = 0; i < _gifts.size(); i++) {
        if (progress <= DayOf(i)) {
            int days = DayOf(i) - fromDay;
            return days <= 0
                       ? from
                       : Lerp(from, _gifts[i].Place, static_cast<float>(progress - fromDay) / static_cast<float>(days));
        }
        fromDay = DayOf(i);
        from = _gifts[i].Place;
    }
    return from;
}

void GiftsCalendarProgressView::ShowGifts(int progress) const {
    for (size_t i = 0; i < _gifts.size(); i++) {
        bool isTaken = DayOf(i) <= progress;
        _gifts[i].Gift->Object().SetActive(!isTaken);
        _gifts[i].Glow->Object().SetActive(false);
        _gifts[i].Taken->SetActive(isTaken);
    }
}

void GiftsCalendarProgressView::SetProgress(int progress) {
    ShowGifts(progress);
    _progressSlider->SetValue(PlaceOfProgress(progress));
}

// ---- What a gift holds

/// "Days to go": languages have forms of their own for 1, 2 to 4, and the rest.
static std::string KeyOfDays(int days) {
    int last = days % 10;
    bool isTeen = days % 100 >= 11 && days % 100 <= 19;
    return Format("InfoBubbleAwards.{0}day", !isTeen && last >= 1 && last <= 4 ? last : 5);
}

/// Not for a gift that he has already.
void GiftsCalendarProgressView::ShowBubble(size_t gift) {
    if (!_calendar || gift >= _gifts.size()) return;
    HideBubble();
    if (DayOf(gift) <= _calendar->CurrentProgress()) return;
    FillBubble(gift);
    _gifts[gift].Bubble->Show();
}

void GiftsCalendarProgressView::FillBubble(size_t gift) {
    int left = DayOf(gift) - _calendar->CurrentProgress();
    std::string text = _localization->GetTranslation(KeyOfDays(left), true);
    _gifts[gift].Bubble->Init(_calendar->Config().GiftLevels[gift].Rewards, *_localization,
                              ReplaceAll(text, "{x}", std::to_string(left)));
}

void GiftsCalendarProgressView::HideBubble() {
    for (const GiftShine& gift : _gifts) gift.Bubble->Hide();
}

void GiftsCalendarProgressView::UpdateView() {
    SetProgress(_calendar->CurrentProgress());
    ShowBubble(NextGift());
}

// ---- How it moves

/// A movement that is broken off must not keep the player from everything.
void GiftsCalendarProgressView::OnDestroyed() {
    if (std::exchange(_isBlocking, false)) _input->Unblock();
}

Tween GiftsCalendarProgressView::Block(const Tween& motion) {
    _sequence.Complete();
    _input->Block();
    _isBlocking = true;
    _sequence = motion.Then([this] { OnDestroyed(); });
    return _sequence;
}

Tween GiftsCalendarProgressView::LightUp(const GiftShine& gift) {
    return Sequence(this)
        .Append([&gift] { gift.Glow->Object().SetActive(true); })
        .Append(PunchPosition(gift.Glow, {0, 20}, 0.4f, 1, 0))
        .Wait(0.2f);
}

Tween GiftsCalendarProgressView::ShowFillAnimation(int giftDay) {
    constexpr float Before = 0.5f, Duration = 1, After = 0.2f;
    Tween motion = Sequence(this).Wait(Before).Append(
        SlideTo(_progressSlider, PlaceOfProgress(_calendar->CurrentProgress()), Duration));
    if (giftDay > 0)
        motion.Append(LightUp(_gifts[IndexOf(giftDay)]));
    else
        motion.Wait(After).Append([this] { ShowBubble(NextGift()); });
    return Block(motion);
}

Tween GiftsCalendarProgressView::ShowDropAnimation() {
    constexpr float Before = 1, Duration = 1;
    SetProgress(_calendar->PastProgress());
    return Block(
        Sequence(this).Wait(Before).Append(SlideTo(_progressSlider, 0, Duration)).Append([this] { UpdateView(); }));
}

Tween GiftsCalendarProgressView::ComeIn(const GiftShine& gift) {
    constexpr float Rise = 20, Up = 0.15f, Down = 0.25f;
    UiRect& rect = *gift.Gift;
    float height = rect.AnchoredPosition().Y;
    auto* image = rect.Object().Find<Image>();
    return Sequence(this)
        .Append([&rect, image] {
            rect.Object().SetActive(true);
            image->SetAlpha(0);
        })
        .Append(FadeTo(image, 1, Up))
        .Join(MoveAnchoredYTo(rect, height + Rise, Up).Easing(Ease::Linear))
        .Join(PunchRotation(rect.Object(), 10, Up + Down, 100))
        .Append(MoveAnchoredYTo(rect, height, Down).Easing(Ease::InCirc));
}

Tween GiftsCalendarProgressView::ShowNewGifts() {
    constexpr float Before = 3, Between = 0.15f, After = 1;
    SetProgress(_calendar->CurrentProgress());
    for (const GiftShine& gift : _gifts) gift.Gift->Object().SetActive(false);
    Tween motion = Sequence(this);
    for (size_t i = 0; i < _gifts.size(); i++)
        motion.Insert(Before + Between * static_cast<float>(i), ComeIn(_gifts[i]));
    return Block(motion.Wait(After).Append([this] { ShowBubble(0); }));
}
