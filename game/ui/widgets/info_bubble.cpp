#include "game/ui/widgets/info_bubble.h"

#include "engine/device/screen.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "game/frame/sound/sound_provider.h"
#include "game/texts/localization_provider.h"

COMPONENT(InfoBubbleView)
COMPONENT(InwardBubble)

Tween BubblePop::Run(const Living* owner, SceneObject& bubble, float from, float to, float seconds) {
    bubble.SetLocalScale(from);
    return TweenNumber(owner, from, to, seconds,
                       [object = Ref<SceneObject>(&bubble)](float scale) {
                           if (object) object->SetLocalScale(scale);
                       })
        .Easing(Ease::OutElastic, 0.1f, 0.11f);
}

void InwardBubble::OnLateFrame() {
    float side = Object().Parent()->Position().X > Screen::Size().X / 2 ? -1.0f : 1.0f;
    if (Object().LocalScale().X == side) return;
    Object().SetLocalScale(Vector2{side, 1});
    _text->SetLocalScale(Vector2{side, 1});
    UiRect& frame = UiRect::Of(Object());
    frame.SetAnchoredPosition({-frame.AnchoredPosition().X, frame.AnchoredPosition().Y});
}

void InfoBubbleView::Init(ISoundProvider& soundProvider, ILocalizationProvider& localizationProvider) {
    _soundProvider = &soundProvider;
    _localizationProvider = &localizationProvider;
    Touch::Down().SubscribeKeyed(this, &InfoBubbleView::OnFingerDown);
    HideBubble();
}

void InfoBubbleView::ShowBubble(SceneObject* source, const std::string& text, bool textIsLocalized) {
    if (!source || text.empty()) return;
    _soundProvider->PlaySound(SoundGroup::InfBubbleShow);
    _infoBubble->SetActive(true);
    _sequence.Kill();
    _sequence = BubblePop::Run(this, *_infoBubble, 0.7f, 1, _showDuration);
    _infoBubbleText->SetText(textIsLocalized ? text : _localizationProvider->GetTranslation(text, true));
    _infoBubble->SetPosition(source->Position().XY());
    _handle.Cancel();
    _handle = After(this, _autohideTime, [this] { HideBubble(); });
}

void InfoBubbleView::HideBubble() {
    _sequence.Kill();
    _infoBubble->SetActive(false);
    _handle.Cancel();
}
