#include "game/assembly/null_forms/town_windows.h"

#include "engine/ui/ui_motion.h"
#include "engine/ui/ui_rect.h"
#include "game/economy/shop_window_models.h"
#include "game/meta/level_gifts.h"
#include "game/ui/shared_windows/settings_window.h"
#include "game/ui/shops/shop_scenario.h"
#include "game/ui/windows/input_blocker.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

using Window = WindowType;
using Action = WindowActionType;

WINDOW_CONTROLLER(MetagameMainWindow, NullTownWindowController)

// ---- The windows

void NullTownWindowController::OnInitialized(const CustomObject&) {
    Infrastructure().TopPanelController.OnButtonClick().SubscribeKeyed(this, &NullTownWindowController::OnPanelButton);
    Infrastructure().TopPanelController.SetVisibleState(true); // the first scene may be the town
    SceneObject* gift = View().Transform().FindObject("Gift");
    if (gift && Services().LevelGifts.AreWaiting()) ShowGift(UiRect::Of(*gift));
}

/// It pops up when the town has been seen.
void NullTownWindowController::ShowGift(UiRect& gift) {
    constexpr float UntilSeen = 0.8f, PopTime = 0.4f;
    IInputBlocker& input = Infrastructure().CommonViewProviders.InputBlocker();
    input.Block();
    gift.Object().SetActive(true);
    gift.Object().SetLocalScale(0);
    Sequence(this).Wait(UntilSeen).Append(ScaleTo(gift, 1, PopTime).Easing(Ease::OutBack)).Then([this, &gift, &input] {
        Services().LevelGifts.HandOver(gift, RewardType::RedGiftBox, View().Transform(), [this, &input](auto& model) {
            input.Unblock();
            OnActionDone(CreateArgs(Action::GetReward, CustomObject(model)));
        });
    });
}

/// Meant for the window in front.
void NullTownWindowController::OnPanelButton(WindowActionType action) {
    if (IsVisible()) OnActionDone(CreateArgs(action));
}
