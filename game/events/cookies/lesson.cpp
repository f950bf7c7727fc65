// The first gift of the cookie jar: where it comes from, and how to get more of them.
#include "game/lessons/lesson.h"
#include "game/events/cookies/reward_window.h"
#include "game/ui/windows/window_controller_factory.h"

namespace {

class CookiesGameEventTutorial final : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
    };
    explicit CookiesGameEventTutorial(const Services& services)
        : Lesson(TutorialNameType::CookiesGameEvent, services.Lesson) {}

protected:
    /// When it ends, the window of the gift goes on by itself.
    Task<> Teach() override {
        IWindowController* window = WindowControllers().GetController(WindowType::GetCookieJarRewardWindow);
        if (!window || !window->WindowObject()) co_return;
        Ref<CookieJarRewardWindowView> gift = window->WindowObject()->Find<CookieJarRewardWindowView>();
        co_await Show(Screen().Say({.Type = Name(), .Index = 1, .Position = Vector2{-380, -255}}).Bright());
        if (!gift) co_return;
        OnlyWatch();
        gift->Open();
        co_await Until([&] { return !gift || gift->IsLessonShown(); });
        co_await Show(Screen().Say({.Type = Name(), .Index = 2, .Position = Vector2{-380, -205}}).Bright());
        Progress().SaveTutorial(Name());
    }
};
WINDOW_SCENARIO(CookiesGameEventTutorial, CookiesGameEventTutorial)

} // namespace
