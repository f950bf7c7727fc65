#include "game/frame/game.h"

#include "engine/application/scenes.h"
#include "engine/device/assets.h"
#include "engine/device/music.h"
#include "engine/scene/draw_list.h"

namespace {

void StartMusic() {
    if (auto theme = Assets::Shipped().LoadNow("sounds/music/Pancake").Result().As<AudioClip>())
        Music::Create("Pancake").Add(theme, true, 0.5f);
    Music::Start("Pancake");
}

} // namespace

void Game::Prepare() {
    DrawLayers::Set({"Background", "Visitors", "Orders", "Counter", "Appliances", "Dishes", "Awning"});
    Scenes::Define(0, {"scenes/Kitchen", {}});
}

void Game::Begin() {
    Prepare();
    Scenes::Load(0);
    StartMusic();
}
