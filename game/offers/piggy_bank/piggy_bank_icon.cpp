#include "game/offers/piggy_bank/piggy_bank_icon.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/button.h"
#include "game/frame/log/logger.h"
#include "game/offers/piggy_bank/piggy_bank.h"
#include "game/offers/piggy_bank/piggy_bank_timer.h"
#include "game/ui/widgets/button_animation.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(PiggyBankMapIconAnimation)
COMPONENT(PiggyBankMapIcon)

// ---- What is seen

void PiggyBankMapIconAnimation::ShowAttention(bool isShown) const {
    _sideBubble->SetActive(isShown);
    _particles->SetActive(isShown);
}

void PiggyBankMapIconAnimation::SetToOrigin() {
    _topBubble->SetLocalScale(1);
    _sideBubble->SetLocalScale(0);
    _particles->SetLocalScale(0);
    ShowAttention(false);
}

void PiggyBankMapIconAnimation::Play() {
    constexpr float Before = 1, SideLater = 0.1f, Duration = 0.5f, Reading = 2;
    SetToOrigin();
    ShowAttention(true);
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Wait(Before)
                    .Append(ScaleTo(_topBubble, 0, Duration).Easing(Ease::InBack))
                    .Join(ScaleTo(_sideBubble, 1, Duration).Easing(Ease::OutBounce).Delay(SideLater))
                    .Join(ScaleTo(_particles, 1, Duration).Easing(Ease::InSine))
                    .Wait(Reading)
                    .Append(ScaleTo(_topBubble, 1, Duration).Easing(Ease::OutBack))
                    .Join(ScaleTo(_sideBubble, 0, Duration).Easing(Ease::InBack))
                    .Join(ScaleTo(_particles, 0, Duration))
                    .Then([this] { SetToOrigin(); });
}

void PiggyBankMapIcon::Show(const PiggyBank& bank, IFormattedTimeProvider& format) {
    int gems = bank.CurrentGemsCount();
    bool canBeBought = gems >= bank.GetMinCountGems(), isFull = bank.IsFull();
    _pigCantBuy->SetActive(!canBeBought);
    _pigMin->SetActive(canBeBought && !isFull);
    _pigFull->SetActive(isFull);
    _piggyFullTextObject->SetActive(isFull);
    _gemBubble->SetActive(!isFull);
    _gems->SetText(std::to_string(gems));
    _timer->Object().SetActive(!canBeBought);
    _timer->Run(bank, format);
    _timer->TimerFinished.SubscribeKeyed(this, &PiggyBankMapIcon::RemoveIcon);
}

// ---- Where it comes from

BaseMapIcon* PiggyBankSceneIconProvider::GetIcon() {
    bool isLost = _bank.CalculateTimeRest() == 0 && _bank.CurrentGemsCount() < _bank.GetMinCountGems();
    if (!_bank.IsPiggyBankActive() || isLost) {
        if (_piggyBankMapIcon) std::exchange(_piggyBankMapIcon, nullptr)->RemoveIcon();
        return nullptr;
    }
    if (!_piggyBankMapIcon) {
        _piggyBankMapIcon = _pieces.Create<PiggyBankMapIcon>(PrefabType::PiggyBankMapIcon);
        if (!_piggyBankMapIcon) {
            Logger::LogError("PiggyBankMapIcon can't created ");
            return nullptr;
        }
        _piggyBankMapIcon->OnClick.Subscribe(
            this, [this] { OnClick(WindowActionType::Show, WindowType::PiggyBankMainWindow); });
    }
    _piggyBankMapIcon->Show(_bank, _format);
    if (_bank.IsFull() && (DeviceClock::Now() - _bank.IconShowTime()).TotalHours() >= 24) {
        _piggyBankMapIcon->PlayAnimation();
        _bank.UpdateShowIconTime();
    }
    return _piggyBankMapIcon.Get();
}
