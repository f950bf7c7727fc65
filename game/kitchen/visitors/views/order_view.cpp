#include "game/kitchen/visitors/views/order_view.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/sound/sound_provider.h"
#include "game/frame/time/timer_builders.h"
#include "game/frame/views/tween_animations_wrapper.h"
#include "game/kitchen/dishes/views/dish_view.h"
#include "game/kitchen/dishes/views/dish_view_builder.h"
#include "game/kitchen/visitors/cascading_event_orders.h"
#include "game/kitchen/visitors/views/cookie_pickup.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/freeze_booster.h"
#include "game/level/earnings/combo_controller.h"
#include "game/level/goal_bar.h"
#include "game/level/level_parameters.h"

#include "game/ui/windows/prefab_factory.h"

#include <algorithm>

COMPONENT(OrderView)
DESCRIBED(BubblePunch)

namespace {
constexpr float AfterArrival = 0.25f; // seconds between a dish's arrival and what follows from it

/// What can be seen of a dish, in the points of its place.
std::optional<Rect> SeenArea(const DishView& dish, const SceneObject& place) {
    std::vector<Sprite*> sprites;
    dish.Object().FindAllBelow(sprites);
    std::optional<Rect> seen;
    for (const Sprite* sprite : sprites) {
        if (!sprite->Picture()) continue;
        Rect here = place.ToWorld().Inverse().Around(sprite->Object().ToWorld().Around(sprite->VisibleArea()));
        seen = seen ? seen->Including(here) : here;
    }
    return seen;
}

/// Dishes are large and small, flat and high; each gets the size that its place has room for.
void FitInto(SceneObject& place) {
    constexpr Vector2 Room{0.64f, 0.6f};
    constexpr float MostGrowth = 1.2f;
    auto* dish = place.FindBelow<DishView>();
    std::optional<Rect> seen = dish ? SeenArea(*dish, place) : std::nullopt;
    if (!seen || seen->IsEmpty()) return;
    float growth = std::min({Room.X / seen->Width(), Room.Y / seen->Height(), MostGrowth});
    SceneObject& object = dish->Object();
    object.SetLocalScale(object.LocalScale() * growth);
    object.SetLocalPosition((object.LocalPosition().XY() - seen->Centre()) * growth);
}
} // namespace

IOrderView* OrderViewFactory::CreateOrderView(const Order& order) {
    auto* view = _prefabFactory.Create<OrderView>(PrefabType::OrderViewWorld);
    if (!view) return nullptr;
    view->Initialize(*order, _services);
    _pauseableClients.AddClient(view);
    return view;
}

// ---- Before the visitor orders

void OrderView::Initialize(OrderController& order, const Services& services) {
    _services = &services;
    std::vector<OrderedDish> dishes = order.GetDishes();
    for (size_t i = 0; i < dishes.size() && i < _dishSlots.size(); i++) {
        _dishSlots[i]->SetActive(true);
        const DishModel& model = *dishes[i]->DishModel;
        _pictures.push_back({services.DishViewUIBuilder.CreateDishOrderController(model, *_dishSlots[i]), &model});
        FitInto(*_dishSlots[i]);
    }
    _removeDishTimer = services.TimerBuilder.Create();
    _moodView->Initialize(services.ProgressView, services.Informer.LevelParametersProvider().Goal() == GoalType::Likes);
    FitTo(static_cast<int>(dishes.size()));
    if (_boosterEffects) _boosterEffects->HideAllEffects();
    services.UseBoostersCommonStrategy.OnBoosterUsed().Subscribe(this, &OrderView::OnBoosterUsed);
    ShowCookies(order);
    Object().SetActive(false);
}

void OrderView::FitTo(int dishCount) {
    auto further = static_cast<float>(std::max(dishCount - 1, 0));
    float more = _heightOfDish * further;
    _body->SetLocalPosition(_body->LocalPosition().XY() + Vector2(0, _riseOfDish * further));
    _frame->SetSize(_frame->Size() + Vector2(0, more));
    _patienceFrame->SetSize(_patienceFrame->Size() + Vector2(0, more));
    _bottom->SetLocalPosition(_bottom->LocalPosition().XY() - Vector2(0, more));
    _moodView->Lengthen(more);
}

void OrderView::ShowCookies(OrderController& order) {
    const ICascadingEventOrdersModel* cookies = _services->CascadingEventOrders;
    for (size_t i = 0; i < _cookies.size(); i++)
        _cookies[i]->SetActive(i < _pictures.size() && cookies &&
                               cookies->Contains(order.OrderModel(), static_cast<int>(i)));
    order.OrderModel().OnRemoveDishModel.Subscribe(this, &OrderView::OnRemoveDish);
}

void OrderView::OnRemoveDish(const RemoveDishOrderEventArgs& removed) {
    auto slot = static_cast<size_t>(removed.Slot);
    if (slot >= _cookies.size() || !_cookies[slot]->IsActive()) return;
    _cookies[slot]->SetActive(false);
    if (_cookieEffect) {
        _cookieEffect->Object().SetPosition(_cookies[slot]->Position().XY());
        _cookieEffect->Restart();
    }
    if (slot < _cookiePickups.size() && _cookiePickups[slot])
        _cookiePickups[slot]->Rise(_cookies[slot]->Position().XY());
    _services->SoundProvider.PlaySound(SoundGroup::Cascade_Event_CookieGather);
}

void OrderView::UpdatePosition(SceneObject& parent) {
    Object().SetParent(&parent, KeepPlace::Nothing);
    Object().SetLocalScale(1);
}

// ---- While he waits

void OrderView::SetActiveState(bool state) {
    _services->FreezeBooster.OnFreezeBooster().Unsubscribe(this, &OrderView::OnFreezeBooster);
    if (!state) return Hide();
    _services->FreezeBooster.OnFreezeBooster().Subscribe(this, &OrderView::OnFreezeBooster);
    ShowBoosters();
    Object().SetActive(true);
    if (_snow) _snow->SetSnow(_services->FreezeBooster.IsFreezeBoosterUsed());
    constexpr float AppearTime = 0.3f;
    _bubble->SetLocalScale(0);
    _movement = Sequence(this)
                    .Append(ScaleTo(_bubble, 1, AppearTime).Easing(Ease::OutBack))
                    .Append(PunchScale(_bubble, _punchOnStart.By, _punchOnStart.Duration, _punchOnStart.Vibrations));
}

void OrderView::ShowBoosters() {
    if (!_boosterEffects || _services->BoosterController.ActivatedBoosterAmount() == 0) return;
    for (KitchenBoosterType booster : {KitchenBoosterType::DoubleMoney, KitchenBoosterType::NiceMusic})
        _boosterEffects->ActivateBoosterEffect(booster, _services->BoosterController.IsBoosterActive(booster));
}

void OrderView::OnBoosterUsed(KitchenBoosterType booster) {
    if (_boosterEffects && (booster == KitchenBoosterType::DoubleMoney || booster == KitchenBoosterType::NiceMusic))
        _boosterEffects->ActivateBoosterEffect(booster, true);
}

void OrderView::OnFreezeBooster(bool isFreezing) {
    if (_snow) _snow->SetSnow(isFreezing);
}

// ---- A dish comes

OrderView::DishPicture* OrderView::FindPicture(const DishOrderModel& dish) {
    auto found = std::find_if(_pictures.begin(), _pictures.end(),
                              [&](const DishPicture& one) { return one.Model == dish.DishModel.get(); });
    return found == _pictures.end() ? nullptr : &*found;
}

Vector2 OrderView::DishPosition(const DishOrderModel& dish) {
    const DishPicture* picture = FindPicture(dish);
    return picture ? picture->Controller->DishPosition() : _bubble->Position().XY();
}

void OrderView::RemoveDish(const DishOrderModel& dish) {
    if (!_movement.IsPlaying())
        _movement =
            PunchScale(_bubble, _punchOnRemoveDish.By, _punchOnRemoveDish.Duration, _punchOnRemoveDish.Vibrations);
    DishPicture* picture = FindPicture(dish);
    if (!picture) return;
    picture->Model = nullptr;
    float arrival = _services->Tweens.DishFlyDuration() + AfterArrival;
    // The chain counts this dish a moment later.
    picture->Controller->AnimateScaleToZero(_services->ComboController.Level() + 1, arrival);
    if (_services->ProgressView.GetGoalType() == GoalType::Dishes)
        if (Camera* camera = Scene().MainCamera())
            Sequence(this).Wait(arrival).Then([this, place = camera->ToScreen(picture->Controller->DishPosition())] {
                _services->ProgressView.AnimateGoalIcon(place);
            });
    const AnimationParameters& parameters = _services->AnimationParameters;
    _removeDishTimer->Run(parameters.dishSpringDuration + parameters.dishFlyToBubbleTime, [this] {
        if (std::none_of(_pictures.begin(), _pictures.end(), [](const DishPicture& one) { return one.Model; }))
            SetActiveState(false);
    });
}

// ---- The end

void OrderView::Hide() {
    if (!Object().IsActive() || std::exchange(_isHiding, true)) return;
    _movement.Kill();
    _bubble->SetLocalScale(1);
    _movement =
        Sequence(this)
            .Append(PunchScale(_bubble, _punchOnDestroy.By, _punchOnDestroy.Duration, _punchOnDestroy.Vibrations))
            .Append(ScaleTo(_bubble, 0, _hideDuration))
            .Then([this] { Object().SetActive(false); });
}

void OrderView::DestroyView() {
    for (const DishPicture& picture : _pictures) picture.Controller->DestroyView();
    _pictures.clear();
    if (_removeDishTimer) _removeDishTimer->Release();
    _removeDishTimer.reset();
    Object().Destroy();
}
