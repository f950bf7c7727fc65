#include "game/level/boosters/views/booster_progress_bar.h"

#include "engine/scene/component_class.h"
#include "game/level/boosters/views/booster_info_bubble.h"

COMPONENT(BoosterProgressBarView)

void BoosterProgressBarView::OnStart() { _info->Clicked.Subscribe(this, &BoosterProgressBarView::OnInfo); }

void BoosterProgressBarView::OnInfo() {
    if (!_soundProvider) return;
    _bubble->ShowUnblockInfoBubble(*_localizationProvider, *_soundProvider, _unlockLevel);
    OnBoosterInfoBubble(_bubblePlace.Get());
}

void BoosterProgressBarView::UpdateNextBoosterProgress(int unlockLevel, int currentLevel, ISoundProvider& soundProvider,
                                                       ILocalizationProvider& localizationProvider) {
    _soundProvider = &soundProvider;
    _localizationProvider = &localizationProvider;
    _unlockLevel = unlockLevel;
    _background->Object().SetActive(true);
    _fill->Object().SetActive(true);
    // Opened from the beginning: the bar is full.
    float share = unlockLevel > 0 ? static_cast<float>(currentLevel) / static_cast<float>(unlockLevel) : 1;
    if (currentLevel != 1 && !std::exchange(_wasAnimated, true)) _fill->SetFill(0);
    _filling.Kill();
    _filling = Sequence(this).Wait(0.3f).Append([this, share] {
        _filling = TweenNumber(this, _fill->Fill(), share, _fillTime, [this](float fill) { _fill->SetFill(fill); });
    });
}
