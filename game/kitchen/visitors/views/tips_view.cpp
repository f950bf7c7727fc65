#include "game/kitchen/visitors/views/tips_view.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "engine/ui/label.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/log/logger.h"
#include "game/frame/views/tween_animations_wrapper.h"
#include "game/level/goal_bar.h"
#include "game/level/level_parameters.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(TipsView)

ITipsView* TipsViewFactory::Create(SceneObject& parent) {
    SceneObject* object = _prefabFactory.CreateSceneObject(PrefabType::Tips, &parent);
    auto* view = object ? object->FindBelow<TipsView>() : nullptr;
    if (!view) {
        Logger::LogError(object ? "На префабе нет компонента TipsView" : "Не найден префаб чаевых");
        if (object) object->Destroy();
        return nullptr;
    }
    view->Initialize(_tweenAnimationsWrapper, _informer, _progressView);
    _pauseableClients.AddClient(view);
    return view;
}

void TipsView::Initialize(ITweenAnimationsWrapper& tweens, IKitchenCoreModelsInformer& informer,
                          ILevelConditionProgressViewProxy& progressView) {
    _tweenAnimationsWrapper = &tweens;
    _informer = &informer;
    _progressView = &progressView;
}

void TipsView::SetTips(int amount) {
    _amount->SetText(std::to_string(amount));
    _panel->SetActive(false);
    _coin->SetAlpha(0);
    _coinSequence = Sequence(this)
                        .Wait(0.4f)
                        .Append([this] { _coin->Object().SetLocalScale(1); })
                        .Append(PunchScale(_coin, {0.1f, 0.1f}, 0.2f, 2))
                        .Join(FadeTo(_coin, 1, 0.3f))
                        .Wait(1.2f)
                        .Then([this] { Take(); });
    if (_input) _input->OnClick.SubscribeOnce(this, &TipsView::Take);
}

void TipsView::Take() {
    constexpr float Rise = 1.5f;
    if (_panel->IsActive()) return;
    _coinSequence.Kill();
    _coin->SetAlpha(1);
    SceneObject& coin = _coin->Object();
    _coinSequence =
        Sequence(this).Append(_tweenAnimationsWrapper->Spring(coin, coin.LocalScale(), {}, {})).Then([this] {
            _coin->Object().Destroy(_tweenAnimationsWrapper->Duration());
        });
    _panel->SetActive(true);
    _textSequence = Sequence(this)
                        .Append(MoveLocalYTo(_panel, _panel->LocalPosition().Y + Rise, 1))
                        .Append(ScaleTo(_panel, 0, 0.3f))
                        .Then([this] { Finish(); });
}

void TipsView::Finish() {
    bool isForMoney = _informer->LevelParametersProvider().Goal() == GoalType::Money;
    if (isForMoney && _progressView->GoalTypeViewTransform())
        if (Camera* camera = Scene().MainCamera())
            _progressView->AnimateGoalIcon(camera->ToScreen(_panel->Position().XY()));
    Object().Destroy();
}

void TipsView::Resume() {
    _coinSequence.Play();
    _textSequence.Play();
}

void TipsView::Pause() {
    _coinSequence.Pause();
    _textSequence.Pause();
}
