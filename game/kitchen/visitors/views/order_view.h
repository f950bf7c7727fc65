// The bubble in which a visitor's order is seen. Served dishes fly there; a mark takes the place of their pictures, and
// when nothing is left the bubble goes away.
#pragma once
#include "engine/base/fields.h"
#include "engine/motion/tween.h"
#include "engine/scene/particles.h"
#include "game/frame/time/custom_timer.h"
#include "game/frame/time/pauseable.h"
#include "game/kitchen/dishes/dish_controller.h"
#include "game/kitchen/visitors/seen_visitor.h"
#include "game/kitchen/visitors/views/visitor_mood_bar.h"
#include "game/level/boosters/booster_state.h"
#include "game/level/boosters/views/snow_animation.h"

class CascadingEventCookiePickupFX;
class ICascadingEventOrdersModel;
class IComboController;
class ICustomTimerBuilder;
class IDishViewUIBuilder;
class IFreezeBoosterObserver;
class IKitchenBoosterController;
class IKitchenCoreModelsInformer;
class IPrefabFactory;
class ISoundProvider;
class ITweenAnimationsWrapper;
class IUseBoostersCommonStrategy;
struct AnimationParameters;

/// A movement that lets the bubble be noticed.
struct BubblePunch {
    Vector2 By;
    float Duration = 0;
    int Vibrations = 2;

    FIELDS(By, Duration, Vibrations)
};

class OrderView final : public PauseAbleBehaviour, public IOrderView {
public:
    struct Services {
        IDishViewUIBuilder& DishViewUIBuilder;
        IComboController& ComboController;
        IKitchenBoosterController& BoosterController;
        IUseBoostersCommonStrategy& UseBoostersCommonStrategy;
        ILevelConditionProgressViewProxy& ProgressView;
        IFreezeBoosterObserver& FreezeBooster;
        ICascadingEventOrdersModel* CascadingEventOrders; // null while no event puts cookies on dishes
        IKitchenCoreModelsInformer& Informer;
        ITweenAnimationsWrapper& Tweens;
        const AnimationParameters& AnimationParameters;
        ICustomTimerBuilder& TimerBuilder;
        ISoundProvider& SoundProvider;
    };
    void Initialize(OrderController& order, const Services& services);

    SceneObject& Transform() override { return Object(); }
    IVisitorMoodView& VisitorMoodView() override { return *_moodView; }
    void SetActiveState(bool state) override;
    void DestroyView() override;
    void UpdatePosition(SceneObject& parent) override;
    void RemoveDish(const DishOrderModel& dish) override;
    Vector2 DishPosition(const DishOrderModel& dish) override;

    void Describe(auto& field) {
        field("Bubble", _bubble, Required);
        field("Body", _body, Required);
        field("Frame", _frame, Required);
        field("Bottom", _bottom, Required);
        field("PatienceFrame", _patienceFrame, Required);
        field("HeightOfDish", _heightOfDish, Required);
        field("RiseOfDish", _riseOfDish);
        field("Dishes", _dishSlots, Required);
        field("Patience", _moodView, Required);
        field("Boosters", _boosterEffects);
        field("Snow", _snow);
        field("Cookies", _cookies);
        field("CookieEffect", _cookieEffect);
        field("CookiePickups", _cookiePickups);
        field("PunchOnStart", _punchOnStart);
        field("PunchOnRemoveDish", _punchOnRemoveDish);
        field("PunchOnDestroy", _punchOnDestroy);
        field("HideDuration", _hideDuration);
    }

protected:
    void Resume() override { _movement.Play(); }
    void Pause() override { _movement.Pause(); }

private:
    struct DishPicture {
        Dish Controller;
        const DishModel* Model; // null once it has been served
    };
    DishPicture* FindPicture(const DishOrderModel& dish);
    void FitTo(int dishCount);
    void ShowCookies(OrderController& order);
    void ShowBoosters();
    void Hide();
    void OnBoosterUsed(KitchenBoosterType booster);
    void OnFreezeBooster(bool isFreezing);
    void OnRemoveDish(const RemoveDishOrderEventArgs& removed);

    Ref<SceneObject> _bubble;
    // The template is made for one dish. For each further one frame and bar grow, and what hangs below moves down. The
    // whole body rises a little, so that a long order ends above the counter.
    Ref<SceneObject> _body;
    Ref<Sprite> _frame, _patienceFrame;
    Ref<SceneObject> _bottom;
    float _heightOfDish = 0, _riseOfDish = 0;
    std::vector<Ref<SceneObject>> _dishSlots;
    Ref<VisitorMoodViewRender> _moodView;
    Ref<IBoostersEffectView> _boosterEffects;
    Ref<SnowAnimation> _snow;
    std::vector<Ref<SceneObject>> _cookies; // one for each dish
    Ref<Particles> _cookieEffect;           // when one is gathered
    std::vector<Ref<CascadingEventCookiePickupFX>> _cookiePickups;
    BubblePunch _punchOnStart{{}, 0.3f}, _punchOnRemoveDish{{}, 1}, _punchOnDestroy{{}, 0.5f};
    float _hideDuration = 0.4f;

    const Services* _services = nullptr;
    std::vector<DishPicture> _pictures;
    std::shared_ptr<ICustomTimer> _removeDishTimer;
    Tween _movement; // of the bubble
    bool _isHiding = false;
};

class OrderViewFactory final {
public:
    OrderViewFactory(IPrefabFactory& prefabFactory, IPauseableClientsController& pauseableClients,
                     OrderView::Services services)
        : _prefabFactory(prefabFactory), _pauseableClients(pauseableClients), _services(services) {}
    /// Hidden until the visitor orders. Null, and a line in the log, without a template.
    IOrderView* CreateOrderView(const Order& order);

private:
    IPrefabFactory& _prefabFactory;
    IPauseableClientsController& _pauseableClients;
    OrderView::Services _services;
};
