#include "game/level/boosters/endless_boosters.h"

#include "engine/base/describe.h"
#include "engine/base/numbers.h"
#include "game/frame/log/logger.h"
#include "game/storage/user_game_data.h"

#include <algorithm>

class EndlessBoosterStorage::EndlessBooster final : public IEndlessBooster {
public:
    EndlessBooster(KitchenBoosterType type, int startMinutes, std::shared_ptr<IDateBasedTimer> timer)
        : _type(type), _startMinutes(startMinutes), _timer(std::move(timer)) {}
    ~EndlessBooster() override { _timer->Release(); }
    KitchenBoosterType Type() const override { return _type; }
    int StartMinutes() const override { return _startMinutes; }
    /// Not below 0, also when its end has not been noticed yet.
    int SecondsToEnd() const {
        return _timer->IsComplete() ? 0 : std::max(Truncate(_timer->TimeSpanToEnd().TotalSeconds()), 0);
    }
    void Activate(int seconds, std::function<void()> onFinished) {
        _timer->RunFor(seconds, std::move(onFinished));
        Logger::LogBooster(
            Format("{0} set EndDate {1} duration {2} seconds", _type, GeneralDate(_timer->FinishDate()), seconds));
    }

private:
    KitchenBoosterType _type;
    int _startMinutes;
    std::shared_ptr<IDateBasedTimer> _timer;
};

EndlessBoosterStorage::EndlessBoosterStorage(IDateBaseTimerBuilder<KitchenBoosterType>& timerBuilder,
                                             IUserGameDataProvider& userGameData,
                                             ISignalBusFire<EndlessBoosterFinishSignal>& signalBus,
                                             IApplicationFocusHandler& focusHandler)
    : _timerBuilder(timerBuilder),
      _userGameData(userGameData),
      _signalBus(signalBus),
      _saved(userGameData.GetUserData<std::vector<EndlessSaveModel>>(UserDataType::EndlessBooster)) {
    focusHandler.AddListener(*this);
}

std::vector<const IEndlessBooster*> EndlessBoosterStorage::ActiveBoosters() const {
    std::vector<const IEndlessBooster*> active;
    active.reserve(_boosters.size());
    for (const auto& booster : _boosters) active.push_back(booster.get());
    return active;
}

EndlessBoosterStorage::EndlessBooster* EndlessBoosterStorage::Find(KitchenBoosterType type) const {
    auto found =
        std::find_if(_boosters.begin(), _boosters.end(), [type](const auto& one) { return one->Type() == type; });
    return found == _boosters.end() ? nullptr : found->get();
}

void EndlessBoosterStorage::AddTiming(KitchenBoosterType type, int seconds) {
    EndlessBooster* booster = Find(type);
    if (booster)
        seconds = AddClamped(seconds, booster->SecondsToEnd());
    else
        booster =
            _boosters
                .emplace_back(std::make_shared<EndlessBooster>(type, seconds / 60, _timerBuilder.CreateTimer(type)))
                .get();
    booster->Activate(seconds, [this, type] { OnFinished(type); });
}

void EndlessBoosterStorage::OnFinished(KitchenBoosterType type) {
    std::erase_if(_boosters, [type](const auto& one) { return one->Type() == type; });
    Logger::Log(Format("EndlessBooster  {0} Finish working", type));
    _signalBus.Fire(EndlessBoosterFinishSignal(type));
}

// ---- While the game is closed

void EndlessBoosterStorage::SaveEndlessBooster() {
    DateTime now = TimeProvider::UtcNow();
    _saved.clear();
    for (const auto& booster : _boosters)
        _saved.push_back(
            {booster->Type(), now + TimeSpan::FromSeconds(booster->SecondsToEnd()), booster->SecondsToEnd()});
    _userGameData.SaveUserData(UserDataType::EndlessBooster);
}

/// Never for longer than it had: the device's clock may have been set back.
void EndlessBoosterStorage::Initialize() {
    for (const EndlessSaveModel& saved : std::vector(_saved)) {
        int left = Truncate((saved.FinishDateUTC - TimeProvider::UtcNow()).TotalSeconds());
        if (left > 0) AddTiming(saved.Type, std::min(left, saved.SecondsToEnd));
    }
    SaveEndlessBooster();
}

void EndlessBoosterStorage::OnApplicationPause(bool isPaused, float) {
    if (isPaused) SaveEndlessBooster();
}
