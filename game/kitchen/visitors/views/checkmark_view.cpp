#include "game/kitchen/visitors/views/checkmark_view.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(CheckmarkView)

namespace {
constexpr int FirstComboMark = 3;
}

void CheckmarkView::Show(int comboLevel, SceneObject& place) {
    Object().SetActive(true);
    Object().SetParent(place.Parent());
    Object().SetPosition(place.Position().XY());
    Object().SetLocalScale(1);
    _mark->Play(0, "check_paint")->Completed.Subscribe(this, [this](SkeletonEntry&) { OnPainted(); });
    auto number = static_cast<size_t>(std::max(comboLevel - FirstComboMark, 0));
    if (comboLevel >= FirstComboMark && number < _comboMarks.size()) ShowComboMark(*_comboMarks[number]);
}

void CheckmarkView::ShowComboMark(Sprite& comboMark) {
    constexpr float Size = 2, Rise = 0.5f;
    SceneObject& object = comboMark.Object();
    object.SetActive(true);
    object.SetLocalScale(0);
    _comboMovement = Sequence(this)
                         .Append(ScaleTo(object, Size, 0.3f))
                         .Append(PunchScale(object, {0.1f, 0.1f}, 0.2f, 3))
                         .Append(MoveLocalTo(object, {0, Rise}, 0.5f))
                         .Append(FadeTo(comboMark, 0, 0.3f));
}

void CheckmarkView::OnPainted() {
    _mark->Play(0, "check_stay", true);
    Object().SetActive(false);
    if (SceneObject* place = Object().Parent()) place->SetActive(false);
}

void CheckmarkView::Resume() {
    _mark->SetSpeed(1);
    _comboMovement.Play();
}

void CheckmarkView::Pause() {
    _mark->SetSpeed(0);
    _comboMovement.Pause();
}

void CheckmarkView::BackToPool() {
    Object().SetParent(nullptr);
    Object().SetLocalScale(1);
    _mark->Play(0, "check_none");
    _comboMovement.Kill();
    for (const auto& comboMark : _comboMarks) {
        comboMark->SetAlpha(1);
        comboMark->Object().SetLocalPosition(Vector2());
        comboMark->Object().SetActive(false);
    }
    _returnToPool(*this);
}

CheckmarkView* CheckMarkPool::GetObject(const std::string&) {
    if (CheckmarkView* idle = _idle.Take([](const CheckmarkView&) { return true; })) {
        idle->Object().SetActive(true);
        return idle;
    }
    auto* mark = _prefabFactory.Create<CheckmarkView>(PrefabType::OrderViewCheckMark);
    if (!mark) return nullptr;
    mark->ReturnToPool().Subscribe(this, &CheckMarkPool::OnReturn);
    _pauseableClients.AddClient(mark);
    return mark;
}

void CheckMarkPool::OnReturn(CheckmarkView& mark) {
    mark.Object().SetActive(false);
    _idle.Add(mark);
}
