// The bar of the start screen and of the load screens. It runs after the progress at a pace that the eye can follow,
// and never back.
#pragma once
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/frame/views/progress_view.h"
#include "game/frame/views/scene_object_view.h"

#include <limits>

class LoadScreenProgressView final : public SceneObjectView, public ILoadScreenProgressView {
public:
    void SetProgress(float progress) override;
    /// Back to nothing. So does being switched on.
    void Reset();
    /// From now on tells megabytes in the place of a percentage.
    void SetDownloadSize(float sizeMb);
    void SetStandardMode();
    Label* LoadingInfoText() const { return _loadingInfoText.Get(); }

    void OnFieldsRead() override;
    void OnEnabled() override { Reset(); }
    void OnFrame() override;
    void Describe(auto& field) {
        field("MaxSpeed", _maxSpeed);
        field("MinChangeTime", _minChangeTime);
        field("Slider", _slider);
        field("ProgressText", _progressText, Required);
        field("InfoText", _loadingInfoText, Required);
    }

private:
    enum class Mode { Standard, MbSize };
    void ShowProgress(float progress);

    float _maxSpeed = 0;      // shares in a second; 0 = no limit
    float _minChangeTime = 0; // seconds
    Ref<Slider> _slider;      // of the same object, unless another one is named
    Ref<Label> _progressText, _loadingInfoText;

    float _currentProgress = 0;
    float _targetProgress = 0;
    float _speed = 0;
    int _lastIntProgress = std::numeric_limits<int>::min();
    float _sizeMb = 0;
    Mode _mode = Mode::Standard;
};
