#include "game/scenes/start/before_game_start.h"

#include "engine/device/application_info.h"

#include <locale>

void BeforeGameStartExecution::BeforeSceneLoadAction() {
    std::string language = ApplicationInfo::Language();
    if (language == "th" || language == "ar" || language == "id") std::locale::global(std::locale::classic());
}
