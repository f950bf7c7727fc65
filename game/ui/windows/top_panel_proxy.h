// Remembers what is asked of the panel at the top while there is none, and tells the next one.
#pragma once
#include "engine/base/life.h"
#include "game/ui/windows/top_panel.h"

class TopPanelControllerProxy final : public ITopPanelControllerProxy, public Living {
public:
    void SetVisibleState(bool isVisible) override;
    void SetWindow(WindowType windowType) override;
    UiRect& HpButtonTransform() override { return Place(&ITopPanelController::HpButtonTransform); }
    UiRect& QuestStarTransform() override { return Place(&ITopPanelController::QuestStarTransform); }
    UiRect& GemTransform() override { return Place(&ITopPanelController::GemTransform); }
    Event<WindowActionType>& OnButtonClick() override { return _onButtonClick; }

    void RemoveController(ITopPanelController& controller) override;
    void SetController(ITopPanelController* controller) override;

private:
    UiRect& Place(UiRect& (ITopPanelController::*place)());
    void OnPanelButton(WindowActionType action) { _onButtonClick(action); }

    Ref<ITopPanelController> _topPanelController;
    WindowType _cacheWindowType = WindowType::Undefined;
    bool _visibleState = false;
    Ref<UiRect> _mockRt;
    Event<WindowActionType> _onButtonClick;
};
