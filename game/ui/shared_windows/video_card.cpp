#include "game/ui/shared_windows/video_card.h"

#include "engine/device/stand_ins/stand_ins.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui_motion.h"
#include "game/frame/settings/main_config.h"

COMPONENT(VideoCard)

void VideoCard::Play(float seconds, std::function<void()> onEnd) {
    constexpr float Fade = 0.25f;
    _group->SetAlpha(0);
    _progress->SetValue(0);
    Sequence(this)
        .Append(SlideTo(_progress, 1, seconds).Easing(Ease::Linear))
        .Join(FadeTo(_group, 1, Fade))
        .Append([this, onEnd = std::move(onEnd)] {
            _group->SetTakesHits(false);
            onEnd();
        })
        .Append(FadeTo(_group, 0, Fade))
        .Then([this] { Object().Destroy(); });
}

bool EditorVideoAdProvider::IsAvailable() { return !_standIns.NoVideo; }

void EditorVideoAdProvider::Show(std::function<void()> onReward, std::function<void()> onFailed,
                                 std::function<void()> onClosed, VideoAdPlacements) {
    bool succeeds = IsAvailable() && _config.AdProviderReturnsSuccess;
    auto end = [outcome = std::move(succeeds ? onReward : onFailed), onClosed = std::move(onClosed)] {
        if (outcome) outcome();
        if (onClosed) onClosed();
    };
    auto* card = IsAvailable() ? Templates::Make<VideoCard>("windows/video-card", Stage::Lasting()) : nullptr;
    if (card)
        card->Play(_config.AdProviderWaitTime, std::move(end));
    else
        After(this, 0, std::move(end));
}
