/*
 * Keeps the tree of objects together with their active state, world place and memory. A new parent
 * or active state runs down through UpdateActive, which has the scene enable or disable
 * components; a new place only marks everything below as unknown until ToWorld is asked. Parents
 * own their children through plain pointers, and scenes their top objects. Loose trees have no
 * scene, so their components get no hook but OnAttached. Hooks may change the tree in the middle
 * of these functions, and much of the order here exists for that.
 */
#include "engine/scene/scene_object.h"

#include "engine/base/boundary.h"
#include "engine/base/tasks.h"
#include "engine/base/type_names.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"

#include <unordered_map>

::Scene& Component::Scene() const { return *_object->Scene(); }
bool Component::IsActive() const { return _isEnabled; }

SceneObject::SceneObject(std::string name) : _name(std::move(name)) {
    static int objects = 0;
    _number = ++objects;
}

SceneObject::~SceneObject() {
    // Calls no hooks and does not leave the parent's list; Destroy has done both before a scene
    // frees the object.
    for (SceneObject* child : _children) delete child;
}

std::unique_ptr<SceneObject> SceneObject::MakeLoose(std::string name) {
    return std::unique_ptr<SceneObject>(new SceneObject(std::move(name)));
}

SceneObject& SceneObject::Take(std::unique_ptr<SceneObject> child) {
    // The child gets no scene and is not activated here; BringToLife does both for the whole tree.
    child->_parent = this;
    _children.push_back(child.get());
    return *child.release();
}

std::string SceneObject::Path() const { return _parent ? _parent->Path() + "/" + _name : _name; }

// ---- Active state

void SceneObject::SetActive(bool isActive) {
    if (_isActive == isActive || !IsAlive()) return;
    _isActive = isActive;
    // A loose object only remembers the wish. Below an inactive parent nothing is enabled either,
    // until the parent becomes active.
    if (_scene) UpdateActive(!_parent || _parent->_wasActiveInTree);
}

// Follows the flags as they are set now, while _wasActiveInTree holds what the components have
// been told.
bool SceneObject::IsActiveInTree() const { return _isActive && (!_parent || _parent->IsActiveInTree()); }

// Hooks may change everything around them: after each one the state is looked at anew.
void SceneObject::UpdateActive(bool parentIsActive) {
    bool isActive = _isActive && parentIsActive;
    if (isActive == _wasActiveInTree) return;
    // Set before the hooks, so that one of them can turn the state back. If the second of three
    // components switches the object off in OnEnabled, the inner call disables the first two, and
    // this loop ends without enabling the third.
    _wasActiveInTree = isActive;
    TreeChanged();
    for (size_t i = 0; i < _components.size() && _wasActiveInTree == isActive; i++) {
        if (isActive)
            _scene->ComponentEnabled(*_components[i]);
        else
            _scene->ComponentDisabled(*_components[i]);
    }
    // Walks a copy, because hooks may add or remove children. One that has moved away or was
    // destroyed has another parent and is skipped; its memory lasts until FreeDestroyed.
    for (SceneObject* child : std::vector(_children)) {
        if (_wasActiveInTree != isActive) return;
        if (child->_parent == this) child->UpdateActive(isActive);
    }
}

void SceneObject::TreeChanged() const {
    if (_scene) _scene->Drawing().TreeChanged();
}

// ---- The tree

SceneObject& SceneObject::Topmost() {
    SceneObject* top = this;
    while (top->_parent) top = top->_parent;
    return *top;
}

// The list that holds this object, for reading and changing. A loose object without a parent is in
// none, hence the throw.
std::vector<SceneObject*>& SceneObject::Siblings() const {
    if (_parent) return _parent->_children;
    if (!_scene) throw std::logic_error("\"" + _name + "\" stands alone, in no scene");
    return _scene->_top;
}

void SceneObject::LeaveSiblings() {
    if (_parent || _scene) std::erase(Siblings(), this);
}

int SceneObject::SiblingIndex() const {
    auto& siblings = Siblings();
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    if (!IsAlive()) return;
    auto& siblings = Siblings();
    auto self = std::find(siblings.begin(), siblings.end(), this);
    // An index out of range means the nearest end. The list has at least this object, so the upper
    // limit is not below 0.
    auto target = siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
    // Only those between the two places shift by one. From A B C D, moving D to 1 gives A D B C,
    // and moving A to 2 gives B C A D.
    if (target == self) return;
    if (target < self)
        std::rotate(target, self, self + 1);
    else
        std::rotate(self, self + 1, target + 1);
    TreeChanged();
}

// An object is not below itself; SetParent tests that case separately.
bool SceneObject::IsBelow(const SceneObject& other) const {
    for (const SceneObject* object = _parent; object; object = object->_parent)
        if (object == &other) return true;
    return false;
}

void SceneObject::SetParent(SceneObject* parent, KeepPlace keep) {
    // With the parent it already has, nothing happens, whatever is to be kept.
    if (!IsAlive() || parent == _parent) return;
    if (parent && (parent == this || parent->IsBelow(*this)))
        throw std::logic_error("\"" + _name + "\" cannot move below itself");
    if (parent && !parent->IsAlive()) return Destroy(); // it shares the end of what it is put below
    // Read before the object leaves its old parent, and copied, because ToWorld returns a
    // reference to a matrix that is worked out anew later. Depth is no part of the matrix and is
    // kept beside it.
    Affine world = ToWorld();
    float depth = Position().Z;

    // Needs the old parent and scene to find the right list, so both change only afterwards.
    LeaveSiblings();
    _parent = parent;
    if (parent && parent->_scene != _scene) parent->_scene->TakeOver(*this);
    Siblings().push_back(this);
    _isPlaceKnown = true; // so that everything below hears of the change
    PlaceChanged();

    if (keep == KeepPlace::World) {
        // Splits the matrix into scale and rotation. The determinant is width times height, and
        // its sign tells of mirroring, which is put into the width: determinant -6 and width 2
        // give the scale -2, 3. A width of 0 gives height 0 instead of a division by zero. A
        // slant, as from a turned object below an unevenly scaled parent, cannot be kept.
        Affine local = parent ? parent->ToWorld().Inverse() * world : world;
        float width = std::hypot(local.A, local.B);
        bool isMirrored = local.Determinant() < 0;
        _scale = {isMirrored ? -width : width, width > 0 ? std::abs(local.Determinant()) / width : 0};
        // Since a mirrored width is negative, both arguments change sign too, so that scale and
        // angle together give the same axis again. The factor turns radians into degrees.
        _rotation = std::atan2(isMirrored ? -local.B : local.B, isMirrored ? -local.A : local.A) * 57.29577951308232f;
        SetPosition({world.X, world.Y, depth});
    } else if (keep == KeepPlace::Nothing) {
        // With neither of these two choices the local values stay, and the object takes the same
        // place relative to its new parent.
        _scale = {1, 1};
        _rotation = 0;
        SetLocalPosition(Vector3());
    }
    TreeChanged();
    // The new parent may be active where the old one was not, or the other way round.
    if (_scene) UpdateActive(!_parent || _parent->_wasActiveInTree);
}

SceneObject* SceneObject::FindObject(std::string_view path) {
    // A part matches at any depth: "Table/Cup" also finds a Cup on a Tray below Table. If a child
    // of the right name lacks the rest, the search goes on.
    size_t slash = path.find('/');
    std::string_view first = path.substr(0, slash);
    for (SceneObject* child : _children) {
        if (child->_name == first) {
            if (slash == path.npos) return child;
            if (SceneObject* found = child->FindObject(path.substr(slash + 1))) return found;
        }
        if (SceneObject* found = child->FindObject(path)) return found;
    }
    return nullptr;
}

// ---- The place

void SceneObject::SetPlaceRule(PlaceRule* rule) {
    _placeRule = rule;
    PlaceChanged();
}

void SceneObject::PlaceChanged() {
    // Rests on a rule: a known place has known places above it, because ToWorld works out the
    // parents first. So below an unknown place there is nothing left to mark.
    if (!_isPlaceKnown) return; // then nothing below has asked since the last change
    _isPlaceKnown = false;
    for (SceneObject* child : _children) child->PlaceChanged();
}

Vector3 SceneObject::LocalPosition() const {
    // A rule decides across and up; the depth stays the object's own.
    return _placeRule ? Vector3(_placeRule->LocalPosition(), _position.Z) : _position;
}

void SceneObject::SetLocalPosition(Vector3 position) {
    if (position.Z != _position.Z && _scene) _scene->Drawing().DepthChanged(); // the farther ones are drawn first
    _position = position;
    // From here on LocalPosition answers from the rule, so the new position counts only as far as
    // the rule takes it up.
    if (_placeRule) _placeRule->OnLocalPositionSet(position.XY());
    PlaceChanged();
}

Vector3 SceneObject::Position() const {
    float depth = 0;
    // Depths simply add up, untouched by the parents' scale: 1 below a parent at 5 is 6.
    // SetPosition takes the parent's depth off again, so 6 is stored as 1.
    for (const SceneObject* object = this; object; object = object->_parent) depth += object->_position.Z;
    const Affine& toWorld = ToWorld();
    return {toWorld.X, toWorld.Y, depth};
}

void SceneObject::SetPosition(Vector3 position) {
    if (!_parent) return SetLocalPosition(position);
    SetLocalPosition({_parent->ToLocal(position.XY()), position.Z - _parent->Position().Z});
}

void SceneObject::SetLocalRotation(float degrees) {
    _rotation = degrees;
    PlaceChanged();
}

void SceneObject::SetLocalScale(Vector2 scale) {
    _scale = scale;
    PlaceChanged();
}

Vector2 SceneObject::Scale() const {
    // Multiplies the plain factors, without rotation and without a rule's LookScale, so it can
    // differ from what ToWorld shows.
    Vector2 scale = _scale;
    for (const SceneObject* object = _parent; object; object = object->_parent) scale = scale * object->_scale;
    return scale;
}

const Affine& SceneObject::ToWorld() const {
    if (!_isPlaceKnown) {
        Vector2 scale = _placeRule ? _scale * _placeRule->LookScale() : _scale;
        Affine local = Affine::Of(LocalPosition().XY(), _rotation, scale);
        // The parent's matrix stands on the left: a point goes through the object's own place
        // first, then through the parent's. LookScale thereby reaches the children too.
        _toWorld = _parent ? _parent->ToWorld() * local : local;
        _isPlaceKnown = true;
    }
    return _toWorld;
}

// ---- Components

Component& SceneObject::Add(const std::type_info& type) {
    const ComponentClass* found = ComponentClass::Find(type);
    if (!found) throw std::logic_error(TypeName(type) + " is no component: its source file lacks COMPONENT");
    return Add(found->Make());
}

Component& SceneObject::Add(std::unique_ptr<Component> added) {
    Component& component = *_components.emplace_back(std::move(added));
    // Set first, so that OnAttached can reach the object. That hook runs in loose and inactive
    // trees as well.
    component._object = this;
    component.OnAttached();
    if (_wasActiveInTree) {
        TreeChanged();
        // If a hook adds this while UpdateActive walks the components, the walk meets it again;
        // ComponentEnabled then returns at once.
        _scene->ComponentEnabled(component);
    }
    return component;
}

int SceneObject::NumberOf(const Component& component) const {
    auto found =
        std::find_if(_components.begin(), _components.end(), [&](const auto& one) { return one.get() == &component; });
    return found == _components.end() ? -1 : static_cast<int>(found - _components.begin());
}

// ---- Copy and end

namespace {

using Copies = std::unordered_map<const SceneObject*, SceneObject*>;

// References to something inside the copied tree shall mean the copy; all others stay.
void TurnReferences(const ValueType& type, void* value, const Copies& copies) {
    switch (type.Kind) {
    case ValueKind::Reference: {
        int component = 0;
        // An object that is not in the map lies outside the copied tree and stays referred to. The
        // component number is handed on unchanged, so the copy needs its components in the
        // original's order.
        if (auto copy = copies.find(static_cast<SceneObject*>(type.Referred(value, component))); copy != copies.end())
            type.Refer(value, copy->second, component);
        break;
    }
    case ValueKind::List:
    case ValueKind::Map: {
        const ValueType& element = type.Element();
        // Relies on the order of ValueKind: whatever stands before List is passed over, so kinds
        // that can hold a reference must not be put there.
        if (element.Kind < ValueKind::List) break; // plain values refer to nothing
        for (size_t i = 0, count = type.Count(value); i < count; i++)
            TurnReferences(element, type.At(value, i), copies);
        break;
    }
    case ValueKind::Optional:
        // An empty one gives null and has nothing to turn.
        if (void* inside = type.Inside(value)) TurnReferences(type.Element(), inside, copies);
        break;
    case ValueKind::Record:
        for (const Field& field : type.Fields()) TurnReferences(*field.Type, field.In(value), copies);
        break;
    default: break;
    }
}

} // namespace

std::unique_ptr<SceneObject> SceneObject::CopyLoose() const {
    Copies copies;
    auto copyTree = [&copies](auto& self, const SceneObject& original) -> SceneObject* {
        auto* copy = new SceneObject(original._name);
        copies[&original] = copy;
        copy->_position = original._position;
        copy->_rotation = original._rotation;
        copy->_scale = original._scale;
        copy->_isActive = original._isActive;
        // OnAttached runs here, when the children are not there yet and references still point
        // into the original tree.
        for (const auto& component : original._components) copy->Add(component->Class().Copy(*component));
        for (const SceneObject* child : original._children) {
            SceneObject* below = self(self, *child);
            below->_parent = copy;
            copy->_children.push_back(below);
        }
        return copy;
    };
    std::unique_ptr<SceneObject> top(copyTree(copyTree, *this));
    // Waits until the whole tree is copied, since a component may refer to an object that is
    // copied after it. If a door refers to its own handle, its copy gets the new handle.
    for (const auto& [original, copy] : copies)
        for (const auto& component : copy->_components)
            for (const Field& field : component->Class().Fields())
                TurnReferences(*field.Type, field.In(ComponentClass::RecordOf(*component)), copies);
    return top;
}

SceneObject& SceneObject::Copy(SceneObject* parent) const {
    ::Scene* scene = parent ? parent->_scene : _scene;
    // Without a parent the copy goes to the top of the original's scene, not beside the original.
    // A loose parent has no scene and throws too.
    if (!scene) throw std::logic_error("\"" + _name + "\" stands in no scene: say where its copy shall go");
    return CopyTo(*scene, parent);
}

SceneObject& SceneObject::CopyTo(::Scene& scene, SceneObject* parent) const {
    SceneObject* copy = CopyLoose().release();
    copy->_parent = parent;
    (parent ? parent->_children : scene._top).push_back(copy);
    // The copy is already in its list, so its first hooks find it in the tree. Its local place is
    // the original's, which means another spot in the world below another parent.
    scene.BringToLife(*copy);
    return *copy;
}

void SceneObject::Destroy(float afterSeconds) {
    // Zero or less destroys within this call, not in a later frame.
    if (afterSeconds <= 0)
        Destroy();
    else
        After(this, afterSeconds, [this] { Destroy(); });
}

void SceneObject::Destroy() {
    if (!IsAlive()) return;
    // Both calls need the parent or the scene, so they come before the parent is forgotten.
    LeaveSiblings();
    TreeChanged();
    _parent = nullptr;
    if (!_scene) {
        // No scene would free it later, so it goes at once and without OnDestroyed. Nothing may
        // touch the object after this.
        delete this;
        return;
    }
    // Ends the lives of the whole tree before the first hook, so that no OnDestroyed meets a part
    // of it that still counts as alive.
    EndLives();
    CallDestroyed();
    // Only the top is listed, as its children are freed with it. A child destroyed earlier has
    // left the tree and has its own entry, so nothing is freed twice.
    _scene->_destroyed.push_back(this);
}

void SceneObject::EndLives() {
    EndLifeOf(*this);
    for (const auto& component : _components) EndLifeOf(*component);
    for (SceneObject* child : _children) child->EndLives();
}

void SceneObject::CallDestroyed() {
    _wasActiveInTree = false; // nothing comes to life here any more, even if it was just about to
    for (const auto& component : _components) {
        // Does nothing for a component that is not enabled. One that was never enabled has had no
        // OnCreated and gets no OnDestroyed either.
        _scene->ComponentDisabled(*component);
        if (component->_isCreated) Guarded("OnDestroyed", *component, [&] { component->OnDestroyed(); });
    }
    for (SceneObject* child : _children) child->CallDestroyed();
}
