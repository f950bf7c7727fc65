// The game's resources, as they come from an asset server that a test drives by hand.
#pragma once
#include "engine/device/stand_ins/local_reachability.h"
#include "engine/device/stand_ins/local_server.h"
#include "game/content/loading/local_resources.h"
#include "game/frame/settings/servers_config.h"
#include "tests/game/content/assets_by_hand.h"
#include "tests/game/heard_log.h"

struct ResourcesByHand : AssetsByHand {
    HeardLog Lines;
    StandIns Switches;
    LocalReachability Internet{Switches};
    LocalServer Web{Switches, "/nowhere"};
    ServersConfig Servers;
    RuntimeResourcesRepository Repository;
    SignalBusFire<LoadResourceSignal> Signals;
    LocalResourcesProvider Resources{Repository, Signals, Server, Internet, Web, Servers};
};
