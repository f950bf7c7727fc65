// For which sizes letters are drawn into the atlas.
//
// A text at rest gets letters of exactly its size. While it grows and shrinks, as a springing button does, the letters
// of its usual size are stretched: drawing new ones in each frame would take long and fill the atlas.
#pragma once
#include <cstdint>
#include <vector>

class LetterSizes {
public:
    /// Frames that follow each other show motion; a frame that stands alone is a picture of its own.
    void BeginFrame(uint64_t frame);

    /// Sizes are in pixels of the screen: `usual` is that of the text when nothing scales it, `shown` the present one.
    float Choose(float usual, float shown);

private:
    struct Seen {
        float Size;
        uint64_t LastFrame;
        int Frames; // one after the other
    };
    bool IsAtRest(float size);

    std::vector<Seen> _seen; // sizes other than the usual ones
    uint64_t _frame = 0;
    bool _isAlone = true;
    // The letters of a text ask one after the other.
    float _usual = 0, _shown = 0, _chosen = 0;
};
