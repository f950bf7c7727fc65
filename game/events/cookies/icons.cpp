#include "game/events/cookies/icons.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/events/cookies/strategy.h"
#include "game/frame/sound/sound_provider.h"

COMPONENT(CookieJarPicture)
COMPONENT(CookiesIconChangeEffect)
COMPONENT(CookiesEventSelectLevelIcon)

SceneObject& CookieJarPicture::Show(int completedStages) {
    size_t shown = std::clamp(completedStages, 0, static_cast<int>(_fills.size()) - 1);
    for (size_t i = 0; i < _fills.size(); i++) _fills[i]->SetActive(i == shown);
    return *_fills[shown];
}

void CookieJarIconProvider::ShowProgress(GameEventMapIcon& icon, const GameEventProgress& progress) {
    if (auto* jar = icon.Object().FindBelow<CookieJarPicture>(true)) jar->Show(progress.GetCompletedStagesCount());
}

// ---- Beside the card

void CookiesEventSelectLevelIcon::ShowProgress(BaseGameEventExecutionStrategy& event) {
    auto& strategy = dynamic_cast<CookieJarExecutionStrategy&>(event);
    CookieJarGameEventProgressModel& record = strategy.Progress();
    int completed = event.EventProgress().GetCompletedStagesCount(), stages = event.EventProgress().StageCount();
    if (!record.ShowChangeAnimation) {
        _jar->Show(completed);
        return SetProgressBar(completed, stages);
    }
    SetProgressBar(record.PrevCompletedStages, stages);
    SceneObject& second = _jar->Show(completed);
    SceneObject& first = _jar->Show(record.PrevCompletedStages);
    auto onChange = [this, completed, stages] { SetProgressBar(completed, stages); };
    Object().Find<CookiesIconChangeEffect>()->DoEffect(first, second, Sounds(), onChange);
    record.ShowChangeAnimation = false; // seen once
    strategy.SaveProgress();
}

/// At its highest point the pictures change places.
void CookiesIconChangeEffect::DoEffect(SceneObject& first, SceneObject& second, ISoundProvider& sounds,
                                       std::function<void()> onChangeIcon) {
    constexpr float JumpHeight = 50;
    _running.Kill();
    _particles->SetActive(false);
    auto top = std::ranges::max_element(_yPositionCurve, {}, &CurveKey::To);
    float change = top == _yPositionCurve.end() ? 0 : top->At;
    auto show = [this, change, from = Ref<SceneObject>(&first), to = Ref<SceneObject>(&second)](float share) {
        float height = ValueAt(_yPositionCurve, share);
        const SceneObject* seen = (share < change ? from : to).Get(); // both may be the last one
        for (const auto& picture : {from, to}) {
            if (!picture) continue;
            picture->SetActive(picture.Get() == seen);
            picture->SetLocalPosition(Vector2{0, height * JumpHeight});
            picture->SetLocalScale({ValueAt(_xScaleCurve, share), ValueAt(_yScaleCurve, share)});
        }
        _glow->SetColor({1, 1, 1, height});
    };
    _running = Sequence(this)
                   .Wait(_delay)
                   .Append([this, &sounds] {
                       sounds.PlaySound(SoundGroup::KitUpgrade);
                       _glow->Object().SetActive(true);
                   })
                   .Append(TweenNumber(this, 0, 1, _duration, show).Easing(Ease::Linear))
                   .Insert(_delay + change * _duration,
                           [this, onChangeIcon = std::move(onChangeIcon)] {
                               _particles->SetActive(true);
                               onChangeIcon();
                           })
                   .Then([this] { _glow->Object().SetActive(false); });
}
