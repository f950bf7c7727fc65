#include "game/ui/windows/fadeble_panel_view.h"

#include "engine/scene/component_class.h"
#include "game/frame/basics/kitchen_extensions.h"
#include "game/frame/views/tween_animations_wrapper.h"

COMPONENT(FadeblePanelView)

namespace {
constexpr float SeenSeconds = 1, FadeSeconds = 0.3f;
}

void FadeblePanelView::OnFieldsRead() {
    if (!_canvasGroup) _canvasGroup = &KitchenExtensions::GetOrAddComponent<CanvasGroup>(Object());
}

void FadeblePanelView::Show() {
    Object().SetActive(true);
    Hide();
    _canvasGroup->SetAlpha(1);
}

void FadeblePanelView::Hide() {
    _animationsWrapper->Kill(*_canvasGroup);
    _fading.Cancel();
    _fading = After(this, SeenSeconds, [this] { _animationsWrapper->Fade(_canvasGroup, 0, FadeSeconds); });
}
