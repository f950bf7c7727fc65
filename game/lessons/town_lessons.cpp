// What the player learns in the town: the quest book with his first quest, the button that leads to the next level, and
// the map.
#include "engine/ui/button.h"
#include "game/analytics/first_session_analytics.h"
#include "game/frame/time/application_pause.h"
#include "game/lessons/lesson.h"
#include "game/quests/story_in_town.h"
#include "game/tutorials/tutorial_facade.h"
#include "game/ui/story/quest_book_window.h"
#include "game/ui/town_windows/town_window.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/ui_manager_proxy.h"
#include "game/ui/windows/window_controller_factory.h"

using Name = TutorialNameType;

namespace {

const HighlightedObjectDataModel LikeAStarCounter{.Offset = {70, 0}, .Scale = Vector2{2.8f, 1.35f}};
const HighlightedObjectDataModel LikeABook{.MittenOffset = {50, 0}};
const HighlightedObjectDataModel LikeAQuest{.MittenOffset = {80, 0}};

// ---- The way to the first quest

/// Tells how a new player fares in one step of it.
class FirstQuestStep final : public Living {
public:
    struct Services {
        IFirstSessionAnalyticsEventObserver& Analytics;
        IAppPauseEventProvider& Pauses;
    };
    FirstQuestStep(AnalyticsEventType step, const Services& services) : _step(step), _analytics(services.Analytics) {
        services.Pauses.OnAppPaused().Subscribe(this, &FirstQuestStep::OnMinimize);
        Tell({{AnalyticsEventType::FirstSession_Show, true}});
    }
    void OnMissClick() {
        _missClick = true;
        Tell({{AnalyticsEventType::FirstSession_WrongTap, true}});
    }
    void Complete() {
        OrderedMap<AnalyticsEventType, bool> flags;
        if (!_minimize) flags[AnalyticsEventType::Minimize] = false;
        if (!_missClick) flags[AnalyticsEventType::FirstSession_WrongTap] = false;
        if (!flags.IsEmpty()) Tell(flags);
    }

private:
    void OnMinimize() {
        _minimize = true;
        Tell({{AnalyticsEventType::Minimize, true}});
    }
    void Tell(const OrderedMap<AnalyticsEventType, bool>& flags) { _analytics.OnEvent(_step, flags); }

    AnalyticsEventType _step;
    IFirstSessionAnalyticsEventObserver& _analytics;
    bool _minimize = false, _missClick = false;
};

/// There is a quest book.
class QuestPt1TutorialWindowScenario final : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
        FirstQuestStep::Services Steps;
        TownTargets& Town;
        IFirstQuestStateProvider& FirstQuest;
        ITutorialFacade& Tutorials;
    };
    explicit QuestPt1TutorialWindowScenario(const Services& services)
        : Lesson(Name::QuestBook1, services.Lesson), _services(services) {}

protected:
    Task<> Teach() override {
        if (_services.FirstQuest.IsCompleted()) {
            Progress().SaveTutorialToCache(Name::QuestBook1);
            Progress().SaveTutorialToCache(Name::QuestBook2);
            co_await NextFrame(); // the next lesson can only begin when this one has been seen to begin
            Finish();
            _services.Tutorials.OnTutorialEvent(TutorialStartEventType::QuestCompleted, {});
            co_return;
        }
        OnlyWatch();
        co_await Delay(0.5f);

        FirstQuestStep step(AnalyticsEventType::FirstSession_TutorialFirstQuest1, _services.Steps);
        TutorialDataModel screen = Screen().Say({.Type = Name::QuestBook, .Index = 1});
        screen.TapOn(&_services.Town.QuestBookButton->Object(), LikeABook);
        screen.MissClickAction = [&step] { step.OnMissClick(); };
        co_await Show(screen);
        step.Complete();
        Progress().SaveTutorialToCache(Name::QuestBook1);
        Finish();
        _services.Town.QuestBookButton->Clicked();
    }

private:
    Services _services;
};

class QuestBookLesson : public Lesson {
protected:
    using Lesson::Lesson;
    /// The book has opened, and come to rest. False when it shows no quest, or makes room for something else.
    Task<bool> WaitForQuest(const QuestBookTargets& book) {
        OnlyWatch();
        auto isOpen = [this] { return WindowControllers().GetController(WindowType::MetagameQuestBook) != nullptr; };
        co_await Until([&] { return book.IsAtRest || !isOpen(); });
        co_return isOpen() && book.QuestButton;
    }
};

/// In the book: quests cost stars. It counts as learned with the lesson that follows the quest.
class QuestPt2TutorialWindowScenario final : public QuestBookLesson {
public:
    struct Services {
        LessonServices Lesson;
        FirstQuestStep::Services Steps;
        QuestBookTargets& Book;
    };
    explicit QuestPt2TutorialWindowScenario(const Services& services)
        : QuestBookLesson(Name::QuestBook2, services.Lesson), _services(services) {}

protected:
    Task<> Teach() override {
        if (!co_await WaitForQuest(_services.Book)) co_return;

        FirstQuestStep step(AnalyticsEventType::FirstSession_TutorialFirstQuest2, _services.Steps);
        TutorialDataModel screen = Screen().Say(2, DirectionType::UpperCenter);
        screen.TapOn(&_services.Book.QuestButton->Object(), LikeAQuest);
        screen.MissClickAction = [&step] { step.OnMissClick(); };
        co_await Show(screen);
        step.Complete();
        Finish();
        _services.Book.QuestButton->Clicked();
    }

private:
    Services _services;
};

/// After the first quest: levels bring the stars for the next ones.
class PlayButtonTutorialWindowScenario final : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
        FirstQuestStep::Services Steps;
        TownTargets& Town;
        ITopPanelController& TopPanel;
    };
    explicit PlayButtonTutorialWindowScenario(const Services& services)
        : Lesson(Name::PlayButton, services.Lesson), _services(services) {}

protected:
    Task<> Teach() override {
        co_await WithoutTouches(0.5f);

        FirstQuestStep step(AnalyticsEventType::FirstSession_TutorialFirstQuest4, _services.Steps);
        TutorialDataModel screen = Screen().Say(1).OrElsewhere();
        screen.TapOn(&_services.Town.StartButton->Object(), {.MittenOffset = {-130, 45}, .FlipMitten = true});
        screen.Point(&_services.TopPanel.QuestStarTransform().Object(),
                     {.Offset = {55, 9}, .Scale = Vector2{2.8f, 1.35f}});
        bool wantsToPlay = co_await Show(screen);
        step.Complete();
        if (!wantsToPlay) step.OnMissClick();
        Progress().SaveTutorialToCache(Name::PlayButton);
        Progress().SaveTutorialToCache(Name::QuestBook2);
        Progress().SaveCachedTutorials();
        Finish();
        if (wantsToPlay) _services.Town.StartButton->Clicked();
    }

private:
    Services _services;
};

// ---- Reminders (game/lessons/quest_reminder.h). They are never learned for good.

/// The stars are enough for the rest of the chapter.
class QuestRemindTutorialWindowScenario final : public QuestBookLesson {
public:
    struct Services {
        LessonServices Lesson;
        TownTargets& Town;
        QuestBookTargets& Book;
        ITopPanelController& TopPanel;
    };
    explicit QuestRemindTutorialWindowScenario(const Services& services)
        : QuestBookLesson(Name::QuestBookReminder, services.Lesson), _services(services) {}

protected:
    void InitializeActions() override {
        AddBookAction(WindowActionType::GetReward, WindowType::RewardScreen);
        AddBookAction(WindowActionType::QuestBookResourcesNotLoaded, WindowType::DownloadBundleWindow);
    }

    Task<> Teach() override {
        co_await WithoutTouches(0.5f);
        TutorialDataModel stars =
            Screen().Say(1).Point(&_services.TopPanel.QuestStarTransform().Object(), LikeAStarCounter);
        co_await Show(stars);
        TutorialDataModel button = Screen().Say(2).TapOn(&_services.Town.QuestBookButton->Object(), LikeABook);
        co_await Show(button);

        OnAddWindow(WindowType::MetagameQuestBook);
        if (!co_await WaitForQuest(_services.Book)) co_return;
        TutorialDataModel chest = Screen().Say(3, DirectionType::Left).Point(&_services.Book.Chest->Object());
        co_await Show(chest);
        TutorialDataModel quest = Screen().Say(4, DirectionType::UpperCenter);
        quest.TapOn(&_services.Book.QuestButton->Object(), LikeAQuest);
        co_await Show(quest);
        Finish();
        _services.Book.QuestButton->Clicked();
    }

private:
    /// It makes room for something else, and the lesson with it.
    void AddBookAction(WindowActionType action, WindowType next) {
        AddAction(WindowType::MetagameQuestBook, action, [this, next](const WindowActionArgs& args) {
            CloseScreen();
            CloseCurrentWindow();
            OnAddWindow(next, args.CustomObject);
        });
    }

    Services _services;
};

/// After the next quest.
class QuestRemindTutorialWindowScenarioPt2 final : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
        ITopPanelController& TopPanel;
        IUIManagerProxy& Windows;
    };
    explicit QuestRemindTutorialWindowScenarioPt2(const Services& services)
        : Lesson(Name::QuestBookReminder, services.Lesson), _services(services) {}

protected:
    Task<> Teach() override {
        co_await WithoutTouches(1);
        TutorialDataModel stars =
            Screen().Say(5).Point(&_services.TopPanel.QuestStarTransform().Object(), LikeAStarCounter);
        co_await Show(stars);
        Finish();
        _services.Windows.CheckWindowQueue();
    }

private:
    Services _services;
};

// ---- The map

class GlobalMapButtonTutorial final : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
        TownTargets& Town;
    };
    explicit GlobalMapButtonTutorial(const Services& services)
        : Lesson(Name::GlobalMapButton, services.Lesson), _services(services) {}

protected:
    Task<> Teach() override {
        co_await WithoutTouches(0.5f);
        SceneObject& button = _services.Town.MapButton->Object();
        if (button.IsActiveInTree()) {
            TutorialDataModel screen = Screen().Say(1);
            screen.TapOn(&button, {.MittenOffset = {-50, 0}, .FlipMitten = true});
            co_await Show(screen);
        }
        Progress().SaveTutorial(Name());
        Finish();
        auto* town = dynamic_cast<MetagameMainWindowController*>(
            WindowControllers().GetController(WindowType::MetagameMainWindow));
        if (town && button.IsActiveInTree()) town->OpenGlobalMap(true);
    }

private:
    Services _services;
};

} // namespace

WINDOW_SCENARIO(QuestBookTutorial, QuestPt1TutorialWindowScenario)
WINDOW_SCENARIO(QuestBookTutorial2, QuestPt2TutorialWindowScenario)
WINDOW_SCENARIO(PlayButtonTutorial, PlayButtonTutorialWindowScenario)
WINDOW_SCENARIO(TutorialRemindQuestBook1, QuestRemindTutorialWindowScenario)
WINDOW_SCENARIO(TutorialRemindQuestBook2, QuestRemindTutorialWindowScenarioPt2)
WINDOW_SCENARIO(GlobalMapButtonTutorial, GlobalMapButtonTutorial)
