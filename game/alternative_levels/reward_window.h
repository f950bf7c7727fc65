// The chest of a stage: it leaves its place on the road, waits in the middle of the screen for a tap, and opens. What
// was in it flies to the counters, and is the player's when the window closes.
#pragma once
#include "game/alternative_levels/reward_box.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/window_controller.h"

class AltLevelSceneController;
class AlternativeLevelProgressApplicator;
class CanvasGroup;
class IFadePanelProvider;
class IRewardAnimationFacade;
class Label;
class Particles;
struct ShopProduct;

class AlternativeLevelsRewardWindowView final : public WindowView {
public:
    size_t BoxCount() const { return _figures.size(); }
    SceneObject& Gifts() const;
    /// The chest stands where it stood on the road.
    void PrepareReward(size_t box, Vector2 screenPosition, int wonLevels);
    Task<> MoveBoxToCenter();
    /// It waits for a tap.
    void IdleBox();
    /// As far as something can rise out of it.
    Task<> OpenBox();
    /// What was in it is seen.
    Tween GiveReward();

    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Boxes", _figures, Required);
        field("Rays", _rays, Required);
        field("Particles", _openGiftParticles, Required);
        field("Gifts", _giftsCanvasGroup, Required);
        field("Texts", _textObject, Required);
        field("Title", _title, Required);
        field("Subtitle", _subtitle, Required);
        field("Tap", _tap, Required);
        field("TapText", _tapText, Required);
        field("SizeOnRoad", _sizeOnRoad);
        field("SizeInMiddle", _sizeInMiddle);
    }

private:
    /// All of the chest, as it flies.
    SceneObject& Box() const { return *_box->Object().Parent(); }

    std::vector<Ref<SkeletonGraphicAdapter>> _figures; // one for each stage
    Ref<SkeletonGraphicAdapter> _box;                  // of this stage
    Ref<CanvasGroup> _rays, _giftsCanvasGroup, _title;
    Ref<Particles> _openGiftParticles;
    Ref<SceneObject> _textObject, _tap;
    Ref<Label> _subtitle, _tapText;
    float _sizeOnRoad = 0.615f, _sizeInMiddle = 1.75f;
};

struct RoadRewardWindowInfrastructure {
    AltLevelSceneController& Path;
    const AlternativeLevelProgressApplicator& Progress;
    IRewardAnimationFacade& RewardAnimations;
    IFadePanelProvider& FadePanel;
    IInputBlocker& InputBlocker;
};

class AlternativeLevelsRewardWindowController final
    : public WindowControllerOf<RoadRewardWindowInfrastructure, AlternativeLevelsRewardWindowView> {
public:
    void Show() override;

protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    Task<> GiveOut();
    /// False when there is no such chest on the road.
    bool TakeBoxFromRoad();
    Task<> WaitForTap();
    void CloseWindow();

    std::optional<InputBlockUIHelper> _inputBlock;
    std::vector<ShopProduct> _rewards;
    int _rewardStage = 0;
};
