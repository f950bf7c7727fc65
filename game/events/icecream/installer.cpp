#include "game/events/icecream/installer.h"

#include "engine/inject/container.h"
#include "game/events/event_map_icons.h"
#include "game/events/icecream/strategy.h"
#include "game/events/icecream/win.h"
#include "game/events/icecream/window.h"

namespace {

class IceCreamIconProvider final : public GameEventIconProvider {
public:
    explicit IceCreamIconProvider(const Services& services)
        : GameEventIconProvider({GameEventType::IceCream, PrefabType::IceCreamMapIcon, WindowType::IceCreamEventWindow},
                                services) {}
};

} // namespace

void InstallIceCream(Container& game) {
    game.Bind<IceCreamEvent>().ToAll();
    game.Bind<IceCreamIconProvider>().ToAll();
    game.Bind<IceCreamWindowActions>().ToAll();
    game.Bind<IceCreamWinFeature>().ToAll();
    game.Bind<IceCreamAnalyticsEventObserver>().ToItself();
}
