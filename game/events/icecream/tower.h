// The tower: a scoop for every second win, and a pointer that climbs with each. Gifts stand beside it. It is seen in
// its window, in the window of a won level, and beside people who speak of it.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/economy/reward_bubble.h"
#include "game/ui/story/dialogue_extras.h"

class GameEventProgress;
class ILocalizationProvider;
class ISoundProvider;

struct IceCreamGift {
    Ref<UiRect> Place;
    Ref<Image> Box, Glow;
    Ref<Image> Mark; // on the pole
    Ref<SceneObject> Check, BubblePlace, Level;
    Ref<Label> LevelText;

    void Describe(auto& field) {
        field("Gift", Place, Required);
        field("Box", Box, Required);
        field("Glow", Glow, Required);
        field("Mark", Mark, Required);
        field("Check", Check, Required);
        field("Bubble", BubblePlace, Required);
        field("Level", Level, Required);
        field("LevelText", LevelText, Required);
    }
};

class IceCreamProgressView final : public Component {
public:
    static constexpr int Highest = 20; // wins

    void Init(int wins, int gifts, ISoundProvider* sounds);
    /// Taps on the gifts tell what is in them, and which level brings them; no text: no level.
    void ShowGifts(const GameEventProgress& progress, const std::vector<std::string>& levels,
                   ILocalizationProvider& localization);
    /// It grows to this height. A gift that it has reached glows.
    Tween AnimateProgress(int wins, int gifts);
    Tween ShowCheckMark(int gifts);
    UiRect& GiftTransform(int gift) const;
    /// Those that can be seen, from below.
    std::vector<UiRect*> Balls() const;

    void Describe(auto& field) {
        field("Balls", _balls, Required);
        field("Spoon", _spoon, Required);
        field("Gifts", _gifts, Required);
        field("Pointer", _pointer, Required);
        field("PointerFrom", _pointerFrom, Required);
        field("PointerTo", _pointerTo, Required);
        field("Reward", _reward, Required);
        field("MarkToCome", _markToCome, Required);
        field("MarkDone", _markDone, Required);
    }

private:
    Vector2 PointerAt(int wins) const;
    Tween ShowBall(size_t number);
    void ShowBubble(size_t gift);

    std::vector<Ref<Image>> _balls;
    Ref<Image> _spoon;
    std::vector<IceCreamGift> _gifts;
    Ref<UiRect> _pointer;
    Vector2 _pointerFrom, _pointerTo;
    Ref<RewardBubbleView> _reward;
    PictureRef _markToCome, _markDone;
    int _giftsCount = 0;
    ISoundProvider* _sounds = nullptr;
    std::vector<std::vector<ShopProduct>> _rewards;
    ILocalizationProvider* _localization = nullptr;
};

/// In a dialogue: it comes up from below, and its scoops wobble.
class IceCreamProgressDialogueObject final : public Component, public IDialogueAdditionalObject {
public:
    void Initialize(IRuntimeGameEventProvider* events) override;
    Tween Show() override;
    Tween Hide() override;
    void Describe(auto& field) {
        field("Tower", _tower, Required);
        field("Shown", _showPos, Required);
        field("Hidden", _hidePos, Required);
    }

private:
    Ref<IceCreamProgressView> _tower;
    Vector2 _showPos, _hidePos;
    bool _isShown = false;
    Tween _sequence;
};
