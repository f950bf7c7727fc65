#include "engine/device/letter_sizes.h"

#include <algorithm>
#include <cmath>

void LetterSizes::BeginFrame(uint64_t frame) {
    _isAlone = frame != _frame + 1;
    _frame = frame;
    std::erase_if(_seen, [frame](const Seen& seen) { return seen.LastFrame + 1 < frame; });
    _shown = 0;
}

float LetterSizes::Choose(float usual, float shown) {
    if (usual == _usual && shown == _shown) return _chosen;
    _usual = usual;
    _shown = shown;
    constexpr float Precision = 0.002f, MostStretched = 1.25f;
    constexpr float Largest = 400;
    float stretched = shown / usual;
    if (std::abs(stretched - 1) < Precision || IsAtRest(shown)) return _chosen = std::min(shown, Largest);
    // Twice or half the usual size, and so on, where that lies nearer.
    float steps = std::max(std::ceil(std::log2(stretched / MostStretched)), -2.0f);
    return _chosen = std::min(usual * std::exp2(steps), Largest);
}

bool LetterSizes::IsAtRest(float size) {
    if (_isAlone) return true;
    auto seen = std::find_if(_seen.begin(), _seen.end(), [size](const Seen& one) { return one.Size == size; });
    if (seen == _seen.end()) seen = _seen.insert(seen, {size, 0, 0});
    if (seen->LastFrame != _frame) seen->Frames++;
    seen->LastFrame = _frame;
    constexpr int FramesAtRest = 3;
    return seen->Frames >= FramesAtRest;
}
