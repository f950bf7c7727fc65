#include "game/ui/widgets/load_screen_progress_view.h"

#include "engine/base/frame_clock.h"
#include "engine/base/text.h"
#include "engine/scene/component_class.h"

#include <algorithm>

COMPONENT(LoadScreenProgressView)

void LoadScreenProgressView::OnFieldsRead() {
    if (!_slider) _slider = Object().Find<Slider>();
}

void LoadScreenProgressView::SetProgress(float progress) {
    _targetProgress = std::min(progress, 1.0f);
    float way = _targetProgress - _currentProgress;
    float changeTime = _maxSpeed == 0 ? _minChangeTime : std::max(_minChangeTime, way / _maxSpeed);
    _speed = changeTime == 0 ? 0 : way / changeTime;
}

void LoadScreenProgressView::OnFrame() {
    if (_currentProgress >= _targetProgress) return;
    ShowProgress(_speed == 0 ? _targetProgress
                             : std::min(_targetProgress, _currentProgress + FrameClock::Step() * _speed));
}

void LoadScreenProgressView::Reset() {
    _targetProgress = 0;
    _speed = 0;
    ShowProgress(0);
}

void LoadScreenProgressView::ShowProgress(float progress) {
    _currentProgress = progress;
    _slider->SetValueSilently(progress);
    int percentage = static_cast<int>(progress * 100);
    if (percentage == _lastIntProgress) return;
    _lastIntProgress = percentage;
    if (_mode == Mode::MbSize && _sizeMb > 0)
        _progressText->SetText(
            Format("{0}Mb / {1}Mb", static_cast<int>(_sizeMb * progress), static_cast<int>(_sizeMb)));
    else
        _progressText->SetText(Format("{0}%", percentage));
}

void LoadScreenProgressView::SetDownloadSize(float sizeMb) {
    _sizeMb = sizeMb;
    _mode = Mode::MbSize;
    _lastIntProgress = std::numeric_limits<int>::min();
}

void LoadScreenProgressView::SetStandardMode() {
    _mode = Mode::Standard;
    _lastIntProgress = std::numeric_limits<int>::min();
}
