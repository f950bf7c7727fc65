// How large a pixel of a picture is in an object's own points. In the world 108 pixels are one unit, so that a kitchen
// drawn for a screen 1080 pixels high fills a camera of size 5. Below a rectangle of the user interface a pixel is a
// pixel: so the same effect or figure serves both.
#pragma once

class SceneObject;

float PixelSize(const SceneObject& object);
