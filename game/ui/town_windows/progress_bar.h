// How far the player is in a restaurant: the bar in the town, with the gifts on the way, and the window that tells what
// they hold.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "game/economy/reward_window_model.h"
#include "game/ui/windows/window_controller.h"

class Button;
class CanvasGroup;
class IMetaProgressViewModelInformer;
class Label;
class RewardBubbleView;
class Slider;
struct MetaProgressViewModel;

/// A gift on the bar, and the box in which it comes.
struct GiftIconInfo {
    Ref<UiRect> Transform;
    ::RewardType RewardType = ::RewardType::RedGiftBox;

    void Describe(auto& field) {
        field("Icon", Transform, Required);
        field("Box", RewardType);
    }
};

class MetaProgressBar final : public Component {
public:
    void Init(const MetaProgressViewModel& model);
    /// The last win arrives, and is counted when the bar has filled.
    void ShowAnimation(std::function<void()> countCallback, std::function<void()> finishCallback);
    bool IsFilling() const { return _sequence.IsAlive(); }
    /// The one that is handed over next.
    const GiftIconInfo& Gift() const { return _gift1.Transform->Object().IsActive() ? _gift1 : _gift2; }
    Event<>& OnClick();

    void Describe(auto& field) {
        field("Slider", _slider, Required);
        field("Count", _levelsText, Required);
        field("Gift1", _gift1, Required);
        field("Gift2", _gift2, Required);
        field("Restaurant", _restIcon1, Required);
        field("NextRestaurant", _restIcon2, Required);
        field("Button", _button, Required);
        field("Glow", _glowCanvas, Required);
        field("LeastValue", _sliderMinValue);
    }

private:
    void ShowCount(int level);
    void CountUp();

    Ref<Slider> _slider;
    Ref<Label> _levelsText;
    GiftIconInfo _gift1, _gift2;
    Ref<Image> _restIcon1, _restIcon2;
    Ref<Button> _button;
    Ref<CanvasGroup> _glowCanvas;
    float _sliderMinValue = 0.05f; // less could not be seen
    int _currentLevel = 0, _firstLevel = 0, _lastLevel = 0;
    Tween _sequence;
};

// ---- What the gifts hold

struct MetaProgressInfoInfrastructure {
    IMetaProgressViewModelInformer& Progress;
};

class MetaProgressInfoWindow final : public WindowViewOf<MetaProgressInfoInfrastructure> {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Slider", _slider, Required);
        field("Marker", _marker, Required);
        field("Count", _levelsText, Required);
        field("Restaurant", _restIcon1, Required);
        field("NextRestaurant", _restIcon2, Required);
        field("Gift1", _gift1, Required);
        field("Gift2", _gift2, Required);
    }

private:
    struct Gift {
        Ref<UiRect> Place; // on the bar
        Ref<RewardBubbleView> Bubble;
        Ref<SceneObject> Mark; // the player has had it
        Ref<Label> Level;

        void Describe(auto& field) {
            field("Place", Place, Required);
            field("Bubble", Bubble, Required);
            field("Mark", Mark, Required);
            field("Level", Level, Required);
        }
    };
    void ShowGift(const Gift& gift, const MetaProgressViewModel& model, int level, bool isToCome,
                  const std::vector<ShopProduct>& rewards);

    Ref<Slider> _slider;
    Ref<UiRect> _marker; // where the player is
    Ref<Label> _levelsText;
    Ref<Image> _restIcon1, _restIcon2;
    Gift _gift1, _gift2;
};
