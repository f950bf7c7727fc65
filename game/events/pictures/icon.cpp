#include "game/events/pictures/icon.h"

#include "game/frame/scenes/load_scene.h"
#include "game/lessons/lesson.h"
#include "game/ui/windows/window_controller_factory.h"

void PicturesIconProvider::ShowProgress(GameEventMapIcon& icon, const GameEventProgress&) {
    _shown = &icon;
    _wasTaught = false;
}

void PicturesIconProvider::OnTap() { _scenes.LoadScene(SceneType::EventPicture, KitchenNameType::None); }

TutorialStartEventType PicturesIconProvider::DueLesson() {
    const auto* event = _events.GetGameEventStrategy(GameEventType::PaintPictures);
    bool isDue = event && event->State() == GameEventState::Working && ShownIcon() && !_wasTaught;
    if (!isDue) return TutorialStartEventType::None;
    _wasTaught = true;
    return TutorialStartEventType::PictureGameEventWindowClosed;
}

namespace {

/// It counts as learned when the player has been in the studio.
class PicturesGameEventMetaTutorial final : public Lesson {
public:
    struct Services {
        LessonServices Lesson;
        PicturesIconProvider& Icon;
    };
    explicit PicturesGameEventMetaTutorial(const Services& services)
        : Lesson(TutorialNameType::PicturesGameEventMeta, services.Lesson), _services(services) {}

protected:
    Task<> Teach() override {
        co_await WithoutTouches(0.5f);
        Ref<GameEventMapIcon> icon = _services.Icon.ShownIcon();
        if (!icon) co_return;
        TutorialDataModel screen = Screen().Say(1, DirectionType::UpperCenter).TapOn(&icon->Object(), {.Size = 200});
        co_await Show(screen);
        Finish();
        if (icon) icon->OnClick();
    }

private:
    Services _services;
};
WINDOW_SCENARIO(PicturesGameEventMetaTutorial, PicturesGameEventMetaTutorial)

} // namespace
