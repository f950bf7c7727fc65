// The piggy bank's icon over the town: thin until it can be bought, then fuller, then full.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/label.h"
#include "game/ui/widgets/map_icons.h"

class IFormattedTimeProvider;
class IPrefabFactory;
class PiggyBank;
class PiggyBankTimer;

/// A full bank draws attention to itself: its caption makes room for a bubble, and sparkles.
class PiggyBankMapIconAnimation final : public Component {
public:
    void Play();
    void OnCreated() override { SetToOrigin(); }
    void Describe(auto& field) {
        field("TopBubble", _topBubble, Required);
        field("SideBubble", _sideBubble, Required);
        field("Particles", _particles, Required);
    }

private:
    void SetToOrigin();
    void ShowAttention(bool isShown) const;

    Ref<SceneObject> _topBubble, _sideBubble, _particles;
    Tween _sequence;
};

class PiggyBankMapIcon final : public BaseMapIcon {
public:
    /// What is in the bank now.
    void Show(const PiggyBank& bank, IFormattedTimeProvider& format);
    void PlayAnimation() { _iconAnimation->Play(); }

    void Describe(auto& field) {
        BaseMapIcon::Describe(field);
        field("Thin", _pigCantBuy, Required);
        field("Half", _pigMin, Required);
        field("Full", _pigFull, Required);
        field("Bubble", _gemBubble, Required);
        field("Gems", _gems, Required);
        field("FullText", _piggyFullTextObject, Required);
        field("Timer", _timer, Required);
        field("Attention", _iconAnimation, Required);
    }

private:
    Ref<SceneObject> _pigCantBuy, _pigMin, _pigFull;
    Ref<SceneObject> _gemBubble, _piggyFullTextObject;
    Ref<Label> _gems;
    Ref<PiggyBankTimer> _timer;
    Ref<PiggyBankMapIconAnimation> _iconAnimation;
};

class PiggyBankSceneIconProvider final : public ISceneIconProvider, public Living {
public:
    PiggyBankSceneIconProvider(PiggyBank& bank, IPrefabFactory& pieces, IFormattedTimeProvider& format)
        : _bank(bank), _pieces(pieces), _format(format) {}
    bool IsSeenIn(SceneType) const override { return true; }
    BaseMapIcon* GetIcon() override;

private:
    PiggyBank& _bank;
    IPrefabFactory& _pieces;
    IFormattedTimeProvider& _format;
    Ref<PiggyBankMapIcon> _piggyBankMapIcon;
};
