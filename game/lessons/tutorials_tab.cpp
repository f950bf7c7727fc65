#include "game/cheats/cheat_tab.h"
#include "game/frame/log/logger.h"
#include "game/tutorials/tutorials_progress.h"

namespace {

struct TutorialsTabServices {
    ITutorialsProgressProvider& Progress;
};

/// Forgets lessons that the player has had, so that they come again.
class TutorialsTab final : public CheatTabOf<TutorialsTabServices> {
    void Build(CheatForm& form) override { _rows = &form.AddList(); }
    void OnShown() override {
        _rows->Clear();
        for (TutorialNameType lesson : ValuesOf<TutorialNameType>()) {
            if (!Services().Progress.IsTutorialComplete(lesson)) continue;
            CheatForm& row = _rows->AddLine();
            row.AddText(NameOf(lesson));
            row.AddButton("Forget").Clicked.Subscribe(this, [this, lesson] { Forget(lesson); });
        }
    }
    void Forget(TutorialNameType lesson) {
        if (Services().Progress.DeleteTutorial(lesson) >= 1)
            Log::Line(Format("Tutorial progress was deleted: {0}", NameOf(lesson)));
        OnShown();
    }

    Ref<CheatForm> _rows;
};
CHEAT_TAB(Tutorials, TutorialsTab, SceneType::Core, SceneType::Meta, SceneType::EventPicture,
          SceneType::AlternativeLevels)

} // namespace
