// What comes along with a phrase: the icons of the quests that it opens, and objects that other features bring into a
// dialogue, such as how far the player has come in an event.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_motion.h"
#include "game/quests/quest_commands.h"

#include <map>

class ILocalResourcesProvider;
class IPrefabFactory;
class IQuestIconsSpriteProvider;
class IRuntimeGameEventProvider;

class DialogQuestItemView final : public Component {
public:
    void Init(const PictureRef& sprite) { _image->SetPicture(sprite); }
    void Describe(auto& field) { field("Image", _image, Required); }

private:
    Ref<Image> _image;
};

/// One icon stays until the next phrase; several come one after the other.
class DialogQuestItemContainer final : public Component {
public:
    void InitQuestItems(const std::vector<std::string>& quests, IPrefabFactory& prefabFactory,
                        IQuestIconsSpriteProvider& icons);
    void PrepareItemsForHide();
    Tween ShowItems();
    /// No tween when there is nothing to hide.
    Tween HideItems();

    void Describe(auto& field) {
        field("HidePosition", _hidePosition);
        field("ShowPosition", _showPosition);
        field("Duration", _duration);
    }

private:
    Tween ShowHideItems();

    Vector2 _hidePosition, _showPosition; // from the anchor of this object
    float _duration = 0.5f;
    std::vector<Ref<UiRect>> _questItemViews, _itemsForHide;
    Tween _sequence;
};

class IDialogueAdditionalObject {
public:
    virtual ~IDialogueAdditionalObject() = default;
    /// No events: there are none in this game.
    virtual void Initialize(IRuntimeGameEventProvider* events) = 0;
    // Perhaps no tween, when it is there already.
    virtual Tween Show() = 0;
    virtual Tween Hide() = 0;
};

/// Those of the current phrase. One that the next phrase has, too, stays.
class DialogueAdditionalObjects final : public Component {
public:
    void Init(const std::vector<AssetReference>& references, ILocalResourcesProvider& resources,
              IRuntimeGameEventProvider* events);
    Tween Show();
    Tween HideAll();
    void Describe(auto&) {}

private:
    struct Shown {
        Ref<SceneObject> Object;
        Ref<IDialogueAdditionalObject> View;
    };
    using Objects = std::map<std::string, Shown>; // by asset

    Tween Hide(const Objects& objects);
    Objects _additionalObjects;
};
