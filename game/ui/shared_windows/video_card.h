// In the place of a video advert: for some seconds a card covers everything, and says that it is none. How long it
// stays and how it ends are settings of the game (main_config.h).
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "game/ui/shared_windows/video_ads.h"

class CanvasGroup;
class Slider;
struct MainConfig;
struct StandIns;

/// Lies above all windows, and takes all touches.
class VideoCard final : public Component {
public:
    void Play(float seconds, std::function<void()> onEnd);
    void Describe(auto& field) {
        field("Group", _group, Required);
        field("Progress", _progress, Required);
    }

private:
    Ref<CanvasGroup> _group;
    Ref<Slider> _progress;
};

class EditorVideoAdProvider final : public IVideoAdProvider, public Living {
public:
    EditorVideoAdProvider(const MainConfig& config, const StandIns& standIns) : _config(config), _standIns(standIns) {}
    bool IsAvailable() override;
    bool CanShow(VideoAdPlacements) override { return IsAvailable(); }
    void Show(std::function<void()> onReward, std::function<void()> onFailed, std::function<void()> onClosed,
              VideoAdPlacements placement) override;

private:
    const MainConfig& _config;
    const StandIns& _standIns;
};
