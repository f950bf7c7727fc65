// Small operations on lists, scene objects and texts that everybody needs.
//
//     IVisitor* next = KitchenExtensions::GetRandom(waiting, true);
#pragma once
#include "engine/base/random.h"
#include "engine/base/text.h"
#include "engine/scene/scene_object.h"

#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

class KitchenExtensions {
public:
    /// Runs the action on each element. To have none is an error.
    template <class Source>
    static void ForEach(Source& source, const std::function<void(typename Source::value_type&)>& action) {
        if (!action) throw std::invalid_argument("Action");
        for (auto& element : source) action(element);
    }

    /// Any element, taken out of the list if wanted; an empty value when there is none.
    template <class T>
    static T GetRandom(std::vector<T>& list, bool remove = false) {
        if (list.empty()) return {};
        auto chosen = list.begin() + Random::Shared().Below(static_cast<int>(list.size()));
        T element = *chosen;
        if (remove) list.erase(chosen);
        return element;
    }

    template <class T>
    static void Shuffle(std::vector<T>& list) {
        Rng().Shuffle(list);
    }
    template <class T>
    static std::vector<T> GetShuffleArray(std::vector<T> list) {
        Shuffle(list);
        return list;
    }

    template <class T>
    static T& GetOrAddComponent(SceneObject& object) {
        T* found = object.Find<T>();
        return found ? *found : object.Add<T>();
    }
    /// Places the child exactly on its parent.
    static void SetParentZero(SceneObject& child, SceneObject& parent);
    /// The same; it keeps its size and turn.
    static void SetParentPositionZero(SceneObject& child, SceneObject& parent);
    static void DestroyChildren(SceneObject* parent);

private:
    /// Shuffles have numbers of their own: what others draw does not disturb them.
    static Random& Rng();
};

class StringExtension {
public:
    static std::string LowercaseFirst(std::string_view text);
};

class DictionaryExtension {
public:
    /// An empty value when there is no such key.
    template <class Dictionary>
    static typename Dictionary::mapped_type GetOptionalValue(const Dictionary& dictionary,
                                                             const typename Dictionary::key_type& key) {
        auto found = dictionary.find(key);
        return found == dictionary.end() ? typename Dictionary::mapped_type{} : found->second;
    }
};
