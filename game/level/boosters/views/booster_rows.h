// Rows of booster buttons: one before a level, in which the player chooses what he takes along, and one for the pause
// and for another try. The booster that helps most wears a sticker until it is chosen.
#pragma once
#include "game/level/boosters/booster_view_models.h"
#include "game/level/boosters/views/booster_button.h"

class IEndlessBoosterProvider;
class ISoundProvider;
template <class T>
class ProxyTimerViewStorage;

/// What both rows have in common.
class BoosterRow : public Component {
public:
    /// The player wants one that he does not have.
    Event<KitchenBoosterType> OnTryBuyBooster;

    const std::vector<Ref<ButtonBoosterView>>& BoosterButtons() const { return _buttons; }

    void Describe(auto& field) {
        field("Buttons", _buttons, Required);
        field("Sticker", _sticker, Required);
        field("Bubble", _bubble);
    }

protected:
    void InitializeButtons(ICommonViewProviders& commonViewProviders, IBoosterConfigs& configs,
                           ProxyTimerViewStorage<KitchenBoosterType>& timerViews);
    /// Puts the sticker on the first button that fits, or takes it away.
    template <class Fits>
    void MoveSticker(Fits fits) {
        _sticker->SetActive(false);
        for (const auto& button : _buttons)
            if (fits(*button)) return ShowSticker(*button);
    }
    void HideSticker() { _sticker->SetActive(false); }
    void ShowTime(ButtonBoosterView& button);
    void Appear(float firstDelay);
    virtual void OnSelect(KitchenBoosterType type) = 0;

    ISoundProvider* SoundProvider = nullptr;

private:
    void ShowSticker(const ButtonBoosterView& button);
    void OnButton(KitchenBoosterType type);
    void OnBubble(SceneObject* place);

    std::vector<Ref<ButtonBoosterView>> _buttons;
    Ref<SceneObject> _sticker;
    Ref<BoosterProgressInfoBubble> _bubble; // moves to the button that needs it
    ProxyTimerViewStorage<KitchenBoosterType>* _timerViews = nullptr;
};

class SelectLevelBoostersContainerView final : public BoosterRow {
public:
    void Initialize(ICommonViewProviders& commonViewProviders, IBoosterConfigs& configs,
                    ProxyTimerViewStorage<KitchenBoosterType>& timerViews);
    void SetBoosters(std::vector<BoosterViewDataModel> boosters);
    void Reset() { RefreshSticker(); }
    void PlayAppearanceAnimation() { Appear(0.25f); }
    /// Those that the player has chosen.
    const std::vector<KitchenBoosterType>& StartBoosters() const { return _startBoosters; }
    void Describe(auto& field) { BoosterRow::Describe(field); }

protected:
    void OnSelect(KitchenBoosterType type) override;

private:
    BoosterViewDataModel* Find(KitchenBoosterType type);
    bool IsChosen(KitchenBoosterType type) const;
    void Refresh(ButtonBoosterView& button);
    void RefreshSticker();

    std::vector<BoosterViewDataModel> _boosters;
    std::vector<KitchenBoosterType> _startBoosters;
};

class BoostersContainerView final : public BoosterRow {
public:
    Event<> BoosterStateChanged;

    void Initialize(IKitchenBoosterController& controller, IBoosterConfigs& configs,
                    ICommonViewProviders& commonViewProviders, ProxyTimerViewStorage<KitchenBoosterType>& timerViews,
                    IEndlessBoosterProvider& endlessBoosters, const KitchenLevelModel* level);
    void UpdateButtonsState();
    void SetRecommendedBoosterType(KitchenBoosterType type);
    void SetInteractable(bool isInteractable);
    /// Nothing is available.
    void Reset();
    /// As if the player had tapped it.
    void SelectBooster(KitchenBoosterType type) { OnSelect(type); }
    void PlayAppearanceAnimation() { Appear(0); }
    /// What acts already cannot be chosen again.
    void BlockEnabledButtons();

    void Describe(auto& field) {
        BoosterRow::Describe(field);
        field("CheckUsed", _checkUsedBoosters);
    }

protected:
    void OnSelect(KitchenBoosterType type) override;

private:
    bool IsActiveHere(KitchenBoosterType type) const;
    void OnButtonStateChanged();

    bool _checkUsedBoosters = false; // those that act in the level look as if they were chosen
    KitchenBoosterType _recommended = KitchenBoosterType::None;
    IKitchenBoosterController* _controller = nullptr;
    IEndlessBoosterProvider* _endlessBoosters = nullptr;
};
