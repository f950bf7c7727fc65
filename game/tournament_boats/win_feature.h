// In the window of a won level: the points that it brings in the boat race, beside its other rewards.
#pragma once
#include "game/ui/windows/win_window_feature.h"

class IPrefabFactory;
class ITournamentBoatConfigsInformer;
class ITournamentBoatPlayerInformer;

class TournamentBoatWinFeature final : public IWinWindowFeature {
public:
    TournamentBoatWinFeature(ITournamentBoatPlayerInformer& player, ITournamentBoatConfigsInformer& configs,
                             IPrefabFactory& prefabFactory)
        : _player(player), _configs(configs), _prefabFactory(prefabFactory) {}
    void Show(IWinWindow& window) override;

private:
    ITournamentBoatPlayerInformer& _player;
    ITournamentBoatConfigsInformer& _configs;
    IPrefabFactory& _prefabFactory;
};
