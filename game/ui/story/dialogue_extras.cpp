#include "game/ui/story/dialogue_extras.h"

#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/scene/template_reference.h"
#include "game/content/loading/local_resources.h"
#include "game/content/loading/quest_icons.h"
#include "game/ui/windows/prefab_factory.h"

COMPONENT(DialogQuestItemView)
COMPONENT(DialogQuestItemContainer)
COMPONENT(DialogueAdditionalObjects)

// ---- Icons of quests

void DialogQuestItemContainer::InitQuestItems(const std::vector<std::string>& quests, IPrefabFactory& prefabFactory,
                                              IQuestIconsSpriteProvider& icons) {
    PrepareItemsForHide();
    for (const std::string& quest : quests) {
        auto* item = prefabFactory.Create<DialogQuestItemView>(PrefabType::DialogQuestItemView, &Object());
        if (!item) continue;
        item->Init(icons.GetSprite(quest));
        UiRect& place = UiRect::Of(item->Object());
        place.SetAnchoredPosition(_hidePosition);
        _questItemViews.emplace_back(&place);
    }
}

void DialogQuestItemContainer::PrepareItemsForHide() {
    std::move(_questItemViews.begin(), _questItemViews.end(), std::back_inserter(_itemsForHide));
    _questItemViews.clear();
}

Tween DialogQuestItemContainer::HideItems() {
    if (_itemsForHide.empty()) return {};
    _sequence.Kill();
    _sequence = Sequence(this);
    for (const auto& item : _itemsForHide)
        _sequence.Insert(0, MoveAnchoredTo(item, _hidePosition, _duration).Easing(Ease::InOutElastic));
    return _sequence.Append([this] {
        for (const auto& item : std::exchange(_itemsForHide, {}))
            if (item) item->Object().Destroy();
    });
}

Tween DialogQuestItemContainer::ShowItems() {
    _sequence.Kill();
    if (_questItemViews.size() > 1) return _sequence = ShowHideItems();
    _sequence = Sequence(this);
    if (!_questItemViews.empty())
        _sequence.Append(MoveAnchoredTo(_questItemViews[0], _showPosition, _duration).Easing(Ease::OutElastic));
    return _sequence;
}

Tween DialogQuestItemContainer::ShowHideItems() {
    constexpr float Rest = 1;
    Tween sequence = Sequence(this);
    float start = 0;
    for (const auto& item : std::exchange(_questItemViews, {})) {
        sequence.Insert(start, MoveAnchoredTo(item, {_showPosition.X, 0}, _duration).Easing(Ease::OutElastic));
        sequence.Insert(start + _duration,
                        MoveAnchoredTo(item, _hidePosition, _duration * 0.7f).Easing(Ease::InOutElastic));
        start += std::max(_duration + Rest, _duration * 1.7f);
        sequence.Insert(start, [item] {
            if (item) item->Object().Destroy();
        });
    }
    return sequence;
}

// ---- Objects of other features

void DialogueAdditionalObjects::Init(const std::vector<AssetReference>& references, ILocalResourcesProvider& resources,
                                     IRuntimeGameEventProvider* events) {
    Objects former = std::exchange(_additionalObjects, {});
    for (const AssetReference& reference : references) {
        if (_additionalObjects.contains(reference.Id)) continue;
        if (auto kept = former.extract(reference.Id)) {
            _additionalObjects.insert(std::move(kept));
            continue;
        }
        auto original = resources.GetItemSync<TemplateReference>(reference.Key());
        if (!original || !original->Get()) continue;
        SceneObject& made = original->Get()->CopyTo(*Object().Scene(), &Object());
        if (auto* view = made.Find<IDialogueAdditionalObject>()) {
            view->Initialize(events);
            _additionalObjects[reference.Id] = {&made, view};
        } else {
            made.Destroy();
        }
    }
    Hide(former);
}

Tween DialogueAdditionalObjects::Show() {
    Tween sequence = Sequence(this);
    for (const auto& [key, shown] : _additionalObjects)
        if (shown.View) sequence.Insert(0, shown.View->Show());
    return sequence;
}

Tween DialogueAdditionalObjects::HideAll() { return Hide(std::exchange(_additionalObjects, {})); }

Tween DialogueAdditionalObjects::Hide(const Objects& objects) {
    Tween sequence = Sequence(this);
    for (const auto& [key, shown] : objects)
        if (shown.View) sequence.Insert(0, shown.View->Hide());
    return sequence.Append([objects] {
        for (const auto& [key, shown] : objects)
            if (shown.Object) shown.Object->Destroy();
    });
}
