#include "game/ui/mascot/mascot_clouds.h"

#include "engine/scene/component_class.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/shop_product_view.h"
#include "game/events/game_event_icon_view.h"
#include "game/frame/log/logger.h"
#include "game/frame/texts/localization_provider.h"
#include "game/leaderboards/leaderboard_model.h"
#include "game/tournament_boats/tournament_boat_informers.h"
#include "game/ui/mascot/mascot_views.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/ui_manager_proxy.h"
#include "game/ui/windows/window_infrastructure.h"

#include <algorithm>

DESCRIBED(TextWindowBind)
DESCRIBED(GameEventPrefabTypeBinding)
COMPONENT(LeaderboardCloudView)
COMPONENT(ProofLevelMascotCloudView)
COMPONENT(TournamentBoatMascotCloudView)
COMPONENT(AlternativeLevelsMascotCloudView)
COMPONENT(MascotBubbleViewComposite)
COMPONENT(MascotStateCanvas)

// ---- The clouds

void LeaderboardCloudView::Show(int points) {
    Show();
    _points->SetText(std::to_string(points));
}

void ProofLevelMascotCloudView::Show(const std::vector<ShopProduct>& rewards, ILocalizationProvider& localization) {
    Show();
    std::vector<ShopProductView*> views;
    Object().FindAllBelow(views, true);
    for (ShopProductView* view : views) view->Hide();
    for (const ShopProduct& reward : rewards) {
        auto view = std::find_if(views.begin(), views.end(),
                                 [&](const auto* one) { return one->ShopProductType() == reward.Type; });
        if (view == views.end()) continue;
        (*view)->SetValue(reward, localization);
        (*view)->Show();
    }
}

bool TournamentBoatMascotCloudView::Show(WindowType windowType, ILocalizationProvider& localization) {
    auto text = std::find_if(_textWindowBindings.begin(), _textWindowBindings.end(),
                             [windowType](const auto& one) { return one.WindowType == windowType; });
    if (text == _textWindowBindings.end()) return false;
    Show();
    _text->SetText(localization.GetTranslation(text->TextKey, true));
    return true;
}

void AlternativeLevelsMascotCloudView::InitView(IAlternativeLevelProgressInformer& informer) {
    _to->SetText(std::to_string(informer.StageInfo().StartStageNumber));
    _from->SetText(std::to_string(informer.CurrentIndex() + 1));
}

void MascotBubbleViewComposite::CreateGameEventView(const IGameEventExecutionStrategy& strategy) {
    if (strategy.State() == GameEventState::Completed || strategy.State() == GameEventState::None) return;
    auto binding = std::find_if(_gameEventPrefabTypeBindings.begin(), _gameEventPrefabTypeBindings.end(),
                                [&](const auto& one) { return one.GameEventType == strategy.EventName(); });
    if (binding == _gameEventPrefabTypeBindings.end() || binding->PrefabType == PrefabType::Undefined) return;
    if (auto* view = _prefabFactory->Create<BaseGameEventIconView>(binding->PrefabType, _gameEventViewContainer.Get()))
        _gameEventIconViews.emplace_back(view);
}

bool MascotBubbleViewComposite::ShowGameEvent(IGameEventExecutionStrategy& strategy) {
    auto isOfEvent = [&](const auto& view) { return view->GameEventType() == strategy.EventName(); };
    if (std::none_of(_gameEventIconViews.begin(), _gameEventIconViews.end(), isOfEvent)) CreateGameEventView(strategy);
    bool isShown = false;
    for (const auto& view : _gameEventIconViews) isShown |= view->Init(strategy);
    _defaultCloudView->SetActive(!isShown);
    return isShown;
}

bool MascotBubbleViewComposite::ShowAlternativeLevelsBubble(IAlternativeLevelProgressInformer& informer) {
    if (!_alternativeLevelsMascotCloudView) {
        _alternativeLevelsMascotCloudView = _prefabFactory->Create<AlternativeLevelsMascotCloudView>(
            _alternativeLevelsMascotCloudViewPrefab, _gameEventViewContainer.Get());
        if (!_alternativeLevelsMascotCloudView) return false;
        _alternativeLevelsMascotCloudView->InitView(informer);
    }
    _alternativeLevelsMascotCloudView->Show();
    return true;
}

void MascotBubbleViewComposite::HideBubble() {
    _defaultCloudView->SetActive(true);
    for (const auto& view : _gameEventIconViews) view->Object().SetActive(false);
    _leaderboardCloudView->Hide();
    _proofLevelMascotCloudView->Hide();
    _tournamentBoatMascotCloudView->Hide();
    if (_alternativeLevelsMascotCloudView) _alternativeLevelsMascotCloudView->Hide();
}

// ---- The mascot with his clouds

MascotBubbleViewController::MascotBubbleViewController(MascotWindowView& mascot, MascotBubbleViewComposite& clouds,
                                                       const MascotBubbleInfrastructure& infrastructure,
                                                       IPrefabFactory& prefabFactory)
    : _mascot(&mascot), _clouds(&clouds), _infrastructure(infrastructure) {
    clouds.Init(prefabFactory);
}

Tween MascotBubbleViewController::SetState(MascotState state) {
    _clouds->HideBubble();
    return _mascot->SetMascotState(state);
}

void MascotBubbleViewController::SetLevelDifficulty(LevelDifficulty levelDifficulty) {
    _mascot->SetLevelDifficulty(levelDifficulty);
}

bool MascotBubbleViewController::ShowBubble() {
    const KitchenLevelModel* level = _infrastructure.KitchenCoreModelsInformer.CurrentLevelModel();
    if (level && level->LevelType == LevelType::Alternative) return ShowAlternativeLevel();
    return ShowTournamentBoat() || ShowGameEvent() || ShowLeaderboard() || ShowProofLevel();
}

bool MascotBubbleViewController::ShowAlternativeLevel() {
    IAlternativeLevelProgressInformer& informer = _infrastructure.AlternativeLevelProgressInformer;
    return informer.StageInfo().CurrentIndexInsideStage >= 2 && _clouds->ShowAlternativeLevelsBubble(informer);
}

bool MascotBubbleViewController::ShowTournamentBoat() {
    return _infrastructure.TournamentBoatPlayerInformer.UserState() == UserTournamentBoatState::RaceParticipant &&
           _clouds->ShowTournamentBoat(_infrastructure.UIManagerProxy.GetTopWindow(),
                                       _infrastructure.CommonViewProviders.LocalizationProvider());
}

bool MascotBubbleViewController::ShowGameEvent() {
    std::vector<IGameEventExecutionStrategy*> running =
        _infrastructure.RunningEventsStrategyProvider.GetRunningStrategies();
    return std::any_of(running.begin(), running.end(), [this](IGameEventExecutionStrategy* strategy) {
        return strategy->State() == GameEventState::Working && _clouds->ShowGameEvent(*strategy);
    });
}

bool MascotBubbleViewController::ShowLeaderboard() {
    ILeaderboardModelInformer& leaderboard = _infrastructure.LeaderboardModelInformer;
    if (!leaderboard.IsTournamentActive() && !leaderboard.IsQualificationActive()) return false;
    if (leaderboard.LastLevelPoints() == 0) return false;
    _clouds->ShowLeaderboard(leaderboard.LastLevelPoints());
    return true;
}

bool MascotBubbleViewController::ShowProofLevel() {
    const KitchenLevelModel* level = _infrastructure.KitchenCoreModelsInformer.CurrentLevelModel();
    if (!level || level->LevelType != LevelType::Proof || level->MetaData.ShopProductReward.empty()) return false;
    _clouds->ShowProofLevel(level->MetaData.ShopProductReward,
                            _infrastructure.CommonViewProviders.LocalizationProvider());
    return true;
}

bool MascotBubbleController::ShowBubble() {
    auto* mascot = dynamic_cast<MascotBubbleViewController*>(&_mascotFactory.GetMascotStateController());
    return mascot && mascot->ShowBubble();
}

// ---- Making him

namespace {
class MascotStateControllerMock final : public IMascotStateController {
public:
    Tween SetState(MascotState) override { return Sequence(); }
    void SetLevelDifficulty(LevelDifficulty) override {}
};
} // namespace

MascotFactory::MascotFactory(IPrefabFactory& prefabFactory, MascotBubbleInfrastructure infrastructure)
    : _prefabFactory(prefabFactory),
      _infrastructure(std::make_unique<MascotBubbleInfrastructure>(infrastructure)),
      _nobody(std::make_unique<MascotStateControllerMock>()) {}
MascotFactory::~MascotFactory() = default;

IMascotStateController& MascotFactory::GetMascotStateController() {
    if (_mascotStateController) return *_mascotStateController;
    auto* canvas = _prefabFactory.Create<MascotStateCanvas>(PrefabType::MascotStateCanvas);
    if (!canvas || !canvas->Mascot() || !canvas->Clouds()) {
        Logger::LogError(canvas ? "Mascot not found!" : "MascotCanvas not found!");
        return *_nobody;
    }
    _mascotStateController = std::make_unique<MascotBubbleViewController>(*canvas->Mascot(), *canvas->Clouds(),
                                                                          *_infrastructure, _prefabFactory);
    return *_mascotStateController;
}
