// Explains something in three pictures: what coins are good for, or stars, or how a race goes. They build up piece by
// piece.
#pragma once
#include "engine/motion/tween.h"
#include "engine/ui/ui_rect.h"
#include "game/ui/windows/window_controller.h"

class Button;
class Image;

class BasicCycleHelpWindowView final : public WindowView {
public:
    void OnInitialized(const CustomObject& payload) override;
    /// Nothing lies above it.
    void Block(WindowType) override {}
    void Unblock() override {}
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Close", _closeButton, Required);
        field("Pieces", _animationObjects, Required);
        field("Bottom", _bottomText, Required);
        field("BottomEnd", _bottomTextEnd, Required);
        field("Shine", _imageShine);
        field("PieceSound", _pieceSound);
        field("BetweenDelay", _betweenDelay);
        field("ScaleTime", _scaleDuration);
        field("TextTime", _textMoveTime);
    }

protected:
    void CloseWindow(const CustomObject& customObject) override;
    /// The button has been heard when it was tapped.
    void PlayOnActionSound(WindowActionType) override {}

private:
    void OpenAnimation();
    void Shine();

    Ref<Button> _closeButton;
    std::vector<Ref<SceneObject>> _animationObjects; // in the order in which they appear
    Ref<UiRect> _bottomText;                         // rises from where it stands ...
    float _bottomTextEnd = 0;                        // ... to this height
    Ref<Image> _imageShine;
    float _betweenDelay = 0.01f, _scaleDuration = 0.5f, _textMoveTime = 0.5f;

    SoundGroup _pieceSound = SoundGroup::None;

    CustomObject _payload;    // goes back to whoever has opened it
    bool _isComplete = false; // and can be closed
    Tween _shining;
};
