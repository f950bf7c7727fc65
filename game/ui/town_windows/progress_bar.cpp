#include "game/ui/town_windows/progress_bar.h"

#include "engine/scene/component_class.h"
#include "engine/scene/draw_list.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/reward_bubble.h"
#include "game/meta/meta_progress_model.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(MetaProgressBar)
COMPONENT(MetaProgressInfoWindow)
WINDOW_CONTROLLER(MetaProgressInfoWindow, WindowController)

static float ShareOf(int level, const MetaProgressViewModel& model) {
    return static_cast<float>(level - model.FirstLevelInRest + 1) /
           static_cast<float>(model.LastLevelInRest - model.FirstLevelInRest + 1);
}

/// At the level where it waits.
static void PlaceOnBar(UiRect& piece, const MetaProgressViewModel& model, int level) {
    piece.SetAnchor(UiAnchor::At({ShareOf(level, model), piece.Anchor().Min.Y}));
}

// ---- The bar

Event<>& MetaProgressBar::OnClick() { return _button->Clicked; }

void MetaProgressBar::ShowCount(int level) { _levelsText->SetText(Format("{0}/{1}", level, _lastLevel)); }

void MetaProgressBar::Init(const MetaProgressViewModel& model) {
    _currentLevel = model.WonLevelNumber;
    _firstLevel = model.FirstLevelInRest;
    _lastLevel = model.LastLevelInRest;
    float fill = ShareOf(_currentLevel, model);
    _slider->SetValue(fill > 0 ? std::max(fill, _sliderMinValue) : 0);
    ShowCount(_currentLevel);
    _restIcon1->SetPicture(model.Rest1Icon);
    _restIcon2->SetPicture(model.Rest2Icon);
    _gift1.Transform->Object().SetActive(model.ShowGift1Icon);
    _gift2.Transform->Object().SetActive(model.ShowGift2Icon);
    if (model.FistGiftLevel) PlaceOnBar(*_gift1.Transform, model, model.FistGiftLevel);
    if (model.SecondGiftLevel) PlaceOnBar(*_gift2.Transform, model, model.SecondGiftLevel);
}

void MetaProgressBar::CountUp() {
    constexpr float Larger = 1.35f;
    ShowCount(_currentLevel);
    Sequence(this).Append(ScaleTo(_levelsText, Larger, 0.1f)).Append(ScaleTo(_levelsText, 1, 0.25f));
}

void MetaProgressBar::ShowAnimation(std::function<void()> countCallback, std::function<void()> finishCallback) {
    constexpr float Before = 1, GlowIn = 0.15f, Fill = 0.5f, GlowOut = 0.3f, After = 0.25f;
    // In a restaurant with a single level the bar fills at once.
    float steps = static_cast<float>(std::max(_lastLevel - _firstLevel, 1));
    float from = static_cast<float>(_currentLevel - _firstLevel - 1) / steps;
    float to = _lastLevel == _firstLevel ? 1 : static_cast<float>(_currentLevel - _firstLevel) / steps;

    _button->SetInteractable(false);
    ShowCount(_currentLevel - 1);
    _slider->SetValue(std::max(from, 0.0f));
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Wait(Before)
                    .Append(FadeTo(_glowCanvas, 1, GlowIn))
                    .Append(SlideTo(_slider, std::max(to, _sliderMinValue), Fill))
                    .Append([this] { CountUp(); })
                    .Append(std::move(countCallback))
                    .Append(FadeTo(_glowCanvas, 0, GlowOut))
                    .Wait(After)
                    .Then([this, finishCallback = std::move(finishCallback)] {
                        _button->SetInteractable(true);
                        if (finishCallback) finishCallback();
                    });
}

// ---- The window

void MetaProgressInfoWindow::OnInitialized(const CustomObject&) {
    MetaProgressViewModel model = Services().Progress.GetModel();
    float share = ShareOf(model.WonLevelNumber, model);
    _slider->SetValue(share);
    _marker->SetAnchor(UiAnchor::At({share, _marker->Anchor().Min.Y}));
    _levelsText->SetText(Format("{0}/{1}", model.WonLevelNumber, model.LastLevelInRest));
    _restIcon1->SetPicture(model.Rest1Icon);
    _restIcon2->SetPicture(model.Rest2Icon);
    ShowGift(_gift1, model, model.FistGiftLevel, model.ShowGift1Icon, model.Gift1Rewards);
    ShowGift(_gift2, model, model.SecondGiftLevel, model.ShowGift2Icon, model.Gift2Rewards);
}

void MetaProgressInfoWindow::ShowGift(const Gift& gift, const MetaProgressViewModel& model, int level, bool isToCome,
                                      const std::vector<ShopProduct>& rewards) {
    gift.Bubble->Init(rewards, LocalizationProvider());
    gift.Mark->SetActive(!isToCome);
    gift.Level->SetText(std::to_string(level));
    gift.Place->Object().SetActive(level > 0);
    if (level > 0) PlaceOnBar(*gift.Place, model, level);
}
