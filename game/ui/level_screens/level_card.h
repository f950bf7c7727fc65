// The card of the next level: what it asks for, how hard it is, and the boosters that the player takes along. It has
// two other faces: all levels are done, and the restaurant must be downloaded first.
#pragma once
#include "engine/scene/draw_list.h"
#include "game/ui/level_screens/level_card_model.h"
#include "game/ui/level_screens/level_info.h"
#include "game/ui/windows/window_messages.h"

#include <optional>

class IBoosterConfigs;
class ICommonViewProviders;
class Image;
class InfoBubbleView;
class LevelDifficultyViewSwitcher;
class ProofLevelView;
class SelectLevelBoostersContainerView;
template <class T>
class ProxyTimerViewStorage;
enum class DishwareType : int;

ENUM(WindowViewType, None = 0, AvailableLevel = 10, AllLevelCompleted = 60, DownloadBundles = 70)

struct LevelViewFace {
    ::WindowViewType WindowViewType = ::WindowViewType::None;
    Ref<SceneObject> View;

    void Describe(auto& field) {
        field("Type", WindowViewType, Required);
        field("View", View, Required);
    }
};

/// The card pops in and shrinks away. Interrupted, it goes on from where it is.
class LevelViewShowAnimationAdapter {
public:
    /// Until it is shown for the first time.
    void HideAtOnce();
    void Show();
    void Hide();
    bool IsShown() const { return _rectTransform->LocalScale() == Vector2{1, 1}; }
    void Describe(auto& field) {
        field("Group", _canvasGroup, Required);
        field("Card", _rectTransform, Required);
        field("ShowTime", _showTime);
        field("HideTime", _hideTime);
    }

private:
    Ref<CanvasGroup> _canvasGroup;
    Ref<SceneObject> _rectTransform;
    float _showTime = 0.4f, _hideTime = 0.3f;
    Tween _animation;
};

class LevelView final : public Component {
public:
    /// What the card wants of its window.
    Event<WindowActionType, const CustomObject&> OnActionDone;

    void Initialize(ICommonViewProviders& viewProviders, IBoosterConfigs& boosterConfigs,
                    InfoBubbleView& infoBubbleView, ProxyTimerViewStorage<KitchenBoosterType>& timerViews,
                    KitchenNameType currentKitchen);
    /// It sets out to appear; one of its faces must be chosen now.
    void PreShow();
    void Open(const LevelViewDataModel& model, bool hasRecommendedUpgrade, std::optional<DishwareType> newDishware);
    void ShowWindowView(WindowViewType type);
    void ShowDownloadBundles(const PictureRef& kitchen);
    void ShowBoosters(const std::vector<BoosterViewDataModel>& boosters);
    void InitProofLevelView(const LevelViewDataModel& model);
    void PlayBoosterAppearanceAnimation();
    void Hide();
    /// The window leaves for another one: nothing is wanted any more.
    void BlockOnClickEventButton();

    Button& UpgradeShopButton() const { return *_upgradeShopButton; }
    SelectLevelBoostersContainerView& Boosters() const { return *_boostersContainerView; }
    /// Of a challenge.
    SceneObject& Prize() const;

    void Describe(auto& field) {
        _windowTitleView.Describe(field);
        field("Faces", _views, Required);
        field("UpgradeShop", _upgradeShopButton, Required);
        field("Download", _downloadBundleButton, Required);
        field("LevelInfo", _levelInfoView, Required);
        field("Boosters", _boostersContainerView, Required);
        field("UpgradeBubble", _upgradeShopBubble, Required);
        field("UpgradeBubbleText", _upgradeShopBubbleText, Required);
        field("NextRestaurant", _nextRestIcon, Required);
        field("Difficulty", _difficultyViewSwitcher, Required);
        field("ProofLevel", _proofLevelView, Required);
        field("Animation", _showAnimation, Required);
    }

private:
    void SetupUpgradeBubble(bool hasRecommended, std::optional<DishwareType> newDishware);
    void OnTryUseBoosterHandler(KitchenBoosterType booster);
    void OnDownloadBundlesButtonClick();

    LevelHeaderTextView _windowTitleView;
    std::vector<LevelViewFace> _views;
    Ref<Button> _upgradeShopButton, _downloadBundleButton;
    Ref<LevelInfoView> _levelInfoView;
    Ref<SelectLevelBoostersContainerView> _boostersContainerView;
    Ref<SceneObject> _upgradeShopBubble;
    Ref<Label> _upgradeShopBubbleText;
    Ref<Image> _nextRestIcon;
    Ref<LevelDifficultyViewSwitcher> _difficultyViewSwitcher;
    Ref<ProofLevelView> _proofLevelView;
    LevelViewShowAnimationAdapter _showAnimation;

    ICommonViewProviders* _commonViewProviders = nullptr;
    KitchenNameType _currentKitchen = KitchenNameType::None;
    Ref<InfoBubbleView> _infoBubbleView;
    Tween _upgradeShopBubbleAnimation;
};
