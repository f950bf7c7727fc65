#include "game/events/pictures/scenario.h"

#include "game/events/event_progress.h"
#include "game/events/pictures/analytics.h"
#include "game/events/pictures/main_window.h"
#include "game/events/pictures/strategy.h"
#include "game/frame/log/logger.h"
#include "game/frame/scenes/load_scene.h"
#include "game/lessons/lesson_screen.h"
#include "game/tutorials/tutorials_progress.h"
#include "game/ui/shared_windows/reward_window.h"
#include "game/ui/widgets/gift_shake.h"
#include "game/ui/windows/window_controller_factory.h"

WINDOW_SCENARIO(PaintPicturesMainWindow, PaintPictureScenario)

using Window = WindowType;
using Action = WindowActionType;

PaintPictureScenario::PaintPictureScenario(const Services& services)
    : WindowScenario(WindowScenarioType::PaintPicturesMainWindow, services.WindowControllers),
      _services(services),
      _input(services.InputBlocker) {
    _services.Viewer.PictureOpen.Subscribe(this, [this] { ShowUI(false); });
    _services.Viewer.PictureClose.Subscribe(this, [this] { ShowUI(true); });
}

void PaintPictureScenario::InitializeActions() {
    AddAction(Window::PicturesMainWindow, Action::LoadNextSceneFromPaintPicture, [this](const WindowActionArgs& args) {
        SceneType next{};
        if (!args.CustomObject.TryGetValue(next)) return;
        StopTasks(this);
        Leave(next);
    });
    AddOpening(Window::PicturesMainWindow, Action::ShowInfo, Window::PicturesInfoWindow);
    AddClosing(Window::PicturesInfoWindow);
    AddAction(Window::RewardScreen, Action::CloseWindow, [this] { OnRewardClosed(); });
}

PictureMainWindowView* PaintPictureScenario::Window() const {
    IWindowController* window = WindowControllers().GetController(WindowType::PicturesMainWindow);
    return window && window->WindowObject() ? window->WindowObject()->Find<PictureMainWindowView>() : nullptr;
}

void PaintPictureScenario::ShowUI(bool isShown) const {
    if (PictureMainWindowView* window = Window()) window->ShowButtons(isShown);
}

// ---- A visit

void PaintPictureScenario::Execute(const CustomObject& payload) {
    UpdateState(WindowScenarioState::InProgress);
    StartTask(this, Visit(payload));
}

Task<> PaintPictureScenario::Visit(CustomObject payload) {
    co_await _services.Room.Entered();
    if (!_services.Room.Event()) co_return Leave(SceneType::Meta); // there is no painter
    bool knowsRoom = _services.Lessons.IsTutorialComplete(TutorialNameType::PicturesGameEventScene);
    if (!knowsRoom) { // he sees it as it is now
        _services.Room.SavePictureProgress();
        _services.Room.EnterRoom();
    }
    OnAddWindow(WindowType::PicturesMainWindow, payload);
    co_await Until([this] { return Window() != nullptr; });
    if (knowsRoom)
        co_await ShowWhatHasChanged();
    else
        co_await TeachRoom();
}

Task<> PaintPictureScenario::ShowWhatHasChanged() {
    switch (_services.Room.Event()->As<PictureGameEventProgressModel>().UpdateType) {
    case PictureUpdateType::ChangePictureProgress: co_await ShowNewState(); break;
    case PictureUpdateType::ResetPictureProgress: co_await ShowLoss(); break;
    case PictureUpdateType::ChangePicture:
    case PictureUpdateType::EventDone: co_await GivePicture(); break;
    case PictureUpdateType::None: _services.Room.ActivateCurrentPicture(); break;
    }
    _services.Room.SavePictureProgress();
    GameEventState state = _services.Room.Event()->Model().State;
    if (state == GameEventState::WaitComplete || state == GameEventState::Completed)
        Leave(SceneType::Meta);
    else
        _services.Viewer.StartWatching();
}

/// Whoever is in a hurry plays on meanwhile.
Task<> PaintPictureScenario::ShowNewState() {
    co_await _services.Room.PlayUpdatePictureState();
    co_await Window()->UpdatePictureProgress();
}

/// The player owns the gift since he has won the level; here he only sees it.
Task<> PaintPictureScenario::GivePicture() {
    _input.Block();
    co_await _services.Room.PlayUpdatePictureState();
    ShowUI(false);
    co_await _services.Room.MovePictureToCenter();
    Window()->ShowLabels(true);
    co_await WaitForTap();
    _input.Block();
    Window()->ShowLabels(false);
    co_await _services.Room.MovePictureToWall();
    ShowUI(true);
    co_await Window()->UpdatePictureProgress();
    co_await ShowReward();
    _services.Analytics.SendGiftReceived(*_services.Room.Event());
    _input.Unblock();
}

Task<> PaintPictureScenario::ShowReward() {
    const GameEventProgress& event = *_services.Room.Event();
    std::vector<ShopProduct> rewards = event.GetCurrentSavedRewards();
    if (rewards.empty()) {
        Logger::LogWarning("Picture Rewards count == 0");
        co_return;
    }
    int picture = event.GetCompletedStagesCount() - 1;
    UiRect* gift = Window()->GetGift(picture);
    if (!gift) {
        Logger::LogWarning(Format("Picture Gift Transform is null for stageIndex {0}", event.CurrentStageIndex()));
        co_return;
    }
    co_await ProgressBarGiftShakeAnimation(*gift).Run();
    _services.Room.HideRoom();
    _input.Unblock();
    _rewardClosed = Moment();
    OnAddWindow(WindowType::RewardScreen, CustomObject(Window()->GetRewardWindowModel(picture, rewards)));
    gift->Object().SetActive(false);
    co_await _rewardClosed;
}

void PaintPictureScenario::OnRewardClosed() {
    auto* reward = dynamic_cast<RewardWindowController*>(CurrentWindowController());
    if (!reward) return;
    _input.Block();
    reward->Close([this] {
        _services.Room.ShowRoom();
        _rewardClosed.Happen();
    });
}

Task<> PaintPictureScenario::ShowLoss() {
    constexpr auto Lesson = TutorialNameType::PicturesGameEventResetProgress;
    if (!_services.Lessons.IsTutorialComplete(Lesson)) {
        co_await Teach(Lesson, nullptr);
        _services.Lessons.SaveTutorial(Lesson);
    }
    co_await Window()->DropPictureProgress();
    co_await _services.Room.View().TakeNewCanvas();
}

// ---- Lessons

Task<> PaintPictureScenario::TeachRoom() {
    PictureRoomView& room = _services.Room.View();
    room.SetGlow(true);
    co_await Teach(TutorialNameType::PicturesGameEventScene, &room.Canvas());
    room.SetGlow(false);
    _services.Lessons.SaveTutorial(TutorialNameType::PicturesGameEventScene);
    _services.Lessons.SaveTutorial(TutorialNameType::PicturesGameEventMeta);
}

Task<> PaintPictureScenario::Teach(TutorialNameType lesson, SceneObject* shown) {
    Moment read;
    TutorialDataModel screen(lesson);
    screen.Say({.Type = lesson, .Index = 1, .Position = Vector2{-510, -128}})
        .Point(shown, {.Size = 760, .HideRing = true});
    screen.NextAction = [read]() mutable { read.Happen(); };
    OnAddWindow(WindowType::TutorialWindow, CustomObject(std::move(screen)));
    co_await read;
    if (IWindowController* window = WindowControllers().GetController(WindowType::TutorialWindow)) window->Close();
}

Task<> PaintPictureScenario::WaitForTap() {
    Moment tapped;
    _input.WaitWhenUserClick([tapped]() mutable { tapped.Happen(); });
    co_await tapped;
}

// ---- The way out

void PaintPictureScenario::Leave(SceneType next) {
    _services.Room.SavePictureProgress();
    _services.Viewer.StopWatch();
    _services.Scenes.LoadScene(next, KitchenNameType::None);
}
