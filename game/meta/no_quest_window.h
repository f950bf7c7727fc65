// Tells that there is no quest to take right now.
#pragma once
#include "engine/ui/button.h"
#include "game/ui/windows/window_controller.h"

class NoQuestWindowView final : public WindowView {
public:
    void OnInitialized(const CustomObject& payload) override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Close", _closeButton, Required);
        field("Ok", _okButton, Required);
    }

private:
    void OnCloseButtonClick() { CloseWindow(); }

    Ref<Button> _closeButton, _okButton;
};

class NoQuestWindowController final : public WindowController {};
