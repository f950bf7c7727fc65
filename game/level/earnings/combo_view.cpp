#include "game/level/earnings/combo_view.h"

#include "engine/scene/component_class.h"
#include "engine/ui/ui_motion.h"
#include "game/level/boosters/views/snow_animation.h"

#include <algorithm>

COMPONENT(ComboViewSkin)
COMPONENT(ComboView)

void ComboViewSkin::Show(bool isShown) {
    Object().SetActive(isShown);
    if (_snow) _snow->SetSnow(isShown);
}

void ComboView::SetComboLevel(int level, int money) {
    _level = level;
    _money = money;
    ShowMoney();
    AnimateFields(level);
    if (level > 1) return;
    SceneObject& countdown = CurrentSkin().Countdown().Object();
    KillTweensOf(&countdown);
    countdown.SetLocalScale(1);
    PunchScale(countdown, {0.1f, 0.1f}, 0.3f);
}

void ComboView::ShowMoney() {
    Label& text = CurrentSkin().Money();
    KillTweensOf(&text.Object());
    if (_money > 0) {
        text.SetText("+" + std::to_string(_money));
        text.Object().SetActive(true);
        text.Object().SetLocalScale(0);
        ScaleTo(text, 1, _fillTime);
    } else {
        Sequence(&text.Object()).Append(ScaleTo(text, 0, _fillTime)).Then([&text] { text.Object().SetActive(false); });
    }
}

void ComboView::AnimateFields(int level) {
    const std::vector<Ref<Image>>& fields = CurrentSkin().Fields();
    if (level == 0) {
        if (_filledFields == 0) return;
        Tween sequence = Sequence(this);
        for (int field = _filledFields; field-- > 0;)
            sequence.Append(FillTo(fields[static_cast<size_t>(field)], 0, _unfillTime));
        _filledFields = 0;
        return Enqueue(sequence);
    }
    auto number = static_cast<size_t>(level) - 1;
    if (number >= fields.size()) return;
    static constexpr Color Flash{1, 0.5f, 0.5f};
    const Ref<Image>& field = fields[number];
    _filledFields = level;
    Enqueue(Sequence(this)
                .Append(FillTo(field, 1, _fillTime))
                .Append([field] { field->SetColor(Flash); })
                .Append(ColorTo(field, Color(), _fillTime / 2)));
}

void ComboView::Enqueue(const Tween& fields) {
    fields.Then([this] {
        _queue.pop_front();
        if (!_queue.empty()) _queue.front().Play();
    });
    _queue.push_back(fields);
    if (_queue.size() > 1) fields.Pause();
}

void ComboView::SetFreezing(bool isFreezing) {
    if (_isFrozen == isFreezing) return;
    for (const Tween& fields : _queue) fields.Kill();
    _queue.clear();
    CurrentSkin().Show(false);
    _isFrozen = isFreezing;
    CurrentSkin().Show(true);

    _filledFields = std::min(_level, static_cast<int>(CurrentSkin().Fields().size()));
    int number = 0;
    for (const auto& field : CurrentSkin().Fields()) {
        field->SetColor(Color());
        field->SetFill(number++ < _filledFields ? 1.0f : 0.0f);
    }
    ShowMoney();
}
