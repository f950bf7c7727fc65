// The dark sheet behind the window in front: it dims the kitchen, the city and the other windows.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "game/ui/windows/window_model.h"

class IPrefabFactory;

class IFadePanelView {
public:
    virtual ~IFadePanelView() = default;
    /// Lies right below the window of this order. What is behind the first one is never dimmed.
    virtual void SetOrder(int order, WindowFadeLevel level) = 0;
};

class FadePanelView final : public Component, public IFadePanelView {
public:
    void SetOrder(int order, WindowFadeLevel level) override;
    void Describe(auto& field) {
        field("Canvas", _canvas, Required);
        field("Panel", _panel, Required);
    }

private:
    Ref<Canvas> _canvas;
    Ref<Image> _panel;
    Tween _fade;
};

class IFadePanelProvider {
public:
    virtual ~IFadePanelProvider() = default;
    /// That of the scene; it is made when it is first needed. Null when it has no template.
    virtual IFadePanelView* GetCurrentView() = 0;
};

class FadePanelProvider final : public IFadePanelProvider {
public:
    explicit FadePanelProvider(IPrefabFactory& prefabFactory) : _prefabFactory(prefabFactory) {}
    IFadePanelView* GetCurrentView() override;

private:
    IPrefabFactory& _prefabFactory;
    Ref<FadePanelView> _panel;
};
