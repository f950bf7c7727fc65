#include "game/ui/widgets/map_icons.h"

#include "engine/base/text.h"
#include "engine/motion/property.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_motion.h"
#include "game/frame/scenes/scene_loader.h"
#include "game/ui/widgets/button_animation.h"

#include <algorithm>

COMPONENT(MapIcon)
COMPONENT(MapIconsLayoutContainer)
COMPONENT(MapIconScoringAnimation)
COMPONENT(MapIconShake)

// ---- An icon

void BaseMapIcon::OnFieldsRead() {
    if (!_button) _button = Object().Find<::Button>();
    if (!_sortingComponent) _sortingComponent = Object().Find<SortingComponentUI>();
    if (!_uiAnimationStrategy) _uiAnimationStrategy = Object().Find<ButtonUIAnimationStrategy>();
}

void BaseMapIcon::OnCreated() { _button->Clicked.Subscribe(this, &BaseMapIcon::OnClickInvoke); }

void BaseMapIcon::SetInteractable(bool isInteractable) { _button->SetInteractable(isInteractable); }

void BaseMapIcon::SetPreferScale(float scale) {
    constexpr float Pressed = 0.9f;
    Object().SetLocalScale(scale);
    if (!_uiAnimationStrategy) return;
    _uiAnimationStrategy->SetNormalScaleOnShow(scale);
    _uiAnimationStrategy->SetPressedScale(scale * Pressed);
}

void BaseMapIcon::RemoveIcon() {
    if (_container) _container->RemoveIcon(*this);
}

// ---- The columns

static constexpr float SlideTime = 0.4f;

void MapIconsLayoutContainer::ForEach(const std::function<void(BaseMapIcon&)>& call) const {
    for (const Column* column : {&_left, &_right})
        for (const auto& icon : column->Icons)
            if (icon) call(*icon);
}

void MapIconsLayoutContainer::AddIcon(BaseMapIcon& icon) {
    for (const auto* icons : {&_left.Icons, &_right.Icons, &_cashedIcons})
        if (std::ranges::count(*icons, &icon)) return;
    icon.SetContainer(*this);
    Place(icon);
    SortAll();
}

/// Where there is no room on its own side, it goes to the other one.
void MapIconsLayoutContainer::Place(BaseMapIcon& icon) {
    bool isLeft = icon.SortingComponent().PreferedSide() == Side::Left;
    for (Column* column : {isLeft ? &_left : &_right, isLeft ? &_right : &_left}) {
        std::erase_if(column->Icons, [](const auto& one) { return !one; });
        if (column->Icons.size() >= ColumnSize) continue;
        column->Icons.emplace_back(&icon);
        icon.Object().SetParent(&column->Layout->Object(), KeepPlace::Local);
        return;
    }
    icon.Object().SetActive(false);
    _cashedIcons.emplace_back(&icon);
}

void MapIconsLayoutContainer::SortAll() {
    Sort(_left);
    Sort(_right);
}

void MapIconsLayoutContainer::Sort(Column& column) {
    std::erase_if(column.Icons, [](const auto& icon) { return !icon; });
    std::ranges::stable_sort(column.Icons, [](const auto& a, const auto& b) { return a->IsBefore(*b); });
    size_t count = column.Icons.size();
    for (const auto& icon : column.Icons) {
        icon->Object().SetAsLastSibling();
        icon->SetPreferScale(count < 4 ? 1 : count == 4 ? 0.9f : 0.65f);
    }
}

void MapIconsLayoutContainer::RemoveIcon(BaseMapIcon& icon) {
    constexpr float Aside = 300;
    if (std::erase(_cashedIcons, &icon)) return icon.Object().Destroy();
    bool isLeft = std::erase(_left.Icons, &icon) > 0;
    if (!isLeft && !std::erase(_right.Icons, &icon)) return; // it is on its way out
    icon.SetInteractable(false);
    UiRect& place = icon.SortingComponent().RectTransform();
    Sequence(this)
        .Append(MoveAnchoredXTo(place, isLeft ? -Aside : Aside, SlideTime).Easing(Ease::InBack))
        .Then([this, gone = Ref<BaseMapIcon>(&icon)] { OnIconGone(gone); });
}

/// Somebody may have waited for its place.
void MapIconsLayoutContainer::OnIconGone(const Ref<BaseMapIcon>& icon) {
    if (icon) icon->Object().Destroy();
    std::erase_if(_cashedIcons, [](const auto& one) { return !one; });
    auto next = std::ranges::min_element(_cashedIcons, [](const auto& a, const auto& b) { return a->IsBefore(*b); });
    if (next != _cashedIcons.end()) {
        BaseMapIcon& waiting = **next;
        _cashedIcons.erase(next);
        waiting.Object().SetActive(true);
        Place(waiting);
    }
    SortAll();
}

void MapIconsLayoutContainer::SetInteractable(bool isInteractable) {
    ForEach([isInteractable](BaseMapIcon& icon) { icon.SetInteractable(isInteractable); });
}

Tween MapIconsLayoutContainer::Slide(float Column::* position, Ease ease) {
    _sequence.Kill();
    _sequence = Sequence(this);
    for (Column* column : {&_left, &_right})
        _sequence.Insert(
            0, MoveAnchoredXTo(&UiRect::Of(column->Layout->Object()), column->*position, SlideTime).Easing(ease));
    return _sequence;
}

void MapIconsLayoutContainer::Show() {
    ForEach([](BaseMapIcon& icon) { icon.Object().SetActive(true); });
    Slide(&Column::ShowPosition, Ease::OutBack).Then([this] { SetInteractable(true); });
}

void MapIconsLayoutContainer::Hide() {
    SetInteractable(false);
    Slide(&Column::HidePosition, Ease::InBack).Then([this] {
        ForEach([](BaseMapIcon& icon) { icon.Object().SetActive(false); });
    });
}

// ---- Motions

/// Just before it lands, the main icon feels it.
void MapIconScoringAnimation::MoveTo(float share) {
    constexpr float HitAt = 0.8f;
    constexpr Vector2 Hit{0.15f, -0.15f};
    _flyingIcon->SetAnchoredPosition(CubicPath(_flyingPath).PointAt(share).XY());
    if (_share <= HitAt && share > HitAt) PunchScale(&_mainIcon->Object(), Hit, 1, 5).Easing(Ease::Linear);
    _share = share;
}

void MapIconScoringAnimation::Play(int points, std::function<void()> onComplete) {
    constexpr float Before = 0.5f, Appear = 0.2f, Grow = 0.5f, Vanish = 0.3f, Fly = 0.5f;
    constexpr float Large = 1.2f, Landed = 0.8f;
    constexpr Property Flight(&MapIconScoringAnimation::_share, &MapIconScoringAnimation::MoveTo);
    Object().SetActive(true);
    _pointsText->SetText(Format("+{0}", points));
    _pointsText->Object().SetLocalScale(0);
    _flyingIcon->Object().SetLocalScale(0);
    MoveTo(0);

    SceneObject &text = _pointsText->Object(), &icon = _flyingIcon->Object();
    _sequence.Kill();
    _sequence = Sequence(this)
                    .Wait(Before)
                    .Append(ScaleTo(&text, 1, Appear).Easing(Ease::OutBack))
                    .Join(ScaleTo(&icon, 1, Grow).Easing(_flyingIconScaleAnimationCurve))
                    .Append(ScaleTo(&text, 0, Vanish).Easing(Ease::InBack, 2))
                    .Join(ScaleTo(&icon, Large, Vanish).Easing(Ease::Linear))
                    .Append(ScaleTo(&icon, Landed, Fly).Easing(Ease::Linear))
                    .Join(Flight.To(this, 1, Fly).Easing(Ease::Linear))
                    .Then([this, onComplete = std::move(onComplete)] {
                        Object().SetActive(false);
                        if (onComplete) onComplete();
                    });
}

void MapIconScoringAnimation::Stop() {
    _sequence.Kill();
    Object().SetActive(false);
}

void MapIconShake::OnEnabled() {
    constexpr float Before = 2, Duration = 1, Angle = 10, Rest = 20;
    constexpr int Vibrations = 5;
    _target->SetLocalRotation(0);
    _sequence.Kill();
    _sequence =
        Sequence(this).Wait(Before).Append(PunchRotation(_target, Angle, Duration, Vibrations)).Wait(Rest).Then([this] {
            OnEnabled();
        });
}

// ---- Where icons come from

SceneIconsComposite::SceneIconsComposite(const std::vector<ISceneIconProvider*>& providers, ISceneLoader& scenes)
    : _scenes(scenes), _providers(providers) {
    for (ISceneIconProvider* provider : providers) provider->OnClick.Subscribe(this, &SceneIconsComposite::Tell);
}

std::vector<BaseMapIcon*> SceneIconsComposite::CreateIcons() {
    std::vector<BaseMapIcon*> icons;
    for (ISceneIconProvider* provider : _providers)
        if (BaseMapIcon* icon = provider->IsSeenIn(_scenes.CurrentSceneType()) ? provider->GetIcon() : nullptr)
            icons.push_back(icon);
    return icons;
}

void SceneIconsComposite::RunAfterWindowShown() {
    for (ISceneIconProvider* provider : _providers) provider->RunAfterWindowShown();
}
