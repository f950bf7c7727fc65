#include "game/showcase/widget_gallery.h"

#include "engine/application/scenes.h"
#include "engine/base/text.h"
#include "engine/device/keyboard.h"
#include "engine/device/touch.h"
#include "engine/inject/container.h"
#include "engine/scene/component_class.h"
#include "engine/scene/templates.h"
#include "engine/ui/canvas.h"
#include "game/economy/animated_counter.h"
#include "game/frame/views/bezier_trajectory.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/views/booster_button.h"
#include "game/ui/widgets/flashing_lights.h"
#include "game/ui/widgets/flying_object.h"
#include "game/ui/widgets/goal_snow.h"
#include "game/ui/widgets/info_bubble.h"
#include "game/ui/widgets/page_view.h"
#include "game/ui/widgets/progress_bars.h"
#include "game/ui/windows/window_infrastructure.h"

COMPONENT(WidgetGallery)
COMPONENT(BezierTest)

namespace {
Button& ButtonOf(const Component& widget) { return *widget.Object().FindBelow<Button>(); }
} // namespace

void WidgetGallery::OnStart() {
    if (!Scenes::Services()) return; // a preview
    ShowBoosters();
    ShowCounter();
    ShowBars();
    ShowPages();
    ShowLights();
    ShowHint();
}

void WidgetGallery::ShowBoosters() {
    auto& providers = Scenes::Services()->Get<ICommonViewProviders>();
    auto& configs = Scenes::Services()->Get<IBoosterConfigs>();
    for (size_t i = 0; i < _boosters.size(); i++) {
        ButtonBoosterView& view = *_boosters[i];
        view.Initialize(providers, *configs.GetConfig(view.BoosterType()));
        view.UpdateState(i != 0, i == 1, i == 0 || i == 3 ? 0 : 3, false);
        view.PlayAppearanceAnimation(0.1f * static_cast<float>(i));
    }
    constexpr float HalfAnHour = 1800;
    _boosters.back()->SetEndlessState();
    _boosters.back()->SetTimeLeft(HalfAnHour);
}

void WidgetGallery::ShowCounter() {
    _counter->UpdateCounterImminently(_coins);
    ButtonOf(*_emitter).Clicked.Subscribe(this, [this] { _emitter->Emit(); });
    _emitter->OneFinishFly.Subscribe(this, [this] { _counter->UpdateCounter(_coins += 20); });
}

void WidgetGallery::ShowBars() {
    constexpr int Guests = 5;
    _progress->SetProgress(_served, Guests, false);
    ButtonOf(*_progress).Clicked.Subscribe(this, [this] {
        _served = _served % Guests + 1;
        _progress->SetProgress(_served, Guests, true);
    });
    ButtonOf(*_snow).Clicked.Subscribe(this, [this] { _snow->SetSnow(_isSnowing = !_isSnowing); });
}

void WidgetGallery::ShowPages() {
    std::vector<UiRect*> cards;
    for (const BoosterConfig& booster : Scenes::Services()->Get<IBoosterConfigs>().All()) {
        SceneObject& card = *Templates::Make("parts/card", Scene());
        card.FindObject("Title")->Find<Label>()->SetKey(
            Format("Booster/booster.{0}.name", static_cast<int>(booster.Type)));
        card.FindObject("Picture")->Find<Image>()->SetPicture(Pictures::Get("ui/boosters/" + NameOf(booster.Type)));
        cards.push_back(&UiRect::Of(card));
    }
    _pages->Init(cards, false);
    _pages->Subscribe();
}

void WidgetGallery::ShowLights() {
    std::vector<Image*> lights;
    _lights->Object().FindAllBelow(lights);
    _lights->Run({lights.begin(), lights.end()});
}

void WidgetGallery::ShowHint() {
    auto& providers = Scenes::Services()->Get<ICommonViewProviders>();
    _hint->Init(providers.SoundProvider(), providers.LocalizationProvider());
    _help->Clicked.Subscribe(this, [this] { _hint->ShowBubble(&_help->Object(), "LoadingTips/kitchen.8"); });
}

void BezierTest::OnStart() {
    Keyboard::Pressed().Subscribe(this, [this](KeyboardKey key) {
        if (key == KeyboardKey::Space) Fall();
    });
}

void BezierTest::OnDrag(const Finger& finger) {
    _fall.Kill();
    UiRect::Of(Object()).SetAnchoredPosition(Canvas::ToScreen(*Object().Parent()).Inverse() * finger.Position);
}

void BezierTest::Fall() {
    UiRect& place = UiRect::Of(Object());
    auto way = BezierTrajectory::CreateDownTrajectory(place.AnchoredPosition(), {}, 1);
    _fall.Kill();
    _fall = TweenNumber(this, 0, 1, _duration, [&place, way](float share) {
                place.SetAnchoredPosition(way.GetPoint(share));
            }).Easing(_ease);
}
