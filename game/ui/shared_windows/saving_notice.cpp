#include "game/ui/shared_windows/saving_notice.h"

#include "engine/data/database.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_motion.h"

COMPONENT(SavingNotice)

void SavingNotice::Show(bool isSaved) {
    if (auto* old = Stage::Lasting().Find<SavingNotice>()) old->Object().Destroy();
    if (auto* notice = Templates::Make<SavingNotice>("windows/saving-notice", Stage::Lasting())) notice->Pass(isSaved);
}

void SavingNotice::Pass(bool isSaved) {
    constexpr float Time = 0.4f, SecondsToRead = 12, SecondsToRejoice = 4;
    _message->SetKey(isSaved ? "wnd.Saving.done" : "wnd.Saving.impossible");
    _worried->SetActive(!isSaved);
    _happy->SetActive(isSaved);
    float home = _panel->AnchoredPosition().Y, above = _panel->Size().Y;
    _panel->SetAnchoredPosition({_panel->AnchoredPosition().X, above});
    Sequence(this)
        .Append(MoveAnchoredYTo(_panel, home, Time).Easing(Ease::OutBack))
        .Wait(isSaved ? SecondsToRejoice : SecondsToRead)
        .Append(MoveAnchoredYTo(_panel, above, Time).Easing(Ease::InBack))
        .Then([this] { Object().Destroy(); });
}

Task<> UnsavedProgressWatch::Watch(UnsavedProgressWatch& watch) {
    constexpr float BetweenTries = 5;
    for (bool wasSaved = true;;) {
        co_await Delay(BetweenTries);
        bool isSaved = watch._connection.CatchUp();
        if (isSaved != wasSaved) SavingNotice::Show(isSaved);
        wasSaved = isSaved;
    }
}
