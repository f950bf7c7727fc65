#include "game/events/cascading/installer.h"

#include "engine/inject/container.h"
#include "game/events/cascading/level_feature.h"
#include "game/events/cascading/orders.h"
#include "game/events/cascading/strategy.h"
#include "game/events/cascading/win.h"
#include "game/events/cascading/window.h"
#include "game/frame/scenes/scene_feature.h"

namespace {

class CookiesInLevel final : public ISceneFeature {
public:
    void Install(Container& scene, SceneType type) override {
        if (type != SceneType::Core) return;
        scene.Bind<CascadingEventOrdersModel>().ToAll().ToItself();
        scene.Decorate<IOrderQueueController, CascadingEventGenerator>();
        scene.Bind<CascadingWinFeature>().ToAll(); // lets the counters of the scene run
    }
};

} // namespace

void InstallCookieHunt(Container& game) {
    game.Bind<CascadingEvent>().ToAll();
    game.Bind<CookiesInLevel>().ToAll();
    game.Bind<CascadingEventLevelFeature>().ToAll();
    game.Bind<CascadingEventWindowActions>().ToAll();
    game.Bind<CascadingEventAnalyticsEventObserver>().ToItself();
}
