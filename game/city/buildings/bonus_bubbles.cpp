#include "game/city/buildings/bonus_bubbles.h"

#include "engine/base/dates.h"
#include "engine/base/tasks.h"
#include "engine/data/database.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "game/city/buildings/customize_group.h"
#include "game/city/buildings/interactable_tiles.h"
#include "game/city/buildings/user_state_group_progress.h"
#include "game/content/loading/prefab_type_resources.h"
#include "game/economy/animated_counter.h"
#include "game/economy/reward_animations.h"
#include "game/economy/trade_contract.h"
#include "game/frame/settings/local_settings.h"
#include "game/frame/sound/sound_provider.h"
#include "game/frame/time/server_time.h"

#include <algorithm>

// ---- The bubbles

void GetBonusBubblesController::AddBubbleToScene(const CustomizeStateGroupFacade& group) {
    if (std::ranges::find(_bubbles, &group, &Bubble::Group) != _bubbles.end()) return;
    const SceneObject* prefab = _services.Prefabs.GetPrefab(PrefabType::GetBonusBubble);
    if (!prefab) return;
    SceneObject& view = prefab->CopyTo(*group.Object().Scene());
    view.SetPosition(group.BubblePosition);
    view.SetLocalScale(0);
    ScaleTo(view, 1, 0.4f).Easing(Ease::OutBack);
    _bubbles.push_back({&view, &group});
}

bool GetBonusBubblesController::CheckBubbleClick(Vector2 point) {
    auto bubble =
        std::ranges::find_if(_bubbles, [&](const Bubble& one) { return one.View && IsDrawnAt(*one.View, point); });
    if (bubble == _bubbles.end()) return false;
    Pay(bubble);
    return true;
}

bool GetBonusBubblesController::GiveBonusOnGroupTap(const CustomizeStateGroupFacade& group) {
    auto bubble = std::ranges::find(_bubbles, &group, &Bubble::Group);
    if (bubble == _bubbles.end()) return false;
    Pay(bubble);
    return true;
}

void GetBonusBubblesController::Pay(std::vector<Bubble>::iterator bubble) {
    Bubble paid = *bubble;
    _bubbles.erase(bubble);
    const CustomizeStateGroupFacade& group = *paid.Group;
    bool isPaid = false;
    _services.Save.SaveTogether("a bubble of the town", [&] {
        isPaid = _services.TradeShop.TryExchange(group.Style.ContractType);
        int state = _services.Progress.GetProgress(group.GroupName()).State; // it may be changing just now
        _services.Progress.UpdateState(group.GroupName(), state, group.CustomizeStyle(), false);
        _services.Progress.Save();
    });
    if (isPaid) FlyCoins(group, paid.View->Position().XY());
    ScaleTo(paid.View, 0, 0.15f).Easing(Ease::InBack).Then([view = paid.View] { view->Destroy(); });
}

void GetBonusBubblesController::FlyCoins(const CustomizeStateGroupFacade& group, Vector2 from) {
    constexpr float Size = 90; // pixels of the canvas
    const Camera* camera = group.Object().Scene()->MainCamera();
    _services.SoundProvider.PlaySound(SoundGroup::CoinsGet);
    for (const ShopProduct& product : _services.Contracts.TryGetContact(group.Style.ContractType)->RewardedProducts) {
        RewardAnimationModel model;
        model.ShopProduct = product;
        model.Position = camera->ToScreen(from);
        model.Rect = Rect::Around({}, {Size, Size});
        _services.RewardAnimations.AddGift(model);
    }
    _services.RewardAnimations.PlayAnimation([counters = &_services.Counters] { counters->UpdateCounters(); });
}

// ---- When they come

static TimeSpan bonusTime; // of the day

void CustomizeTilesBonusTimeObserver::NotifySignal(const SceneReadySignal& signal) {
    if (signal.SceneType != SceneType::Meta || !signal.IsLoaded) return;
    _serverTime.RequestTime(this, [this](const DateTime& time) {
        DateTime now = _settings.IgnoreServerTime() ? DeviceClock::Now() : time;
        if (!now.IsNone()) CheckBonus(now);
    });
}

void CustomizeTilesBonusTimeObserver::CheckBonus(const DateTime& now) {
    DateTime next = now.Date() + bonusTime;
    if (next <= now) {
        GiveDailyBonus();
        next += TimeSpan::FromDays(1);
    }
    for (const CustomizeStateGroupFacade* group : _groups.GetCustomisable())
        if (group->CustomizeStyle() != CustomizeStyle::Default &&
            !_progress.IsGetBonusFirstTime(group->GroupName(), group->CustomizeStyle()))
            _bubbles.AddBubbleToScene(*group);
    DropCurrentBonusTimer(static_cast<float>((next - now).TotalSeconds()));
}

void CustomizeTilesBonusTimeObserver::GiveDailyBonus() {
    for (const CustomizeStateGroupFacade* group : _groups.GetCustomisable()) _bubbles.AddBubbleToScene(*group);
}

void CustomizeTilesBonusTimeObserver::SetNextBonusTime(int hours, int minutes) {
    bonusTime = TimeSpan::FromMinutes(hours * 60 + minutes);
    CheckBonus(DeviceClock::Now());
}

void CustomizeTilesBonusTimeObserver::DropCurrentBonusTimer(float seconds) {
    constexpr float Day = 86400;
    _next.Cancel();
    _next = After(this, seconds, [this] {
        GiveDailyBonus();
        DropCurrentBonusTimer(Day);
    });
}
