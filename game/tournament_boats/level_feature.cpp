#include "game/tournament_boats/level_feature.h"

#include "engine/scene/component_class.h"
#include "engine/ui/ui_motion.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/shop_product_view.h"
#include "game/level/level_parameters.h"
#include "game/texts/localization_provider.h"
#include "game/texts/replace_text.h"
#include "game/tournament_boats/boat_configs.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/ui_manager_proxy.h"

#include <algorithm>

DESCRIBED(TextWindowBind)
COMPONENT(TournamentBoatMascotCloudView)
COMPONENT(TournamentBoatsGameplayView)

void TournamentBoatsGameplayView::Init(ILocalizationProvider& localization, int points) {
    std::string value = ReplaceTextUtility::Replace(_richText, std::to_string(points));
    _textAddCount->SetText(ReplaceTextUtility::Replace(localization.GetTranslation(_localizationKey, true), value));
}

void TournamentBoatsGameplayView::Show() {
    constexpr float Above = 400, Slide = 0.4f, Reading = 2.5f;
    float shown = _panelRect->AnchoredPosition().Y, hidden = shown + Above;
    _panelRect->SetAnchoredPosition({_panelRect->AnchoredPosition().X, hidden});
    Sequence(this)
        .Append(MoveAnchoredYTo(_panelRect, shown, Slide))
        .Wait(Reading)
        .Append(MoveAnchoredYTo(_panelRect, hidden, Slide))
        .Then([this] { Object().SetActive(false); });
}

bool TournamentBoatMascotCloudView::Show(WindowType windowType, ILocalizationProvider& localization) {
    auto text = std::ranges::find(_textWindowBindings, windowType, &TextWindowBind::WindowType);
    if (text == _textWindowBindings.end()) return false;
    Show();
    _text->SetText(localization.GetTranslation(text->TextKey, true));
    return true;
}

int TournamentBoatLevelFeature::Points() const {
    const KitchenLevelModel* level = _services.Levels.CurrentLevelModel();
    bool counts = level && level->LevelType != LevelType::Alternative &&
                  _services.Player.UserState() == UserTournamentBoatState::RaceParticipant;
    return counts ? _services.Configs.GetPointsByDifficulty(_services.Levels.LevelParametersProvider().Difficulty())
                  : 0;
}

void TournamentBoatLevelFeature::OnBegin(SceneObject& hud) {
    int points = Points();
    if (points == 0) return;
    auto* view = _services.Pieces.Create<TournamentBoatsGameplayView>(PrefabType::TournamentBoatsCoreInfoView, &hud);
    if (!view) return;
    view->Init(_services.Localization, points);
    view->Show();
}

SceneObject* TournamentBoatLevelFeature::WarnOfLoss(SceneObject& clouds) {
    auto* cloud = Points() > 0 ? clouds.FindBelow<TournamentBoatMascotCloudView>(true) : nullptr;
    bool speaks = cloud && cloud->Show(_services.Windows.GetTopWindow(), _services.Localization);
    return speaks ? &cloud->Object() : nullptr;
}

void TournamentBoatLevelFeature::Show(IWinWindow& window) {
    int points = Points();
    if (points == 0) return;
    auto* reward =
        _services.Pieces.Create<ShopProductView>(PrefabType::TournamentBoatsRewardView, &window.RewardParent());
    if (reward) reward->SetCountText(std::to_string(points));
}
