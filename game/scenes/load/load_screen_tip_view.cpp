#include "game/scenes/load/load_screen_tip_view.h"

#include "engine/base/frame_clock.h"
#include "engine/base/random.h"
#include "engine/scene/component_class.h"

#include <numeric>

COMPONENT(LoadScreenTipView)

namespace {
std::vector<int> ShuffledNumbers(int count) {
    std::vector<int> numbers(static_cast<size_t>(count));
    std::iota(numbers.begin(), numbers.end(), 1);
    Random::Shared().Shuffle(numbers);
    return numbers;
}
} // namespace

void LoadScreenTipView::OnCreated() {
    _kitchenIds = ShuffledNumbers(KITCHEN_TIPS_AMOUNT);
    _cityIds = ShuffledNumbers(CITY_TIPS_AMOUNT);
    _textTime = FrameClock::Now();
}

void LoadScreenTipView::SetLoadingType(bool isLoadingKitchen) { _isLoadingKitchen = isLoadingKitchen; }

void LoadScreenTipView::OnFrame() {
    if (FrameClock::Now() - _textTime >= static_cast<double>(_waitTime)) ShowNext();
}

void LoadScreenTipView::ShowNext() {
    const auto& ids = _isLoadingKitchen ? _kitchenIds : _cityIds;
    if (_textCounter >= ids.size()) _textCounter = 0;
    const char* key = _isLoadingKitchen ? "LoadingTips/kitchen." : "LoadingTips/city.";
    _text->SetKey(key + std::to_string(ids[_textCounter++]));
    _textTime = FrameClock::Now();
}
