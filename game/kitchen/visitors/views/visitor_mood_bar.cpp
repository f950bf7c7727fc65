#include "game/kitchen/visitors/views/visitor_mood_bar.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "game/level/goal_bar.h"

#include <algorithm>

COMPONENT(VisitorMoodViewRender)
DESCRIBED(VisitorMoodColor)

void VisitorMoodViewRender::Initialize(ILevelConditionProgressViewProxy& progressView, bool showLikeMark) {
    _progressView = &progressView;
    _showLikeMark = showLikeMark;
    _fullHeight = _bar->Size().Y;
    if (_likeMark) _likeMark->SetActive(showLikeMark);
}

void VisitorMoodViewRender::Lengthen(float by) {
    _fullHeight += by;
    SetValue(1);
}

/// The last bit stays round.
void VisitorMoodViewRender::SetValue(float moodValue) {
    float width = _bar->Size().X;
    _bar->SetSize({width, moodValue > 0 ? std::max(_fullHeight * moodValue, width) : 0});
}

void VisitorMoodViewRender::SetMood(VisitorMood mood, bool isFreezing) {
    if (_likeIsFly) return;
    if (_likeMark && _showLikeMark) ShowLikeMark(mood);
    auto own = std::find_if(_moodColors.begin(), _moodColors.end(), [&](const auto& one) { return one.Mood == mood; });
    if (isFreezing)
        _bar->SetColor(_frezzerMoodColor);
    else if (own != _moodColors.end())
        _bar->SetColor(own->Color);
}

void VisitorMoodViewRender::ShowLikeMark(VisitorMood mood) {
    KillTweensOf(_likeMark.Get());
    _likeMark->SetLocalScale(1);
    if (mood == VisitorMood::Happy) {
        Sequence(this).Append(PunchScale(_likeMark, {1.5f, 1.5f}, 0.5f, 2, 0).Easing(Ease::Linear)).Then([this] {
            LetLikeFly();
        });
        return;
    }
    _likeMark->SetActive(mood == VisitorMood::Likely);
    if (mood == VisitorMood::Likely) PunchScale(_likeMark, {0.2f, 0.2f}, 0.5f, 4);
}

void VisitorMoodViewRender::LetLikeFly() {
    _likeMark->SetActive(false);
    _likeIsFly = true;
    if (Camera* camera = Scene().MainCamera())
        _progressView->AnimateGoalIcon(camera->ToScreen(_likeMark->Position().XY()));
}
