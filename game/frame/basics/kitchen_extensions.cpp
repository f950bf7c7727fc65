#include "game/frame/basics/kitchen_extensions.h"

Random& KitchenExtensions::Rng() {
    static Random rng;
    return rng;
}

void KitchenExtensions::SetParentZero(SceneObject& child, SceneObject& parent) {
    SetParentPositionZero(child, parent);
    child.SetLocalScale(1);
    child.SetLocalRotation(0);
}

void KitchenExtensions::SetParentPositionZero(SceneObject& child, SceneObject& parent) {
    child.SetParent(&parent);
    child.SetLocalPosition(Vector3());
}

void KitchenExtensions::DestroyChildren(SceneObject* parent) {
    if (!parent) return;
    std::vector<SceneObject*> children = parent->Children(); // each leaves the list
    for (SceneObject* child : children) child->Destroy();
}

std::string StringExtension::LowercaseFirst(std::string_view text) {
    return ToLower(CutCharacters(text, 0, 1)) + std::string(CutCharacters(text, 1));
}
