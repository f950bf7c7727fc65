#include "tools/playing/lesson_screens.h"

#include "engine/application/scenes.h"
#include "engine/inject/container.h"
#include "engine/ui/canvas.h"
#include "game/lessons/lesson_window.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_controller_factory.h"

TutorialWindowView* OpenLessonScreen() {
    auto* windows = Scenes::Services() ? Scenes::Services()->Find<IWindowControllerProvider>() : nullptr;
    IWindowController* window = windows ? windows->GetController(WindowType::TutorialWindow) : nullptr;
    return window && window->WindowObject() ? window->WindowObject()->Find<TutorialWindowView>() : nullptr;
}

LessonTap TapThatIsAskedFor(const TutorialWindowView& screen) {
    const HighlightedObjectDataModel* wanted = screen.Wanted();
    Vector2 place = wanted ? screen.PlaceOf(*wanted).Centre() : Vector2();
    return {Canvas::ToScreen(screen.Object()) * place, wanted && wanted->DoubleClick};
}
