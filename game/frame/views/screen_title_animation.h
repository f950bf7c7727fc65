// Lets the letters of a title jump in, from both ends towards the middle.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/label.h"

class ScreenTitleAnimation final : public Component {
public:
    void Run();

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Text", _text);
        field("Duration", _duration);
    }

private:
    void ShowAt(float time);

    Ref<Label> _text;    // of the same object, unless another one is named
    float _duration = 1; // seconds
    Tween _animation;
    std::vector<float> _starts; // of each letter, in shares of the time
    std::vector<Affine> _places;
};
