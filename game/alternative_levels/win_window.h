// After a won level of the road: its pawn is done, the golden way grows, and the next pawn wakes; or, at the end of a
// stage, its chest jumps. A tap leads back to the road.
#pragma once
#include "game/alternative_levels/reward_box.h"
#include "game/alternative_levels/stage_view.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/win_window_feature.h"
#include "game/ui/windows/window_controller.h"

class AlternativeLevelProgressApplicator;
class IKitchenCoreModelsInformer;
class IKitchenSoundPlayer;
class ILeaveLevelController;
class IMascotFactory;

class AlternativeLevelWinWindowView final : public WindowView {
public:
    /// As it was before the win.
    void InitProgressView(const AlternativeLevelProgressApplicator& progress);
    Task<> ShowProgress();
    /// For what other features show before the player leaves.
    void MakeRoom();

    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Progress", _progressView, Required);
        field("Boxes", _figures, Required);
        field("Continue", _continueText, Required);
        field("PawnTime", _pawnChangeStateDuration);
        field("SliderTime", _sliderDuration);
        field("FadeTextTime", _fadeTextDuration);
    }

protected:
    void PlayOnOpenSound() override { PlaySound(SoundGroup::WinScreenOpen); }

private:
    Ref<AlternativeLevelProgressView> _progressView;
    std::vector<Ref<SkeletonGraphicAdapter>> _figures; // of the chests, one for each stage
    Ref<SkeletonGraphicAdapter> _box;                  // of this stage
    Ref<Label> _continueText;
    float _pawnChangeStateDuration = 0.5f, _sliderDuration = 0.5f, _fadeTextDuration = 0.5f;
    int _wonPawn = 0; // in its stage; the first one is 0
};

struct RoadWinWindowInfrastructure {
    const AlternativeLevelProgressApplicator& Progress;
    IKitchenSoundPlayer& KitchenSoundPlayer;
    IKitchenCoreModelsInformer& Levels;
    ILeaveLevelController& LeaveLevelController;
    IMascotFactory& MascotFactory;
    IInputBlocker& InputBlocker;
    std::vector<IWinWindowFeature*> Features;
};

class AlternativeLevelWinWindowController final
    : public WindowControllerOf<RoadWinWindowInfrastructure, AlternativeLevelWinWindowView>,
      public IWinWindow {
public:
    void Show() override;

    IWindowView& View() override { return MyView(); }
    SceneObject& RewardParent() const override { return MyView().Transform(); }
    LevelDifficulty Difficulty() const override;
    /// There is no room for it here: the rewards of the road come in its chests.
    void ShowRewardWindow(const RewardWindowModel&, std::function<void()> next) override { next(); }
    void WaitWhenUserClick(std::function<void()> next) override { _taps->WaitWhenUserClick(std::move(next)); }

protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    Task<> Celebrate();
    void HurryWithNextTap();

    std::optional<InputBlockUIHelper> _taps, _hurry;
};
