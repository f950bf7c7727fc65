// What a boat race tells in a level: when it begins, the points that it is worth, and again when it is won. Whoever
// gives up hears of them, too.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"
#include "game/frame/views/scene_object_view.h"
#include "game/level/level_feature.h"
#include "game/ui/windows/win_window_feature.h"

class IKitchenCoreModelsInformer;
class ILocalizationProvider;
class IPrefabFactory;
class ITournamentBoatPlayerInformer;
class IUIManagerProxy;
class TournamentBoatConfigsInformer;

/// Over the kitchen: it slides in, can be read, and goes.
class TournamentBoatsGameplayView final : public Component {
public:
    void Init(ILocalizationProvider& localization, int points);
    void Show();
    void Describe(auto& field) {
        field("Panel", _panelRect, Required);
        field("Text", _textAddCount, Required);
        field("Key", _localizationKey, Required);
        field("Value", _richText);
    }

private:
    Ref<UiRect> _panelRect;
    Ref<Label> _textAddCount;
    std::string _localizationKey;
    std::string _richText = "{x}";
};

struct TextWindowBind {
    ::WindowType WindowType = ::WindowType::Undefined;
    std::string TextKey;
    void Describe(auto& field) {
        field("Window", WindowType, Required);
        field("Text", TextKey, Required);
    }
};

/// Beside the mascot. What is said depends on the window.
class TournamentBoatMascotCloudView final : public SceneObjectView {
public:
    using SceneObjectView::Show;
    /// False when there is nothing to say in this window.
    bool Show(WindowType windowType, ILocalizationProvider& localization);
    void Describe(auto& field) {
        field("Text", _text, Required);
        field("Texts", _textWindowBindings, Required);
    }

private:
    Ref<Label> _text;
    std::vector<TextWindowBind> _textWindowBindings;
};

class TournamentBoatLevelFeature final : public ILevelFeature, public IWinWindowFeature {
public:
    struct Services {
        ITournamentBoatPlayerInformer& Player;
        TournamentBoatConfigsInformer& Configs;
        IKitchenCoreModelsInformer& Levels;
        IPrefabFactory& Pieces;
        IUIManagerProxy& Windows;
        ILocalizationProvider& Localization;
    };
    explicit TournamentBoatLevelFeature(const Services& services) : _services(services) {}
    void OnBegin(SceneObject& hud) override;
    SceneObject* WarnOfLoss(SceneObject& clouds) override;
    void Show(IWinWindow& window) override;

private:
    /// That a win of this level brings. 0: it does not count in a race.
    int Points() const;

    Services _services;
};
