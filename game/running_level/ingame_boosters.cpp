#include "game/running_level/ingame_boosters.h"

#include "engine/scene/scene.h"
#include "game/analytics/level_analytics.h"
#include "game/frame/sound/sound_provider.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/boosters/views/super_donut_view.h"
#include "game/running_level/use_boosters.h"

bool IngameBoosterFacade::UseFreezing() {
    if (!_services.MoodAssistant.GetMostAnnoyedVisitor()) return false;
    if (!_services.Stock.TryConsumeBooster(KitchenBoosterType::Freezing)) return false;
    _services.Sounds.PlaySound(SoundGroup::Freeze);
    _services.Strategies.EnableBooster(KitchenBoosterType::Freezing);
    return true;
}

/// Where his order is seen on the screen.
static Vector2 PlaceOf(const VisitorEntity& visitor) {
    IOrderView* order = visitor.VisitorView().OrderView();
    const SceneObject& bubble = order ? order->Transform() : visitor.VisitorView().Transform();
    const Camera* camera = bubble.Scene() ? bubble.Scene()->MainCamera() : nullptr;
    return camera ? camera->ToScreen(bubble.Position().XY()) : Vector2();
}

bool IngameBoosterFacade::UseSuperDonut() {
    Visitor visitor = _services.MoodAssistant.GetMostAnnoyedVisitor();
    if (!visitor || !_services.Stock.TryConsumeBooster(KitchenBoosterType::SuperDoughnut)) return false;
    _services.Sounds.PlaySound(SoundGroup::StarFly);
    visitor->SetBusyByBooster(true);
    visitor->VisitorMoodController().Stop();
    auto serve = [visitor] {
        visitor->ResetMood();
        visitor->FulfillOrder();
    };
    Tween flight = _services.SuperDonutView.DoMoveToVisitor(PlaceOf(*visitor));
    if (flight.IsAlive())
        flight.Then(serve);
    else
        serve(); // nobody looks
    return true;
}

bool IngameBoosterFacadeDecorator::Told(bool isUsed, KitchenBoosterType type) {
    if (isUsed) _analytics.OnEvent(AnalyticsEventType::UseBoosterInGame, {type});
    return isUsed;
}
