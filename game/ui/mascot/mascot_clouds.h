// What the player is about to lose when he gives up a level, in a cloud beside the mascot.
//
//     if (_mascotBubbleController.ShowBubble()) return;        // he has to say it once more
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/frame/views/scene_object_view.h"
#include "game/names/game_event_type.h"
#include "game/names/prefab_type.h"
#include "game/names/shop_product.h"
#include "game/names/window_type.h"
#include "game/ui/mascot/mascot.h"

class BaseGameEventIconView;
class IAlternativeLevelProgressInformer;
class ICommonViewProviders;
class IGameEventExecutionStrategy;
class IKitchenCoreModelsInformer;
class ILeaderboardModelInformer;
class ILocalizationProvider;
class IRunningEventsStrategyProvider;
class ITournamentBoatPlayerInformer;
class MascotWindowView;

struct MascotBubbleInfrastructure {
    IRunningEventsStrategyProvider& RunningEventsStrategyProvider;
    ILeaderboardModelInformer& LeaderboardModelInformer;
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    ICommonViewProviders& CommonViewProviders;
    ITournamentBoatPlayerInformer& TournamentBoatPlayerInformer;
    IUIManagerProxy& UIManagerProxy;
    IAlternativeLevelProgressInformer& AlternativeLevelProgressInformer;
};

// ---- The clouds

/// Points of the leaderboard.
class LeaderboardCloudView final : public SceneObjectView {
public:
    using SceneObjectView::Show;
    void Show(int points);
    void Describe(auto& field) { field("Points", _points, Required); }

private:
    Ref<Label> _points;
};

/// Rewards of a special level.
class ProofLevelMascotCloudView final : public SceneObjectView {
public:
    using SceneObjectView::Show;
    void Show(const std::vector<ShopProduct>& rewards, ILocalizationProvider& localization);
    void Describe(auto&) {}
};

struct TextWindowBind {
    ::WindowType WindowType = ::WindowType::Undefined;
    std::string TextKey;
    void Describe(auto& field) {
        field("Window", WindowType, Required);
        field("Text", TextKey, Required);
    }
};

/// A race: what is said depends on the window.
class TournamentBoatMascotCloudView final : public SceneObjectView {
public:
    using SceneObjectView::Show;
    /// False when there is nothing to say in this window.
    bool Show(WindowType windowType, ILocalizationProvider& localization);
    void Describe(auto& field) {
        field("Text", _text, Required);
        field("Texts", _textWindowBindings, Required);
    }

private:
    Ref<Label> _text;
    std::vector<TextWindowBind> _textWindowBindings;
};

/// The way back on the path of the alternative levels.
class AlternativeLevelsMascotCloudView final : public SceneObjectView {
public:
    void InitView(IAlternativeLevelProgressInformer& informer);
    void Describe(auto& field) {
        field("To", _to, Required);
        field("From", _from, Required);
    }

private:
    Ref<Label> _to, _from;
};

struct GameEventPrefabTypeBinding {
    ::GameEventType GameEventType = ::GameEventType::None;
    ::PrefabType PrefabType = ::PrefabType::Undefined;
    void Describe(auto& field) {
        field("Event", GameEventType, Required);
        field("Piece", PrefabType, Required);
    }
};

/// All of them. One is seen at a time, or the usual one.
class MascotBubbleViewComposite final : public Component {
public:
    void Init(IPrefabFactory& prefabFactory) { _prefabFactory = &prefabFactory; }
    /// False when this event has no cloud.
    bool ShowGameEvent(IGameEventExecutionStrategy& strategy);
    void ShowLeaderboard(int points) { _leaderboardCloudView->Show(points); }
    void ShowProofLevel(const std::vector<ShopProduct>& rewards, ILocalizationProvider& localization) {
        _proofLevelMascotCloudView->Show(rewards, localization);
    }
    bool ShowTournamentBoat(WindowType windowType, ILocalizationProvider& localization) {
        return _tournamentBoatMascotCloudView->Show(windowType, localization);
    }
    /// False when there is no such cloud.
    bool ShowAlternativeLevelsBubble(IAlternativeLevelProgressInformer& informer);
    void HideBubble();

    void OnCreated() override { HideBubble(); }
    void Describe(auto& field) {
        field("Default", _defaultCloudView, Required);
        field("EventContainer", _gameEventViewContainer, Required);
        field("Events", _gameEventPrefabTypeBindings);
        field("Leaderboard", _leaderboardCloudView, Required);
        field("ProofLevel", _proofLevelMascotCloudView, Required);
        field("TournamentBoat", _tournamentBoatMascotCloudView, Required);
        field("AlternativeLevels", _alternativeLevelsMascotCloudViewPrefab);
    }

private:
    void CreateGameEventView(const IGameEventExecutionStrategy& strategy);

    Ref<SceneObject> _defaultCloudView;
    std::vector<GameEventPrefabTypeBinding> _gameEventPrefabTypeBindings;
    Ref<SceneObject> _gameEventViewContainer;
    Ref<LeaderboardCloudView> _leaderboardCloudView;
    Ref<ProofLevelMascotCloudView> _proofLevelMascotCloudView;
    Ref<TournamentBoatMascotCloudView> _tournamentBoatMascotCloudView;
    PrefabType _alternativeLevelsMascotCloudViewPrefab = PrefabType::AlternativeLevelsMascotCloudView;

    IPrefabFactory* _prefabFactory = nullptr;
    std::vector<Ref<BaseGameEventIconView>> _gameEventIconViews;
    Ref<AlternativeLevelsMascotCloudView> _alternativeLevelsMascotCloudView;
};

// ---- Who chooses

/// The mascot of a scene, with his clouds: each new pose takes them away.
class MascotBubbleViewController final : public IMascotStateController {
public:
    MascotBubbleViewController(MascotWindowView& mascot, MascotBubbleViewComposite& clouds,
                               const MascotBubbleInfrastructure& infrastructure, IPrefabFactory& prefabFactory);
    Tween SetState(MascotState state) override;
    void SetLevelDifficulty(LevelDifficulty levelDifficulty) override;
    /// True when there is something to lose, and it is seen now.
    bool ShowBubble();

private:
    bool ShowAlternativeLevel();
    bool ShowTournamentBoat();
    bool ShowGameEvent();
    bool ShowLeaderboard();
    bool ShowProofLevel();

    Ref<MascotWindowView> _mascot;
    Ref<MascotBubbleViewComposite> _clouds;
    const MascotBubbleInfrastructure& _infrastructure;
};

class IMascotBubbleController {
public:
    virtual ~IMascotBubbleController() = default;
    virtual bool ShowBubble() = 0;
};

class MascotBubbleController final : public IMascotBubbleController {
public:
    explicit MascotBubbleController(IMascotFactory& mascotFactory) : _mascotFactory(mascotFactory) {}
    bool ShowBubble() override;

private:
    IMascotFactory& _mascotFactory;
};

/// What is made of the mascot's template.
class MascotStateCanvas final : public Component {
public:
    MascotWindowView* Mascot() const { return _mascotWindowView.Get(); }
    MascotBubbleViewComposite* Clouds() const { return _mascotBubbleViewComposite.Get(); }
    void Describe(auto& field) {
        field("Mascot", _mascotWindowView);
        field("Clouds", _mascotBubbleViewComposite);
    }

private:
    Ref<MascotWindowView> _mascotWindowView;
    Ref<MascotBubbleViewComposite> _mascotBubbleViewComposite;
};
