#include "game/level/boosters/views/booster_info_bubble.h"

#include "engine/base/text.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "game/frame/sound/sound_provider.h"
#include "game/texts/localization_provider.h"
#include "game/ui/widgets/info_bubble.h"

COMPONENT(BoosterProgressInfoBubble)

void BoosterProgressInfoBubble::ShowUnblockInfoBubble(ILocalizationProvider& localizationProvider,
                                                      ISoundProvider& soundProvider, int unlockLevelId) {
    Show(soundProvider, localizationProvider.GetTranslationAndReplaceX("wnd.startLevel.openInLevel",
                                                                       std::to_string(unlockLevelId + 1)));
}

void BoosterProgressInfoBubble::ShowInfoBubble(ILocalizationProvider& localizationProvider,
                                               ISoundProvider& soundProvider, KitchenBoosterType boosterType) {
    std::string key = Format("Booster/booster.{0}.description", static_cast<int>(boosterType));
    Show(soundProvider, localizationProvider.GetTranslation(key, true));
}

void BoosterProgressInfoBubble::Show(ISoundProvider& soundProvider, std::string text) {
    soundProvider.PlaySound(SoundGroup::InfBubbleShow);
    _text->SetText(std::move(text));
    Touch::Down().SubscribeKeyed(this, &BoosterProgressInfoBubble::OnFingerDown);
    _isShown = true;
    _canHide = false;
    _bubble->SetActive(true);
    _scaling.Kill();
    _scaling = BubblePop::Run(this, *_bubble, 0.7f, 1, _showDuration);
    _hideable.Cancel();
    _autohide.Cancel();
    _hideable = After(this, 0, [this] { _canHide = true; });
    _autohide = After(this, _autohideTime, [this] { Hide(); });
}

void BoosterProgressInfoBubble::Hide() {
    if (!std::exchange(_isShown, false)) return;
    Touch::Down().Unsubscribe(this, &BoosterProgressInfoBubble::OnFingerDown);
    _hideable.Cancel();
    _autohide.Cancel();
    _scaling.Kill();
    _scaling = BubblePop::Run(this, *_bubble, 0.7f, 0, _showDuration).Then([this] {
        _bubble->SetActive(false);
        _canHide = false;
    });
}
