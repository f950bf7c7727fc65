#include "game/ui/mascot/mascot_clouds.h"

#include "engine/base/boundary.h"
#include "engine/scene/component_class.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/shop_product_view.h"
#include "game/frame/log/logger.h"
#include "game/level/level_feature.h"
#include "game/ui/mascot/mascot_views.h"
#include "game/ui/windows/prefab_factory.h"
#include "game/ui/windows/window_infrastructure.h"

#include <algorithm>

COMPONENT(ProofLevelMascotCloudView)
COMPONENT(MascotBubbleViewComposite)
COMPONENT(MascotStateCanvas)

// ---- The clouds

void ProofLevelMascotCloudView::Show(const std::vector<ShopProduct>& rewards, ILocalizationProvider& localization) {
    Show();
    std::vector<ShopProductView*> views;
    Object().FindAllBelow(views, true);
    for (ShopProductView* view : views) view->Hide();
    for (const ShopProduct& reward : rewards) {
        auto view = std::find_if(views.begin(), views.end(),
                                 [&](const auto* one) { return one->ShopProductType() == reward.Type; });
        if (view == views.end()) continue;
        (*view)->SetValue(reward, localization);
        (*view)->Show();
    }
}

bool MascotBubbleViewComposite::ShowFeature(const std::vector<ILevelFeature*>& features) {
    for (ILevelFeature* feature : features)
        if (!_featureCloud)
            Guarded("what a player would lose", *feature, [&] { _featureCloud = feature->WarnOfLoss(Object()); });
    _defaultCloudView->SetActive(!_featureCloud);
    return static_cast<bool>(_featureCloud);
}

void MascotBubbleViewComposite::HideBubble() {
    _defaultCloudView->SetActive(true);
    _proofLevelMascotCloudView->Hide();
    if (_featureCloud) _featureCloud->SetActive(false);
    _featureCloud = nullptr;
}

// ---- The mascot with his clouds

MascotBubbleViewController::MascotBubbleViewController(MascotWindowView& mascot, MascotBubbleViewComposite& clouds,
                                                       const MascotBubbleInfrastructure& infrastructure)
    : _mascot(&mascot), _clouds(&clouds), _infrastructure(infrastructure) {}

Tween MascotBubbleViewController::SetState(MascotState state) {
    _clouds->HideBubble();
    return _mascot->SetMascotState(state);
}

void MascotBubbleViewController::SetLevelDifficulty(LevelDifficulty levelDifficulty) {
    _mascot->SetLevelDifficulty(levelDifficulty);
}

bool MascotBubbleViewController::ShowBubble(bool alsoChallenge) {
    return _clouds->ShowFeature(_infrastructure.Features) || (alsoChallenge && ShowProofLevel());
}

bool MascotBubbleViewController::ShowProofLevel() {
    const KitchenLevelModel* level = _infrastructure.KitchenCoreModelsInformer.CurrentLevelModel();
    if (!level || level->LevelType != LevelType::Proof || level->MetaData.ShopProductReward.empty()) return false;
    _clouds->ShowProofLevel(level->MetaData.ShopProductReward,
                            _infrastructure.CommonViewProviders.LocalizationProvider());
    return true;
}

bool MascotBubbleController::ShowBubble(bool alsoChallenge) {
    auto* mascot = dynamic_cast<MascotBubbleViewController*>(&_mascotFactory.GetMascotStateController());
    return mascot && mascot->ShowBubble(alsoChallenge);
}

// ---- Making him

namespace {
class MascotStateControllerMock final : public IMascotStateController {
public:
    Tween SetState(MascotState) override { return Sequence(); }
    void SetLevelDifficulty(LevelDifficulty) override {}
};
} // namespace

MascotFactory::MascotFactory(IPrefabFactory& prefabFactory, MascotBubbleInfrastructure infrastructure)
    : _prefabFactory(prefabFactory),
      _infrastructure(std::make_unique<MascotBubbleInfrastructure>(infrastructure)),
      _nobody(std::make_unique<MascotStateControllerMock>()) {}
MascotFactory::~MascotFactory() = default;

IMascotStateController& MascotFactory::GetMascotStateController() {
    if (_mascotStateController) return *_mascotStateController;
    auto* canvas = _prefabFactory.Create<MascotStateCanvas>(PrefabType::MascotStateCanvas);
    if (!canvas || !canvas->Mascot() || !canvas->Clouds()) {
        Logger::LogError(canvas ? "Mascot not found!" : "MascotCanvas not found!");
        return *_nobody;
    }
    _mascotStateController =
        std::make_unique<MascotBubbleViewController>(*canvas->Mascot(), *canvas->Clouds(), *_infrastructure);
    return *_mascotStateController;
}
