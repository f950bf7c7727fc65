#include "engine/device/atlas_file.h"

#include <cstdio>
#include <zstd.h>

namespace {
using Bytes = std::unique_ptr<uint8_t[]>;

[[noreturn]] void Refuse(const std::string& file, std::string_view reason) {
    throw std::runtime_error(fmt::format("{} {}: build the game again", file, reason));
}

/// `size` bytes from `offset` on, or the whole file from there.
std::vector<uint8_t> ReadPart(const std::string& path, size_t offset, std::optional<size_t> size) {
    std::unique_ptr<std::FILE, int (*)(std::FILE*)> file(std::fopen(path.c_str(), "rb"), &std::fclose);
    if (!file) Refuse(path, "is missing");
    if (!size) {
        std::fseek(file.get(), 0, SEEK_END);
        size = static_cast<size_t>(std::max(std::ftell(file.get()), 0L));
    }
    std::vector<uint8_t> bytes(*size);
    std::fseek(file.get(), static_cast<long>(offset), SEEK_SET);
    if (std::fread(bytes.data(), 1, bytes.size(), file.get()) != bytes.size()) Refuse(path, "is cut off");
    return bytes;
}

/// The content of a zstd frame, which must have the size that the caller expects.
Bytes Unpack(const std::string& path, const std::vector<uint8_t>& packed, size_t size) {
    Bytes bytes = std::make_unique_for_overwrite<uint8_t[]>(size);
    if (ZSTD_getFrameContentSize(packed.data(), packed.size()) != size ||
        ZSTD_decompress(bytes.get(), size, packed.data(), packed.size()) != size)
        Refuse(path, "is damaged");
    return bytes;
}

/// Reads described records from bytes, as AtlasIndex::Version defines them.
class RecordReader {
public:
    RecordReader(const uint8_t* bytes, size_t size) : _next(bytes), _left(size) {}

    void operator()(const char*, auto& value) { Read(value); }
    void Read(std::string& text) {
        uint32_t length = ReadLength();
        if (length > _left) _isWhole = false;
        if (!_isWhole) return;
        text.resize(length);
        Take(text.data(), length);
    }
    template <class T>
    void Read(std::vector<T>& list) {
        for (uint32_t length = ReadLength(); length > 0 && _isWhole; length--) Read(list.emplace_back());
    }
    template <class T>
    void Read(T& value) {
        if constexpr (std::is_trivially_copyable_v<T>)
            Take(&value, sizeof(T));
        else
            value.Describe(*this);
    }
    /// Whether the bytes were enough for everything, and nothing is left over.
    bool IsWhole() const { return _isWhole && _left == 0; }

private:
    uint32_t ReadLength() {
        uint32_t length = 0;
        Take(&length, sizeof(length));
        return length;
    }
    void Take(void* target, size_t size) {
        if (size > _left) _isWhole = false;
        if (!_isWhole) return;
        std::memcpy(target, _next, size);
        _next += size;
        _left -= size;
    }
    const uint8_t* _next;
    size_t _left;
    bool _isWhole = true;
};

bool LiesOnItsPage(const AtlasPicture& picture, const std::vector<AtlasInfo>& atlases) {
    if (picture.Atlas >= atlases.size() || picture.Page >= atlases[picture.Atlas].Pages.size()) return false;
    const AtlasInfo::Page& page = atlases[picture.Atlas].Pages[picture.Page];
    return picture.X + picture.Width <= page.Width && picture.Y + picture.Height <= page.Height;
}
} // namespace

AtlasIndex::AtlasIndex(std::string folder) : _folder(std::move(folder)) {
    std::string path = _folder + "/index";
    std::vector<uint8_t> packed = ReadPart(path, 0, std::nullopt);
    constexpr size_t LargestIndex = 64 << 20;
    size_t size = ZSTD_getFrameContentSize(packed.data(), packed.size());
    if (size > LargestIndex) Refuse(path, "is damaged");
    Bytes bytes = Unpack(path, packed, size);

    RecordReader reader(bytes.get(), size);
    uint32_t version = 0;
    reader.Read(version);
    if (version != Version) Refuse(path, "is of another version");
    reader.Read(_atlases);
    reader.Read(_pictures);
    if (!reader.IsWhole() || !std::all_of(_pictures.begin(), _pictures.end(), [&](const AtlasPicture& picture) {
            return LiesOnItsPage(picture, _atlases);
        }))
        Refuse(path, "is damaged");
}

const AtlasPicture* AtlasIndex::Find(std::string_view name) const {
    auto found =
        std::lower_bound(_pictures.begin(), _pictures.end(), name,
                         [](const AtlasPicture& picture, std::string_view text) { return picture.Name < text; });
    return found != _pictures.end() && found->Name == name ? &*found : nullptr;
}

AtlasPage AtlasIndex::ReadPage(size_t atlas, size_t page, const std::string& file) const {
    const AtlasInfo::Page& place = _atlases.at(atlas).Pages.at(page);
    std::vector<uint8_t> packed = ReadPart(file, place.Offset, place.PackedSize);
    return {place.Width, place.Height, Unpack(file, packed, place.Memory())};
}
