#include "game/offers/piggy_bank/piggy_bank_open_window.h"

#include "engine/base/random.h"
#include "engine/scene/component_class.h"
#include "engine/scene/draw_list.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/animated_counter.h"
#include "game/economy/shown_currency.h"
#include "game/economy/user_currency.h"
#include "game/frame/sound/sound_provider.h"
#include "game/ui/widgets/skeleton_views.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/window_controller_factory.h"

#include <algorithm>

COMPONENT(PiggyBankOpenWindowView)
WINDOW_CONTROLLER(PiggyBankOpenWindow, PiggyBankOpenWindowController)

// ---- What is seen

void PiggyBankOpenWindowView::OnInitialized(const CustomObject& payload) {
    int gems = 0;
    payload.TryGetValue(gems);
    _rewardText->SetText(std::to_string(gems));
    for (const auto& gem : _flyingGems) gem->Object().SetActive(false);
    _button->Clicked.Subscribe(this, &PiggyBankOpenWindowView::Open);
    Infrastructure().TopPanelController.SetWindow(WindowType::Undefined);
    MuffleMusic(true);
    Appear();
    PlaySound(SoundGroup::BubbleOpen);
}

void PiggyBankOpenWindowView::MuffleMusic(bool isMuffled) {
    if (std::exchange(_isMusicMuffled, isMuffled) == isMuffled) return;
    if (isMuffled)
        SoundProvider().MuffleMusic();
    else
        SoundProvider().UnMuffleMusic();
}

void PiggyBankOpenWindowView::Appear() {
    constexpr float Quick = 0.25f, UntilTap = 0.7f;
    for (CanvasGroup* label : {_reward.Get(), _tapText.Get()}) {
        label->SetAlpha(0);
        label->Object().SetLocalScale(0);
    }
    _mainCanvas->SetAlpha(0);
    _shine->SetLocalScale(0);
    _button->SetInteractable(false);
    Sequence(this)
        .Append(FadeTo(_mainCanvas, 1, Quick))
        .Append([this] { _pig->Play("_Buy_pig", false, true); })
        .Wait(Quick)
        .Append(ScaleTo(_shine, 1, Quick))
        .Append(ScaleTo(_tapText, 1, Quick).Easing(Ease::OutBack))
        .Join(FadeTo(_tapText, 1, Quick))
        .Wait(UntilTap)
        .Append([this] { _button->SetInteractable(true); });
}

void PiggyBankOpenWindowView::Open() {
    constexpr float Quick = 0.25f, UntilFlight = 0.8f;
    _button->SetInteractable(false);
    _pig->Play("_pig_gems", false, true);
    Sequence(this)
        .Append(ScaleTo(_shine, 0, Quick))
        .Join(ScaleTo(_tapText, 0, Quick).Easing(Ease::Linear))
        .Join(FadeTo(_tapText, 0, Quick))
        .Append(ScaleTo(_reward, 1, Quick).Easing(Ease::OutBounce))
        .Join(FadeTo(_reward, 1, Quick))
        .Append([this] {
            Infrastructure().TopPanelController.SetWindow(WindowType::PiggyBankOpenWindow);
            PlaySound(SoundGroup::WinScreenOpen);
        })
        .Wait(UntilFlight)
        .Append([this] { FlyGems(); });
}

void PiggyBankOpenWindowView::FlyGems() {
    constexpr float Flight = 1, Pause = 0.5f, Quick = 0.25f;
    _pig->Object().SetActive(false);
    for (const auto& gem : _flyingGems)
        Fly(*gem, Infrastructure().TopPanelController.GemTransform().PointIn(*gem->Object().Parent()));
    Sequence(this)
        .Wait(Flight + Pause)
        .Append(ScaleTo(_reward, 0, Quick).Easing(Ease::Linear))
        .Join(FadeTo(_reward, 0, Pause))
        .Wait(Pause)
        .Append(FadeTo(_mainCanvas, 0, Quick))
        .Wait(Quick)
        .Then([this] {
            MuffleMusic(false);
            FinishAnimation();
        });
}

void PiggyBankOpenWindowView::Fly(UiRect& gem, Vector2 target) {
    constexpr float Duration = 0.5f, MostDelay = 0.5f, Scale = 0.8f;
    float delay = Random::Shared().Between(0, MostDelay);
    gem.Object().SetActive(true);
    ScaleTo(gem, Scale, Duration).Easing(Ease::InQuad);
    MoveLocalXTo(gem, target.X, Duration).Easing(Ease::Linear).Delay(delay);
    MoveLocalYTo(gem, target.Y, Duration).Easing(Ease::InCirc).Delay(delay).Then([this, landed = Ref<UiRect>(&gem)] {
        OnGemLanded(landed);
    });
}

void PiggyBankOpenWindowView::OnGemLanded(const Ref<UiRect>& gem) {
    SceneObject& counter = Infrastructure().TopPanelController.GemTransform().Object();
    CompleteTweensOf(&counter);
    PunchScale(counter, {0.3f, 0.3f}, 0.2f, 1, 0);
    gem->Object().SetActive(false);
    if (!std::exchange(_firstGemInPanel, true)) StartUpdateCounters();
}

// ---- What is done

/// Until the first gem has arrived, the counter shows what was there before.
void PiggyBankOpenWindowController::OnInitialized(const CustomObject& payload) {
    int gems = 0;
    payload.TryGetValue(gems);
    int before = std::max(0, Services().Wallet.GetCurrencyWallet(CurrencyType::Gems).Amount - gems);
    Services().ShownCurrency.SetFakeCurrency(CurrencyType::Gems, before);
    Services().Counters.UpdateCountersImminently();
    MyView().StartUpdateCounters.Subscribe(this, [this] {
        Services().ShownCurrency.RemoveFakeCurrency(CurrencyType::Gems);
        Services().Counters.UpdateCounter(CurrencyType::Gems);
    });
    MyView().FinishAnimation.Subscribe(this, &PiggyBankOpenWindowController::OnFinished);
}

void PiggyBankOpenWindowController::OnFinished() {
    constexpr float Pause = 0.5f;
    Services().Counters.UpdateCounterImminently(CurrencyType::Gems);
    After(this, Pause, [this] { OnActionDone(CreateArgs(WindowActionType::ShowPiggyBankPromoWindow)); });
}

void PiggyBankOpenWindowController::UnsubscribeActions() {
    WindowControllerOf::UnsubscribeActions();
    Services().ShownCurrency.RemoveFakeCurrency(CurrencyType::Gems);
}
