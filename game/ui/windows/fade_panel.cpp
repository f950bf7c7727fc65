#include "game/ui/windows/fade_panel.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(FadePanelView)

namespace {

constexpr float DarkenSeconds = 0.2f, BrightenSeconds = 0.4f;

float AlphaOf(WindowFadeLevel level) {
    switch (level) {
    case WindowFadeLevel::None: return 0;
    case WindowFadeLevel::Small: return 0.3f;
    case WindowFadeLevel::Normal: return 0.6f;
    case WindowFadeLevel::Big: return 0.9f;
    case WindowFadeLevel::Full: return 1;
    }
    return 0.6f;
}

} // namespace

void FadePanelView::SetOrder(int order, WindowFadeLevel level) {
    _canvas->SetSortingOrder(order);
    // The window below has the same place among the canvases. Of two with one place the latter lies above.
    Object().SetAsLastSibling();
    _fade.Kill();
    bool isDark = order > 1 && level != WindowFadeLevel::None;
    _panel->SetTakesHits(isDark);
    if (isDark) {
        Object().SetActive(true);
        _fade = FadeTo(Moved<Drawn>(_panel.Get()), AlphaOf(level), DarkenSeconds);
    } else {
        _fade = FadeTo(Moved<Drawn>(_panel.Get()), 0, BrightenSeconds).Then([this] { Object().SetActive(false); });
    }
}

IFadePanelView* FadePanelProvider::GetCurrentView() {
    if (!_panel) _panel = _prefabFactory.Create<FadePanelView>(PrefabType::FadePanel);
    return _panel.Get();
}
