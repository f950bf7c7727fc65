#include "game/tournament_boats/win_feature.h"

#include "game/economy/shop_product_view.h"
#include "game/tournament_boats/tournament_boat_informers.h"
#include "game/ui/windows/prefab_factory.h"

void TournamentBoatWinFeature::Show(IWinWindow& window) {
    if (_player.UserState() != UserTournamentBoatState::RaceParticipant) return;
    auto* points =
        _prefabFactory.Create<ShopProductView>(PrefabType::TournamentBoatsRewardView, &window.RewardParent());
    if (!points) return;
    points->SetCountText(std::to_string(_configs.GetPointsByDifficulty(window.Difficulty())));
}
