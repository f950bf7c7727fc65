#include "game/events/card_icons.h"

#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_motion.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(GameEventSelectLevelIcon)
COMPONENT(GameEventSelectLevelView)

// ---- One icon

void GameEventSelectLevelIcon::OnCreated() {
    Object().Find<Button>()->Clicked.Subscribe(this, [this] { Clicked(Key()); });
}

void GameEventSelectLevelIcon::ShowEvent(BaseGameEventExecutionStrategy& event, IFormattedTimeProvider& formattedTime,
                                         ISoundProvider& sounds) {
    _sounds = &sounds;
    _time->SetFormatProvider(formattedTime);
    ShowProgress(event);
}

void GameEventSelectLevelIcon::SetTimeLeft(float seconds) { _time->SetSecondsLeft(std::max(seconds, 0.0f)); }

void GameEventSelectLevelIcon::ShowProgress(BaseGameEventExecutionStrategy& event) {
    const GameEventProgress& progress = event.EventProgress();
    SetProgressBar(progress.GetCurrentStageProgress(GameEventTarget::Levels),
                   progress.GetStageTargetCount(progress.CurrentStageIndex(), GameEventTarget::Levels));
}

void GameEventSelectLevelIcon::SetProgressBar(int current, int goal) {
    _progressBar->SetValue(goal > 0 ? static_cast<float>(current) / static_cast<float>(goal) : 0);
    _progressText->SetText(Format("{0}/{1}", current, goal));
}

// ---- All icons

void GameEventSelectLevelView::Add(GameEventSelectLevelIcon& icon) {
    UiRect& place = UiRect::Of(icon.Object());
    place.SetAnchoredPosition({0, _hidePosition});
    _icons.push_back({&icon, place.Size()});
}

GameEventSelectLevelIcon* GameEventSelectLevelView::Find(GameEventType type) const {
    for (const Icon& icon : _icons)
        if (icon.View && icon.View->Key() == type) return icon.View.Get();
    return nullptr;
}

/// It swings a little when it has come down.
Tween GameEventSelectLevelView::MoveIn(const Icon& icon, float place) const {
    UiRect& rect = UiRect::Of(icon.View->Object());
    return Sequence(this)
        .Append(MoveAnchoredYTo(rect, place, ShowDuration).Easing(Ease::InSine))
        .Append(ResizeTo(rect, icon.Size + Vector2{0, 60}, 0.1f).Easing(Ease::OutSine))
        .Append(ResizeTo(rect, icon.Size, 1).Easing(Ease::OutElastic, 1, 0.5f));
}

Tween GameEventSelectLevelView::MoveOut(const Icon& icon, float hidden) const {
    UiRect& rect = UiRect::Of(icon.View->Object());
    return Sequence(this)
        .Append(ResizeTo(rect, icon.Size + Vector2{0, 60}, 0.2f).Easing(Ease::OutSine))
        .Append(ResizeTo(rect, icon.Size, 0.1f).Easing(Ease::InSine))
        .Append(MoveAnchoredYTo(rect, hidden, ShowDuration).Easing(Ease::InSine));
}

void GameEventSelectLevelView::MakeRoomForNeighbour() {
    if (_neighbour->Children().empty()) return;
    UiRect& rect = UiRect::Of(Object());
    float lower = rect.AnchoredPosition().Y - _placeBelowNeighbour.Y;
    _hidePosition += lower / _scaleBelowNeighbour; // it stays above the edge of the screen
    rect.SetAnchoredPosition(_placeBelowNeighbour);
    Object().SetLocalScale(_scaleBelowNeighbour);
}

void GameEventSelectLevelView::ShowAll() {
    MakeRoomForNeighbour();
    _sequence.Kill();
    _sequence = Sequence(this).Wait(ShowDelay);
    for (size_t i = 0; i < _icons.size(); i++) {
        UiRect::Of(_icons[i].View->Object()).SetAnchoredPosition({0, HiddenPlaceOf(i)});
        _sequence.Insert(ShowDelay, MoveIn(_icons[i], PlaceOf(i)));
    }
}

void GameEventSelectLevelView::ShowLast() {
    size_t last = _icons.size() - 1;
    if (last > 0) UiRect::Of(_icons[last].View->Object()).SetAnchoredPosition({0, PlaceOf(last - 1)});
    MoveIn(_icons[last], PlaceOf(last));
}

void GameEventSelectLevelView::HideAll() {
    _sequence.Kill();
    _sequence = Sequence(this);
    for (size_t i = 0; i < _icons.size(); i++) _sequence.Insert(0, MoveOut(_icons[i], HiddenPlaceOf(i)));
}

void GameEventSelectLevelView::HideOne(GameEventSelectLevelIcon& icon) {
    auto gone = std::ranges::find_if(_icons, [&](const Icon& one) { return one.View.Get() == &icon; });
    if (gone == _icons.end()) return;
    _icons.erase(gone);
    _sequence.Kill();
    // Its own motion: two events often end in the same moment.
    MoveAnchoredYTo(UiRect::Of(icon.Object()), _hidePosition, ShowDuration).Then([&icon] { icon.Object().Destroy(); });
    _sequence = Sequence(this);
    for (size_t i = 0; i < _icons.size(); i++)
        _sequence.Insert(0, MoveAnchoredYTo(UiRect::Of(_icons[i].View->Object()), PlaceOf(i), ShowDuration));
}

// ---- Beside the card

GameEventsOnCard::GameEventsOnCard(const Services& services, GameEventStateObserver& states) : _services(services) {
    states.OnStateChanged.Subscribe(this, &GameEventsOnCard::OnStateChanged);
}

void GameEventsOnCard::Show(ILevelCard& card) {
    auto* strip = card.Find<GameEventSelectLevelView>();
    if (!strip) return;
    _strip = strip;
    _card = &card;
    std::vector<BaseGameEventExecutionStrategy*> events = _services.Events.GetRunningStrategies();
    std::erase_if(events, [](const auto* one) { return one->State() != GameEventState::Working; });
    std::ranges::stable_sort(events, {},
                             [](const auto* one) { return one->EventProgress().Model().StartDate.Steps(); });
    for (BaseGameEventExecutionStrategy* event : events) ShowIcon(*event);
    _strip->ShowAll();
}

void GameEventsOnCard::Hide() {
    if (_strip) _strip->HideAll();
}

bool GameEventsOnCard::ShowIcon(BaseGameEventExecutionStrategy& event) {
    constexpr size_t Room = 2;
    GameEventSelectLevelIcon* icon = _strip->Find(event.EventName());
    bool isNew = !icon;
    if (isNew) {
        PrefabType piece = KindOf(event.EventName(), _services.Kinds)->CardIcon();
        if (_strip->Count() >= Room || piece == PrefabType::Undefined) return false;
        icon = _services.Pieces.Create<GameEventSelectLevelIcon>(piece, &_strip->Object());
        if (!icon) return false;
        icon->Clicked.Subscribe(this, &GameEventsOnCard::OnClick);
        _services.TimerViews.AddView(icon);
        _strip->Add(*icon);
    }
    icon->ShowEvent(event, _services.FormattedTime, _services.Sounds);
    return isNew;
}

void GameEventsOnCard::OnStateChanged(GameEventType type, GameEventState state) {
    if (!_strip) return;
    if (state == GameEventState::Working) {
        auto* event = _services.Events.GetGameEventStrategy(type);
        if (event && ShowIcon(*event)) _strip->ShowLast();
    } else if (GameEventSelectLevelIcon* icon = _strip->Find(type)) {
        _strip->HideOne(*icon);
    }
}

void GameEventsOnCard::OnClick(GameEventType type) { KindOf(type, _services.Kinds)->OnCardIconTapped(*_card); }
