#include "game/events/event_map_icons.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/ui/widgets/button_animation.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(GameEventMapIcon)

GameEventIconProvider::GameEventIconProvider(const GameEventIconNames& names, const Services& services)
    : _names(names), _services(services) {
    services.States.OnStateChanged.Subscribe(this, &GameEventIconProvider::OnStateChanged);
}

BaseMapIcon* GameEventIconProvider::GetIcon() {
    if (_icon) return _icon.Get();
    BaseGameEventExecutionStrategy* event = _services.RunningEvents.GetGameEventStrategy(_names.GameEventType);
    if (!event || event->State() != GameEventState::Working) return nullptr;
    _icon = _services.PrefabFactory.Create<GameEventMapIcon>(_names.PrefabType);
    if (!_icon) return nullptr;
    _icon->Init(_services.FormattedTime);
    ShowProgress(*_icon, event->EventProgress());
    _services.TimerViews.AddView(_icon.Get());
    _icon->OnClick.Subscribe(this, [this] { OnTap(); });
    return _icon.Get();
}

/// The event is over: its icon goes.
void GameEventIconProvider::OnStateChanged(GameEventType type, GameEventState state) {
    bool isOver = state == GameEventState::Completed || state == GameEventState::WaitComplete;
    if (type != _names.GameEventType || !isOver || !_icon) return;
    _icon->RemoveIcon();
    _icon = nullptr;
}
