// The cards of the quest book: one for each quest, and that of the chapter with its chest.
#pragma once
#include "engine/base/events.h"
#include "engine/device/picture.h"
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/particles.h"
#include "engine/scene/skeleton.h"
#include "game/names/shop_product.h"
#include "game/quests/story_in_town.h"

class Button;
class ILocalizationProvider;
class Image;
class Label;
class RewardBubbleView;
class Slider;
class UiRect;

class QuestBookItemView final : public Component {
public:
    void Init(QuestRef quest, PictureRef icon, ILocalizationProvider& localization);
    const QuestRef& Quest() const { return _quest; }
    Button& StartButton() const { return *_startButton; }
    /// The player wants to do it.
    Event<QuestBookItemView&> OnSelectQuest;

    /// A star lands here.
    UiRect& StarAnchor() const { return *_star; }
    /// Stars are on their way to it.
    void Glow();
    /// They have landed, and are spent.
    Tween PlayStarExplosion();

    /// It has been done, and cannot be chosen any more.
    void ShowDone();
    /// Its mark is painted over the picture.
    void PlayCheckMarkAnimation();
    Vector2 CheckMarkPosition() const;

    void Describe(auto& field) {
        field("Title", _title, Required);
        field("Description", _description, Required);
        field("Icon", _icon, Required);
        field("Start", _startButton, Required);
        field("Star", _star, Required);
        field("Price", _price, Required);
        field("Glow", _glow, Required);
        field("Spent", _spent, Required);
        field("StarBurst", _starBurst, Required);
        field("CheckMark", _checkMark, Required);
        field("Done", _done, Required);
    }

private:
    QuestRef _quest;
    Ref<Label> _title, _description;
    Ref<Image> _icon;
    Ref<Button> _startButton;
    Ref<UiRect> _star;
    Ref<Label> _price;
    Ref<Image> _glow;
    Ref<Label> _spent; // rises from the button
    Ref<Particles> _starBurst;
    Ref<Skeleton> _checkMark;
    Ref<SceneObject> _done; // in the place of the button
};

class QuestBookGiftView final : public Component {
public:
    void Init(const std::vector<ShopProduct>& rewards, ILocalizationProvider& localization);
    void SetTexts(std::string chapter, const std::string& name);
    void SetProgress(int progress, int max);
    /// With sparks.
    Tween RaiseProgress(int progress, int max);
    /// Shows beside the bar how far it will rise.
    void AnimateGreenProgress(int progress, int max);

    UiRect& Bar() const;
    UiRect& Chest() const { return *_chest; }
    /// It can hardly wait to be opened, and stays when the card around it goes.
    void LeaveChest(SceneObject& above);

    void Describe(auto& field) {
        field("Chapter", _chapter, Required);
        field("Name", _name, Required);
        field("Chest", _chest, Required);
        field("ChestButton", _chestButton, Required);
        field("Bubble", _bubble, Required);
        field("Bar", _bar, Required);
        field("GreenBar", _greenBar, Required);
        field("Count", _count, Required);
        field("Sparks", _sparks, Required);
    }

private:
    Ref<Label> _chapter, _name;
    Ref<UiRect> _chest;
    Ref<Button> _chestButton;
    Ref<RewardBubbleView> _bubble; // what is in the chest
    Ref<Slider> _bar, _greenBar;   // the green one lies under the other
    Ref<Label> _count;
    Ref<Particles> _sparks;
};
