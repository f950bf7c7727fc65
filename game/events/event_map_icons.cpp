#include "game/events/event_map_icons.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "game/frame/time/timer_view_storages.h"
#include "game/ui/widgets/button_animation.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(GameEventMapIcon)

/// Undefined for events that have none.
static PrefabType IconOf(GameEventType type) {
    switch (type) {
    case GameEventType::IceCream: return PrefabType::IceCreamMapIcon;
    case GameEventType::CookieJar: return PrefabType::CookiesJarMapIcon;
    case GameEventType::PaintPictures: return PrefabType::PicturesEventMapIcon;
    default: return PrefabType::Undefined;
    }
}

GameEventMapIcon* MetaIconsContainer::CreateIcon(GameEventType type) {
    PrefabType prefab = IconOf(type);
    if (prefab == PrefabType::Undefined || _gameEventsIcons[type] || !_runningEvents.GetGameEventStrategy(type))
        return nullptr;
    auto* icon = _prefabFactory.Create<GameEventMapIcon>(prefab);
    if (!icon) return nullptr;
    icon->Init(_formattedTime);
    _timerViews.AddView(icon);
    _gameEventsIcons[type] = icon;
    return icon;
}

std::vector<GameEventMapIcon*> MetaIconsContainer::CreateAvailableIcons() {
    std::vector<GameEventMapIcon*> icons;
    for (IGameEventExecutionStrategy* event : _runningEvents.GetRunningStrategies())
        if (event->State() == GameEventState::WaitInit || event->State() == GameEventState::Working)
            if (GameEventMapIcon* icon = CreateIcon(event->EventName())) icons.push_back(icon);
    return icons;
}

void MetaIconsContainer::StateEventChangeFinishHandler(GameEventType type) {
    auto icon = _gameEventsIcons.find(type);
    if (icon == _gameEventsIcons.end()) return;
    if (icon->second) icon->second->RemoveIcon();
    _gameEventsIcons.erase(icon);
}
