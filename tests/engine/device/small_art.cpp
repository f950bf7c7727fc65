#include "tests/engine/device/small_art.h"

#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"
#include "engine/device/atlas_file.h"

#include <zstd.h>

namespace {

constexpr float Size = 60;

/// Pages have blue in the lowest byte, the tests' colours red.
uint32_t OnPage(uint32_t color) { return (color & 0xff00ff00) | (color & 0xff) << 16 | (color >> 16 & 0xff); }

struct Drawing {
    const char* Name;
    float Low, High; // the visible part, the same on both axes
    float Border;
    uint32_t (*ColorAt)(float x, float y); // y runs up
};
uint32_t Stripes(float x, float) { return x < 15 ? Red : x < 45 ? Blue : Green; }
const Drawing drawings[] = {
    {"disc", 0, Size, 0,
     [](float x, float y) {
         float inside = std::clamp(28 - std::hypot(x - Size / 2, y - Size / 2), 0.0f, 4.0f) / 4;
         return static_cast<uint32_t>(inside * 255) << 24 | 0xffffff;
     }},
    {"frame", 0, Size, 15, &Stripes},
    {"middle", 21, 39, 0, [](float x, float y) { return x > 21 && x < 39 && y > 21 && y < 39 ? White : 0xffffff; }},
    {"pill", 0, Size, Size / 2, &Stripes},
    {"quarters", 0, Size, 0,
     [](float x, float y) { return y < Size / 2 ? (x < Size / 2 ? Red : Green) : (x < Size / 2 ? Blue : Yellow); }},
};

/// The counterpart of the engine's reader.
struct Writer {
    std::string Bytes;
    void operator()(const char*, auto& value) { Write(value); }
    template <class T>
    void Write(T& value) {
        if constexpr (std::is_trivially_copyable_v<T>) {
            Bytes.append(reinterpret_cast<const char*>(&value), sizeof value);
        } else if constexpr (requires { value.Describe(*this); }) {
            value.Describe(*this);
        } else {
            auto length = static_cast<uint32_t>(value.size());
            Write(length);
            for (auto& element : value) Write(element);
        }
    }
};

std::string Pack(const std::string& content) {
    std::string packed(ZSTD_compressBound(content.size()), '\0');
    packed.resize(ZSTD_compress(packed.data(), packed.size(), content.data(), content.size(), 1));
    return packed;
}

void WriteSet(const std::string& folder, float scale) {
    constexpr int Rim = 1;
    int size = static_cast<int>(Size * scale), step = size + 2 * Rim,
        width = step * static_cast<int>(std::size(drawings));
    std::vector<uint32_t> page(size_t{1} * width * step);
    std::vector<AtlasPicture> pictures;
    for (int number = 0; const Drawing& drawing : drawings) {
        for (int y = 0; y < step; y++)
            for (int x = 0; x < step; x++) {
                auto place = [&](int pixel) {
                    return (static_cast<float>(std::clamp(pixel - Rim, 0, size - 1)) + 0.5f) / scale;
                };
                page[y * width + number * step + x] = OnPage(drawing.ColorAt(place(x), Size - place(y)));
            }
        int low = static_cast<int>(drawing.Low * scale), seen = static_cast<int>((drawing.High - drawing.Low) * scale);
        float border = drawing.Border;
        pictures.push_back({.Name = drawing.Name,
                            .X = static_cast<uint16_t>(number * step + Rim + low),
                            .Y = static_cast<uint16_t>(Rim + size - low - seen),
                            .Width = static_cast<uint16_t>(seen),
                            .Height = static_cast<uint16_t>(seen),
                            .Size = {Size, Size},
                            .Visible = {{drawing.Low, drawing.Low}, {drawing.High, drawing.High}},
                            .Borders = {border, border, border, border},
                            .Content = {}});
        number++;
    }
    AtlasPicture damaged;
    damaged.Name = "damaged";
    damaged.Atlas = 1;
    damaged.Width = damaged.Height = 4;
    damaged.Size = {4, 4};
    pictures.insert(pictures.begin(), damaged);

    std::string packed = Pack({reinterpret_cast<const char*>(page.data()), page.size() * 4});
    WriteFile(folder + "/small", packed);
    WriteFile(folder + "/damaged", "no page at all");
    auto pageSize = static_cast<uint16_t>(width);
    std::vector<AtlasInfo> atlases{
        {"small", "small", {{pageSize, static_cast<uint16_t>(step), 0, static_cast<uint32_t>(packed.size())}}},
        {"damaged", "damaged", {{4, 4, 0, 10}}}};
    Writer index;
    uint32_t version = AtlasIndex::Version;
    index.Write(version);
    index.Write(atlases);
    index.Write(pictures);
    WriteFile(folder + "/index", Pack(index.Bytes));
}

struct SmallArt {
    TemporaryFolder Folder;
    SmallArt() {
        std::filesystem::create_directories(Folder / "art/1080");
        std::filesystem::create_directories(Folder / "art/720");
        WriteSet(Folder / "art/1080", 1);
        WriteSet(Folder / "art/720", 2.0f / 3);
        auto fonts = std::filesystem::path(__FILE__).parent_path() / "../../../assets/fonts";
        std::filesystem::create_directory_symlink(fonts.lexically_normal(), Folder / "fonts");
        setenv("PLUMVALE_DATA", (Folder / ".").c_str(), 1);
    }
};
const SmallArt smallArt;

} // namespace
