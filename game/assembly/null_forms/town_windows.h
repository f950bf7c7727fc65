// In the place of the windows of the town: a view of it, with a button that leads to the next level.
#pragma once
#include "game/assembly/null_forms/null_form.h"
#include "game/ui/windows/window_controller.h"

class LevelGifts;
class UiRect;

struct NullTownWindowInfrastructure {
    ::LevelGifts& LevelGifts;
};

/// Hears the panel above it, and hands over the gifts that the player has passed.
class NullTownWindowController final : public WindowControllerOf<NullTownWindowInfrastructure>, public INullForm {
protected:
    void OnInitialized(const CustomObject& payload) override;

private:
    void OnPanelButton(WindowActionType action);
    void ShowGift(UiRect& gift);
};
