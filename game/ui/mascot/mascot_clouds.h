// What the player is about to lose when he gives up a level, in a cloud beside the mascot.
//
//     if (_mascotBubbleController.ShowBubble()) return;        // he has to say it once more
#pragma once
#include "engine/scene/object_reference.h"
#include "game/frame/views/scene_object_view.h"
#include "game/names/shop_product.h"
#include "game/ui/mascot/mascot.h"

class ICommonViewProviders;
class IKitchenCoreModelsInformer;
class ILevelFeature;
class ILocalizationProvider;
class MascotWindowView;

struct MascotBubbleInfrastructure {
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    ICommonViewProviders& CommonViewProviders;
    std::vector<ILevelFeature*> Features;
};

// ---- The clouds

/// Rewards of a special level.
class ProofLevelMascotCloudView final : public SceneObjectView {
public:
    using SceneObjectView::Show;
    void Show(const std::vector<ShopProduct>& rewards, ILocalizationProvider& localization);
    void Describe(auto&) {}
};

/// Those of other features stand beside it (level_feature.h). One is seen at a time, or the usual one.
class MascotBubbleViewComposite final : public Component {
public:
    /// False when none has something to say.
    bool ShowFeature(const std::vector<ILevelFeature*>& features);
    void ShowProofLevel(const std::vector<ShopProduct>& rewards, ILocalizationProvider& localization) {
        _proofLevelMascotCloudView->Show(rewards, localization);
    }
    void HideBubble();

    void OnCreated() override { HideBubble(); }
    void Describe(auto& field) {
        field("Default", _defaultCloudView, Required);
        field("ProofLevel", _proofLevelMascotCloudView, Required);
    }

private:
    Ref<SceneObject> _defaultCloudView, _featureCloud;
    Ref<ProofLevelMascotCloudView> _proofLevelMascotCloudView;
};

// ---- Who chooses

/// The mascot of a scene, with his clouds: each new pose takes them away.
class MascotBubbleViewController final : public IMascotStateController {
public:
    MascotBubbleViewController(MascotWindowView& mascot, MascotBubbleViewComposite& clouds,
                               const MascotBubbleInfrastructure& infrastructure);
    Tween SetState(MascotState state) override;
    void SetLevelDifficulty(LevelDifficulty levelDifficulty) override;
    /// True when there is something to lose, and it is seen now. Who shows himself what a challenge would pay asks
    /// only for the features.
    bool ShowBubble(bool alsoChallenge);

private:
    bool ShowProofLevel();

    Ref<MascotWindowView> _mascot;
    Ref<MascotBubbleViewComposite> _clouds;
    const MascotBubbleInfrastructure& _infrastructure;
};

class MascotBubbleController final {
public:
    explicit MascotBubbleController(IMascotFactory& mascotFactory) : _mascotFactory(mascotFactory) {}
    bool ShowBubble(bool alsoChallenge = true);

private:
    IMascotFactory& _mascotFactory;
};

/// What is made of the mascot's template.
class MascotStateCanvas final : public Component {
public:
    MascotWindowView* Mascot() const { return _mascotWindowView.Get(); }
    MascotBubbleViewComposite* Clouds() const { return _mascotBubbleViewComposite.Get(); }
    void Describe(auto& field) {
        field("Mascot", _mascotWindowView);
        field("Clouds", _mascotBubbleViewComposite);
    }

private:
    Ref<MascotWindowView> _mascotWindowView;
    Ref<MascotBubbleViewComposite> _mascotBubbleViewComposite;
};
