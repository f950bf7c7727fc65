#include "game/tournament_boats/level_feature.h"

#include "engine/scene/component_class.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/texts/localization_provider.h"
#include "game/tournament_boats/tournament_boat_informers.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/ui_manager_proxy.h"

#include <algorithm>

DESCRIBED(TextWindowBind)
COMPONENT(TournamentBoatMascotCloudView)

bool TournamentBoatMascotCloudView::Show(WindowType windowType, ILocalizationProvider& localization) {
    auto text = std::ranges::find(_textWindowBindings, windowType, &TextWindowBind::WindowType);
    if (text == _textWindowBindings.end()) return false;
    Show();
    _text->SetText(localization.GetTranslation(text->TextKey, true));
    return true;
}

const KitchenLevelModel* TournamentBoatLevelFeature::RacedLevel() const {
    const KitchenLevelModel* level = _services.Levels.CurrentLevelModel();
    bool isRacing = _services.Player.UserState() == UserTournamentBoatState::RaceParticipant;
    return level && level->LevelType != LevelType::Alternative && isRacing ? level : nullptr;
}

void TournamentBoatLevelFeature::OnBegin(SceneObject& hud) {
    const KitchenLevelModel* level = RacedLevel();
    if (!level) return;
    auto* view = _services.Pieces.Create<TournamentBoatsGameplayView>(PrefabType::TournamentBoatsCoreInfoView, &hud);
    if (!view) return;
    view->Init(_services.Localization, _services.Configs, *level);
    view->Show();
}

SceneObject* TournamentBoatLevelFeature::WarnOfLoss(SceneObject& clouds) {
    auto* cloud = RacedLevel() ? clouds.FindBelow<TournamentBoatMascotCloudView>(true) : nullptr;
    bool speaks = cloud && cloud->Show(_services.Windows.GetTopWindow(), _services.Localization);
    return speaks ? &cloud->Object() : nullptr;
}
