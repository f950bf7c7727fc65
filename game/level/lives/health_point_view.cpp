#include "game/level/lives/health_point_view.h"

#include "engine/scene/component_class.h"
#include "game/level/lives/user_health.h"
#include "game/ui/widgets/count_views.h"
#include "game/ui/widgets/heart_bounce.h"
#include "game/ui/widgets/timer_views.h"

COMPONENT(HealthPointView)

void HealthPointView::Init(IUserHealthFacade& userHealth, IFormattedTimeProvider& formattedTimeProvider) {
    _userHealth = &userHealth;
    _userHealth->OnLivesChange().SubscribeKeyed(this, &HealthPointView::OnLivesChange);
    _timer->SetFormatProvider(formattedTimeProvider);
    Refresh();
}

void HealthPointView::OnLivesChange(int) { _heart->DoAnimation(); }

void HealthPointView::OnFrame() {
    if (!_userHealth || _heart->IsAnimating()) return;
    bool isSurprise =
        _isAboveBox && _userHealth->HealthIsEndless() && _userHealth->EndlessHealthTimeLeft() > _endlessTime;
    if (!isSurprise) Refresh();
}

void HealthPointView::Refresh() {
    UserHealthState state = _userHealth->GetState();
    bool isEndless = state == UserHealthState::Endless;
    _count->SetCurrentValue(_userHealth->CurrentHealth());
    _count->Object().SetActive(!isEndless);
    _full->SetActive(state == UserHealthState::Full);
    _timer->Object().SetActive(state != UserHealthState::Full);
    _endlessTime = isEndless ? _userHealth->EndlessHealthTimeLeft() : 0;
    _timer->SetTimeLeft(isEndless ? _endlessTime : _userHealth->HealthRestoreTimeLeft());
    _add->SetActive(state == UserHealthState::NotFull || state == UserHealthState::Empty);
    _endless->SetActive(isEndless);
}
