// The pages of the atlases that are in memory. They are read on threads of their own and then handed to the graphics
// card, a little in each frame, so that no frame takes longer. A page that nobody shows any more stays for a few
// seconds: the next scene often shows it again.
#pragma once
#include <cstddef>
#include <cstdint>
#include <memory>

class AtlasIndex;
class Texture;

class AtlasPages {
public:
    /// The texture of a page; its handle is null until the pixels have arrived. Whoever shows the page holds it.
    static std::shared_ptr<Texture> Get(const std::shared_ptr<const AtlasIndex>& index, uint16_t atlas, uint16_t page);

    /// Once a frame, while a screen is open.
    static void Step();
    /// Whether nothing is on its way.
    static bool AreReady();
    /// Waits until that is so.
    static void Finish();
    /// All textures are empty: the pages that are shown are read again.
    static void Lose();
    /// Bytes of texture memory in use.
    static size_t Memory();
};
