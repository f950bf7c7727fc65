#include "game/events/cookies/level_feature.h"

#include "game/content/config/what_is_played.h"
#include "game/events/cookies/analytics.h"
#include "game/events/cookies/icons.h"
#include "game/events/cookies/reward_window.h"
#include "game/events/cookies/strategy.h"
#include "game/level/level_parameters.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/ui_manager_proxy.h"

CookieJarExecutionStrategy* CookieJarLevelFeature::Jar() const {
    if (_services.Levels.LevelParametersProvider().LevelType() == LevelType::Alternative) return nullptr;
    auto* jar = FindRunning<CookieJarExecutionStrategy>(_services.Events);
    return jar && jar->State() == GameEventState::Working ? jar : nullptr;
}

// ---- Its gift

ILevelFeature::Step CookieJarLevelFeature::BeforeLevel() {
    CookieJarExecutionStrategy* jar = Jar();
    auto gifts = jar ? static_cast<int>(jar->EventProgress().GetCurrentSavedRewards().size()) : 0;
    if (gifts == 0) return {};
    return [this, gifts](auto next) {
        auto begin = [this, next = std::move(next)] {
            if (CookieJarExecutionStrategy* jar = Jar()) jar->ApplyLevelBonus(); // its time may have run out meanwhile
            next();
        };
        _services.Windows.AddWindow(WindowType::GetCookieJarRewardWindow,
                                    CustomObject(CookieJarRewardModel{gifts, std::move(begin)}));
    };
}

// ---- What is lost

SceneObject* CookieJarLevelFeature::WarnOfLoss(SceneObject& clouds) {
    CookieJarExecutionStrategy* jar = Jar();
    if (!jar || jar->Progress().WinStreak == 0) return nullptr;
    if (!_cloud) _cloud = _services.Pieces.CreateSceneObject(PrefabType::CookiesJarMascotCloudView, &clouds);
    if (!_cloud) return nullptr;
    _cloud->SetActive(true);
    if (auto* picture = _cloud->FindBelow<CookieJarPicture>(true))
        picture->Show(jar->EventProgress().GetCompletedStagesCount());
    return _cloud.Get();
}

/// Whoever has paid to go on has closed nothing.
void CookieJarLevelFeature::OnDecided(WindowType window, bool goesOn, int gems) {
    if (window == WindowType::Exit) _services.Analytics.SendFailWindowAction(window, goesOn);
    if (window == WindowType::Restriction && gems == 0) _services.Analytics.SendFailWindowAction(window, !goesOn);
}
