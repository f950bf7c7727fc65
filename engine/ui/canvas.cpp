#include "engine/ui/canvas.h"

#include "engine/device/screen.h"
#include "engine/scene/camera.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"

COMPONENT(Canvas)
COMPONENT(SafeAreaRestrictor)

bool Canvas::CoversScreen() const {
    const SceneObject* parent = Object().Parent();
    return !parent || !Find(*parent);
}

void Canvas::OnCreated() {
    Screen::Changed().Subscribe(this, &Canvas::FitScreen);
    FitScreen();
}

void Canvas::SetReference(Vector2 size, CanvasAlignmentType alignment) {
    _reference = size;
    _alignment = alignment;
    FitScreen();
}

float Canvas::ScaleForScreen() {
    Vector2 screen = Screen::Size();
    float byWidth = screen.X / _reference.X, byHeight = screen.Y / _reference.Y;
    switch (_alignment) {
    case CanvasAlignmentType::PreferWidth: _isByHeight = byWidth >= byHeight; break;
    case CanvasAlignmentType::PreferHeight: _isByHeight = byWidth <= byHeight; break;
    case CanvasAlignmentType::Custom: _isByHeight = screen.Y > 0 && screen.X >= 2 * screen.Y; break;
    case CanvasAlignmentType::Undefined: break;
    }
    return _isByHeight ? byHeight : byWidth;
}

void Canvas::FitScreen() {
    if (CoversScreen()) Object().SetLocalScale(ScaleForScreen());
}

// The canvas stands in the middle of the screen, so that a window may grow and turn around it.
Rect Canvas::AreaAbove() const {
    if (!CoversScreen()) return UiRect::AreaAbove();
    Vector2 screen = Screen::Size();
    float scale = Object().LocalScale().X;
    return Rect::Around(screen / 2, scale > 0 ? screen / scale : Vector2());
}

void Canvas::OnLocalPositionSet(Vector2 position) {
    if (!CoversScreen()) UiRect::OnLocalPositionSet(position);
}

Affine Canvas::ToScreen(const SceneObject& object) {
    const Affine& toWorld = object.ToWorld();
    if (object.FindAbove<ScreenLayer>() || !object.Scene()) return toWorld;
    const Camera* camera = object.Scene()->MainCamera();
    return camera ? camera->ToScreen() * toWorld : toWorld;
}

void SafeAreaRestrictor::OnCreated() {
    Rect safe = Screen::SafeArea();
    Vector2 screen = Screen::Size();
    UiRect::Of(Object()).SetAnchor(
        {{safe.Min.X / screen.X, safe.Min.Y / screen.Y}, {safe.Max.X / screen.X, safe.Max.Y / screen.Y}});
}
