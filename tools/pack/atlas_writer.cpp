#include "tools/pack/atlas_writer.h"
#include "tools/pack/packed_folder.h"

#include <zstd.h>

namespace {
// Pages of this size are quickly read, and every graphics card takes them.
constexpr int LongestSide = 2048;
// Higher levels gain little: twice the time for each percent.
constexpr int CompressionLevel = 9;

std::string Compress(const void* data, size_t size) {
    std::unique_ptr<ZSTD_CCtx, size_t (*)(ZSTD_CCtx*)> context(ZSTD_createCCtx(), &ZSTD_freeCCtx);
    ZSTD_CCtx_setParameter(context.get(), ZSTD_c_compressionLevel, CompressionLevel);
    ZSTD_CCtx_setParameter(context.get(), ZSTD_c_checksumFlag, 1);
    std::string packed(ZSTD_compressBound(size), '\0');
    size_t packedSize = ZSTD_compress2(context.get(), packed.data(), packed.size(), data, size);
    if (ZSTD_isError(packedSize)) throw std::runtime_error(ZSTD_getErrorName(packedSize));
    packed.resize(packedSize);
    return packed;
}

/// The counterpart of the engine's reader.
class RecordWriter {
public:
    void operator()(const char*, auto& value) { Write(value); }
    void Write(std::string& text) {
        WriteLength(text.size());
        Bytes += text;
    }
    template <class T>
    void Write(std::vector<T>& list) {
        WriteLength(list.size());
        for (T& element : list) Write(element);
    }
    template <class T>
    void Write(T& value) {
        if constexpr (std::is_trivially_copyable_v<T>)
            Bytes.append(reinterpret_cast<const char*>(&value), sizeof(T));
        else
            value.Describe(*this);
    }
    std::string Bytes;

private:
    void WriteLength(size_t length) {
        auto number = static_cast<uint32_t>(length);
        Write(number);
    }
};

using Page = std::vector<uint32_t>;

void CopyOnPage(const Sprite& sprite, Page& page, int pageWidth, PageLayout::Place place) {
    for (int y = 0; y < sprite.Size.Height; y++)
        std::copy_n(sprite.Pixels.begin() + static_cast<ptrdiff_t>(y) * sprite.Size.Width, sprite.Size.Width,
                    page.begin() + static_cast<ptrdiff_t>(place.Y + y) * pageWidth + place.X);
}
} // namespace

PackedAtlas WriteAtlas(const PackedFolder& data, const std::string& folder, const std::string& name,
                       const std::string& file, const std::vector<DrawnPicture>& pictures) {
    // Which sprite each picture shows.
    std::vector<const Sprite*> sprites;
    std::vector<PixelSize> sizes;
    std::vector<size_t> spriteOf;
    for (const DrawnPicture& picture : pictures) {
        const Sprite& sprite = picture.Sprite;
        auto equal = std::find_if(sprites.begin(), sprites.end(), [&](const Sprite* other) {
            return other->Size.Width == sprite.Size.Width && other->Pixels == sprite.Pixels;
        });
        spriteOf.push_back(static_cast<size_t>(equal - sprites.begin()));
        if (equal != sprites.end()) continue;
        sprites.push_back(&sprite);
        sizes.push_back(sprite.Size);
    }

    PageLayout layout = LayOut(sizes, LongestSide);
    std::vector<Page> pages;
    pages.reserve(layout.Pages.size());
    for (PixelSize size : layout.Pages) pages.emplace_back(size.Area());
    for (size_t index = 0; index < sprites.size(); index++) {
        PageLayout::Place place = layout.Places[index];
        CopyOnPage(*sprites[index], pages[place.Page], layout.Pages[place.Page].Width, place);
    }

    PackedAtlas atlas{{name, file, {}}, {}};
    std::string content;
    for (size_t index = 0; index < pages.size(); index++) {
        std::string packed = Compress(pages[index].data(), pages[index].size() * sizeof(uint32_t));
        atlas.Info.Pages.push_back({static_cast<uint16_t>(layout.Pages[index].Width),
                                    static_cast<uint16_t>(layout.Pages[index].Height),
                                    static_cast<uint32_t>(content.size()), static_cast<uint32_t>(packed.size())});
        content += packed;
    }
    data.Write(folder + "/" + file, content);

    for (size_t index = 0; index < pictures.size(); index++) {
        const auto& [picture, size, sprite] = pictures[index];
        PageLayout::Place place = layout.Places[spriteOf[index]];
        atlas.Pictures.push_back({.Name = picture->Name,
                                  .Page = static_cast<uint16_t>(place.Page),
                                  .X = static_cast<uint16_t>(place.X + 1), // inside of the rim
                                  .Y = static_cast<uint16_t>(place.Y + 1),
                                  .Width = static_cast<uint16_t>(sprite.Size.Width - 2),
                                  .Height = static_cast<uint16_t>(sprite.Size.Height - 2),
                                  .Size = size,
                                  .Visible = sprite.Visible,
                                  .Sharpness = picture->Sharpness,
                                  .Borders = picture->Borders,
                                  .Content = picture->Content});
    }
    return atlas;
}

void WriteIndex(const PackedFolder& data, const std::string& folder, const std::vector<PackedAtlas>& atlases) {
    std::vector<AtlasInfo> infos;
    std::vector<AtlasPicture> pictures;
    for (const PackedAtlas& atlas : atlases) {
        for (AtlasPicture picture : atlas.Pictures) {
            picture.Atlas = static_cast<uint16_t>(infos.size());
            pictures.push_back(std::move(picture));
        }
        infos.push_back(atlas.Info);
    }
    std::sort(pictures.begin(), pictures.end(),
              [](const AtlasPicture& a, const AtlasPicture& b) { return a.Name < b.Name; });

    RecordWriter writer;
    uint32_t version = AtlasIndex::Version;
    writer.Write(version);
    writer.Write(infos);
    writer.Write(pictures);
    data.Write(folder + "/index", Compress(writer.Bytes.data(), writer.Bytes.size()));
}
