// The player's way through a restaurant, before a level. Two gifts cut it into three stages; the last one leads to the
// next restaurant. After a win the step that was just made is played: the bar grows, or a new stage begins.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "game/meta/meta_progress_model.h"

class Button;
class ICommonViewProviders;
class IKitchenCoreModelsInformer;
class IOpenRestaurantRewardProvider;
class Label;
class RewardBubbleView;

class BaseLevelProgressView : public Component {
public:
    Slider& ProgressBar() const { return *_progressBar; }
    void Describe(auto& field) { field("Slider", _progressBar, Required); }

private:
    Ref<Slider> _progressBar;
};

class SelectLevelProgressView final : public BaseLevelProgressView {
public:
    struct Services {
        IProgressProvider& ProgressProvider;
        IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
        IKitchenLevelModelProvider& KitchenLevelModelProvider;
        const ::NextRestaurantIconConfig& NextRestaurantIconConfig;
        IOpenRestaurantRewardProvider& OpenRestaurantRewardProvider;
        ILevelsChainRewardsProvider& LevelsChainRewardsProvider;
    };
    void Init(const Services& services, ICommonViewProviders& viewProviders, MetaProgressViewModel model);
    void Show();

    void OnCreated() override;
    void OnDisabled() override;
    void Describe(auto& field) {
        BaseLevelProgressView::Describe(field);
        field("Restaurant", _restIcon, Required);
        field("StageIcons", _stageIcons, Required);
        field("CheckMark", _checkMark, Required);
        field("RestaurantName", _restName, Required);
        field("Stage", _stageText, Required);
        field("Count", _progressBarText, Required);
        field("Bubble", _rewardBubbleView, Required);
        field("ShowBubble", _showBubbleButton, Required);
        field("Particles", _giftIconParticles, Required);
    }

private:
    /// Levels behind the lower one, up to the upper one.
    struct Stage {
        int Index, Lower, Upper;
    };
    Stage CurrentStage() const;

    void InitStaticView();
    void InitBubble(int stageIndex);
    void ShowRestaurants(KitchenNameType kitchen, const PictureRef& next);
    void ShowStage(int index);
    void ShowStageIcon(int index);
    void ShowCount(int done, int all);
    std::string RestaurantName(KitchenNameType kitchen) const;

    void ShowProgressStageAnimation();
    void ShowNextStageAnimation(int index, int levels);
    void ShowOpenRestAnimation();
    void ShowWayBefore(KitchenNameType kitchen);
    Tween StartStageAnimation(int index);
    void EndStageAnimation();
    Tween ChangeStageIcon(int from, int to);
    Tween ChangeRestaurantIcon(KitchenNameType kitchen);
    Tween ChangeRestaurantName(KitchenNameType kitchen);
    void OnShowBubble();

    Ref<Image> _restIcon;
    std::vector<Ref<Image>> _stageIcons; // what waits at the end of each stage
    Ref<SceneObject> _checkMark;
    Ref<Label> _restName, _stageText, _progressBarText;
    Ref<RewardBubbleView> _rewardBubbleView;
    Ref<Button> _showBubbleButton;
    Ref<SceneObject> _giftIconParticles;

    const Services* _services = nullptr;
    ICommonViewProviders* _commonViewProviders = nullptr;
    MetaProgressViewModel _metaProgressViewModel;
    Tween _sequence;
};
