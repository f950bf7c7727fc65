// The events that run, beside the card of a level: at most two, the one that has begun first on top.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui_rect.h"
#include "game/events/running_events.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/level_card_feature.h"

class IPrefabFactory;
class ISoundProvider;
template <class T>
class ProxyTimerViewStorage;

/// How many levels of the stage are won, and how much time is left.
class GameEventSelectLevelIcon : public Component, public IKeyedTimerView<GameEventType> {
public:
    Event<GameEventType> Clicked;

    void ShowEvent(BaseGameEventExecutionStrategy& event, IFormattedTimeProvider& formattedTime,
                   ISoundProvider& sounds);
    GameEventType Key() const override { return _gameEventType; }
    void SetTimeLeft(float seconds) override;
    void OnCreated() override;
    void Describe(auto& field) {
        field("Event", _gameEventType, Required);
        field("Time", _time, Required);
        field("Bar", _progressBar, Required);
        field("Count", _progressText, Required);
    }

protected:
    virtual void ShowProgress(BaseGameEventExecutionStrategy& event);
    void SetProgressBar(int current, int goal);
    ISoundProvider& Sounds() const { return *_sounds; }

private:
    GameEventType _gameEventType = GameEventType::None;
    Ref<AutoFormatTimerView> _time;
    Ref<Slider> _progressBar;
    Ref<Label> _progressText;
    ISoundProvider* _sounds = nullptr;
};

/// They come down from the upper edge, and go up again.
class GameEventSelectLevelView final : public Component {
public:
    void Add(GameEventSelectLevelIcon& icon);
    GameEventSelectLevelIcon* Find(GameEventType type) const;
    size_t Count() const { return _icons.size(); }
    void ShowAll();
    void ShowLast();
    void HideAll();
    /// Those below it move up.
    void HideOne(GameEventSelectLevelIcon& icon);

    void Describe(auto& field) {
        field("Distance", _distanceBetweenIcons);
        field("Hidden", _hidePosition, Required);
        field("Neighbour", _neighbour, Required);
        field("BelowNeighbour", _placeBelowNeighbour);
        field("ScaleBelowNeighbour", _scaleBelowNeighbour);
    }

private:
    struct Icon {
        Ref<GameEventSelectLevelIcon> View;
        Vector2 Size;
    };
    /// They are smaller, and hang lower.
    void MakeRoomForNeighbour();
    float PlaceOf(size_t icon) const { return -_distanceBetweenIcons * static_cast<float>(icon); }
    /// They come and go one above the other.
    float HiddenPlaceOf(size_t icon) const { return _hidePosition + PlaceOf(icon) - PlaceOf(_icons.size() - 1); }
    Tween MoveIn(const Icon& icon, float place) const;
    Tween MoveOut(const Icon& icon, float hidden) const;

    static constexpr float ShowDelay = 0.5f, ShowDuration = 0.5f;
    float _distanceBetweenIcons = 490;
    float _hidePosition = 0;
    Ref<SceneObject> _neighbour; // where others hang something from the upper edge, too
    Vector2 _placeBelowNeighbour;
    float _scaleBelowNeighbour = 1;
    std::vector<Icon> _icons;
    Tween _sequence;
};

class GameEventsOnCard final : public ILevelCardFeature, public Living {
public:
    struct Services {
        IRunningEventsStrategyProvider& Events;
        IPrefabFactory& Pieces;
        ProxyTimerViewStorage<GameEventType>& TimerViews;
        IFormattedTimeProvider& FormattedTime;
        ISoundProvider& Sounds;
        std::vector<IGameEventKind*> Kinds;
    };
    GameEventsOnCard(const Services& services, GameEventStateObserver& states);
    void Show(ILevelCard& card) override;
    void Hide() override;

private:
    void OnStateChanged(GameEventType type, GameEventState state);
    /// False when it has no icon, or finds no room.
    bool ShowIcon(BaseGameEventExecutionStrategy& event);
    void OnClick(GameEventType type);

    Services _services;
    Ref<GameEventSelectLevelView> _strip;
    ILevelCard* _card = nullptr; // lives as long as the strip
};
