#include "game/events/game_events_tab.h"

#include "game/cheats/cheat_panel.h"
#include "game/content/loading/game_event_resources.h"
#include "game/content/loading/prefab_type_resources.h"
#include "game/events/game_event_launcher.h"
#include "game/frame/scenes/load_scene.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/windows/window_prefabs.h"

CHEAT_TAB(GameEvents, GameEventsTab, SceneType::Meta)

GameEventsTab::~GameEventsTab() { ShowTimeOf(GameEventType::None); }

void GameEventsTab::Build(CheatForm& form) {
    _event = &form.AddChoiceOf(ValuesButNone<GameEventType>());
    _event->Changed.Subscribe(this, [this](int) { OnShown(); });
    _download = &form.AddButton("Download");
    _download->Clicked.Subscribe(this, &GameEventsTab::Download);
    _downloadState = &form.AddText();

    CheatForm& controls = form.AddList();
    _controls = &controls.Object();
    CheatForm& line = controls.AddLine();
    _startOrFinish = &line.AddButton("Start");
    _startOrFinish->Clicked.Subscribe(this, &GameEventsTab::StartOrFinish);
    _finishStage = &line.AddButton("Finish stage");
    _finishStage->Clicked.Subscribe(this, &GameEventsTab::FinishStage);
    _reset = &line.AddButton("Reset stage");
    _reset->Clicked.Subscribe(this, [this] {
        Chosen()->ResetProgress();
        OnShown();
    });
    line.AddButton("Forget all").Clicked.Subscribe(this, &GameEventsTab::DropProgress);
    _add = &controls.AddInput("Progress", CheatInputKind::Number, "Add");
    _add->SetNumber(1);
    _add->Entered.Subscribe(this, [this] { AddProgress(_add->Number()); });
    _status = &controls.AddText();
    _timer = &controls.AddText();
    _progress = &controls.AddText();
    Services().States.OnStateChanged.Subscribe(this, &GameEventsTab::OnStateChanged);
}

GameEventFacadeObject* GameEventsTab::Chosen() const {
    return Services().Events.GetGameEvent(ChosenOf<GameEventType>(*_event));
}

void GameEventsTab::OnStateChanged(GameEventType type, GameEventState state) {
    if (type != _timed) return; // it is not looked at
    OnShown();
    if (state != GameEventState::Working && state != GameEventState::Completed) Panel().HidePanel();
}

// ---- What is seen

void GameEventsTab::OnShown() {
    const GameEventFacadeObject* event = Chosen();
    _controls->SetActive(event);
    _download->Object().SetActive(!event);
    _downloadState->Object().SetActive(!event);
    ShowTimeOf(event ? event->EventName() : GameEventType::None);
    if (!event) return;
    ShowButtons(event->State());
    SetUsable(*_startOrFinish, event->State() == GameEventState::Working || event->AvailableByLevel());
    ShowTexts(*event);
}

void GameEventsTab::ShowTimeOf(GameEventType type) {
    if (type == _timed) return;
    if (_timed != GameEventType::None) Services().Timers.RemoveView(this);
    _timed = type;
    if (_timer) _timer->SetText("Timer: -");
    if (_timed != GameEventType::None) Services().Timers.AddView(this);
}

void GameEventsTab::SetTimeLeft(float seconds) {
    TimeSpan left = TimeSpan::FromSeconds(seconds);
    if (_timer)
        _timer->SetText(
            fmt::format("Timer: {:02}.{:02}:{:02}:{:02}", left.Days(), left.Hours(), left.Minutes(), left.Seconds()));
}

void GameEventsTab::ShowButtons(GameEventState state) {
    bool isWorking = state == GameEventState::Working;
    bool isOver = state == GameEventState::None || state == GameEventState::Completed;
    SetCaption(*_startOrFinish, isWorking || state == GameEventState::WaitInit ? "Finish" : "Start");
    _startOrFinish->Object().SetActive(isWorking || isOver);
    _reset->Object().SetActive(isWorking);
    _finishStage->Object().SetActive(isWorking);
    _add->Object().SetActive(isWorking);
}

void GameEventsTab::ShowTexts(const GameEventFacadeObject& event) {
    constexpr size_t MostPeriods = 5; // there are years of them
    std::string text =
        Format("{0}\nStart : {1}\nFinish {2}", event.State(), DateForDevelopers(event.StartDateLocalTime()),
               DateForDevelopers(event.FinishDateLocalTime())) +
        (event.AvailableByLevel() ? "" : "\nNot at this level") + "\nCalendar launch";
    const std::vector<EventPeriodDate>& periods = event.Calendar().Dates();
    for (size_t i = 0; i < std::min(periods.size(), MostPeriods); i++)
        text += Format("\n[Start: {0}  End: {1}]", DateForDevelopers(DateTime(periods[i].Start).ToLocal()),
                       DateForDevelopers(DateTime(periods[i].End).ToLocal()));
    _status->SetText(Escape(text));
    _progress->SetText(Escape(ProgressOf(event)));
}

std::string GameEventsTab::ProgressOf(const GameEventFacadeObject& event) const {
    const GameEventProgress& progress = event.Progress();
    int stage = progress.CurrentStageIndex();
    std::string text = Format("Stage {0}", stage + 1);
    for (GameEventTarget target : ValuesOf<GameEventTarget>())
        if (int goal = progress.GetStageTargetCount(stage, target); goal > 0)
            text += Format("\n{0}: {1}/{2}", target, progress.GetStageProgress(stage, target), goal);
    text += "\nREWARD: ";
    for (const ShopProduct& product : progress.GetStageRewards(stage))
        if (product.Type != ShopProductType::None) text += product.ToString() + "\n";
    return text;
}

// ---- What it does

/// It greets in the town, when that is looked at anew.
void GameEventsTab::StartOrFinish() {
    GameEventFacadeObject* event = Chosen();
    if (event->State() == GameEventState::Working) return event->CheatFinishEvent();
    event->CheatStartEvent();
    if (event->State() == GameEventState::WaitInit) Services().Scenes.LoadScene(SceneType::Meta, KitchenNameType::None);
}

void GameEventsTab::DropProgress() {
    ForgetLessons();
    Chosen()->DropProgress();
}

void GameEventsTab::ForgetLessons() {
    const GameEventScenario& scenario = Chosen()->Scenario();
    for (const QueueStages* stages :
         {&scenario.InitialStages, &scenario.SuccessfulStages, &scenario.FailScenarioStages})
        for (const QueueElement& element : *stages)
            if (element.Type == SelectTypeEnum::Tutorial)
                Services().Lessons.ClearProgressByEvent(element.TutorialStartEventType);
}

/// Of whatever the stage asks for first.
void GameEventsTab::AddProgress(int count) {
    const GameEventProgress& progress = Chosen()->Progress();
    for (GameEventTarget target : ValuesOf<GameEventTarget>()) {
        if (progress.GetStageTargetCount(progress.CurrentStageIndex(), target) <= 0) continue;
        Chosen()->AddProgress(target, count);
        break;
    }
    OnShown();
}

void GameEventsTab::FinishStage() {
    const GameEventProgress& progress = Chosen()->Progress();
    std::vector<std::pair<GameEventTarget, int>> missing;
    for (GameEventTarget target : ValuesOf<GameEventTarget>())
        missing.emplace_back(target, progress.GetStageTargetCount(progress.CurrentStageIndex(), target) -
                                         progress.GetCurrentStageProgress(target));
    for (const auto& [target, count] : missing)
        if (count > 0) Chosen()->AddProgress(target, count);
    OnShown();
}

// ---- Its files

void GameEventsTab::Download() {
    _downloadState->SetText("Downloading...");
    // It may outlive the panel.
    Ref<GameEventsTab> tab = this;
    Services().Downloader.Download(
        ChosenOf<GameEventType>(*_event),
        [tab](bool isSuccess) {
            if (!tab) return;
            tab->_downloadState->SetText(isSuccess ? "Success" : "Error");
            if (isSuccess) StartTask(tab.Get(), tab->UseWhatHasArrived());
        },
        [tab](float progress) {
            if (tab) tab->_downloadState->SetText(fmt::format("Downloading... {:.0f} %", progress * 100));
        });
}

Task<> GameEventsTab::UseWhatHasArrived() {
    Services().Pieces.Init(SceneType::Meta);
    Services().Windows.Init(SceneType::Meta);
    co_await Services().Events.UpdateGameEventsAfterDownload();
    OnShown();
}
