#include "game/tournament_boats/win_feature.h"

#include "game/economy/shop_product_view.h"
#include "game/level/level_result.h"
#include "game/tournament_boats/tournament_boat_informers.h"
#include "game/ui/windows/prefab_factory.h"

void TournamentBoatWinFeature::Show(IWinWindow& window) {
    if (_player.UserState() != UserTournamentBoatState::RaceParticipant) return;
    auto* points =
        _prefabFactory.Create<ShopProductView>(PrefabType::TournamentBoatsRewardView, &window.RewardParent());
    if (!points) return;
    LevelDifficulty difficulty = _levelResult.LevelResultModel().Difficulty;
    points->SetCountText(std::to_string(_configs.GetPointsByDifficulty(difficulty)));
}
