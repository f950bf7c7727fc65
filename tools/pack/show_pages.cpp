#include "tools/pack/show_pages.h"
#include "engine/device/atlas_file.h"

#include <cairo.h>

namespace {
double Megabytes(const AtlasInfo& atlas) {
    size_t bytes = 0;
    for (const AtlasInfo::Page& page : atlas.Pages) bytes += page.Memory();
    return static_cast<double>(bytes) / 1e6;
}

AtlasIndex OpenIndex(const std::filesystem::path& data, const std::string& screen) {
    return AtlasIndex((data / "art" / screen).string());
}
} // namespace

void ListAtlases(const std::filesystem::path& data) {
    AtlasIndex large = OpenIndex(data, "1080"), small = OpenIndex(data, "720");
    fmt::print("{:32} {:>5} {:>9} {:>9}\n", "atlas", "pages", "MB (1080)", "MB (720)");
    double largeSum = 0, smallSum = 0;
    for (size_t index = 0; index < large.Atlases().size(); index++) {
        const AtlasInfo& atlas = large.Atlases()[index];
        double largeSize = Megabytes(atlas), smallSize = Megabytes(small.Atlases()[index]);
        fmt::print("{:32} {:5} {:9.1f} {:9.1f}\n", atlas.Name, atlas.Pages.size(), largeSize, smallSize);
        largeSum += largeSize;
        smallSum += smallSize;
    }
    fmt::print("{:38} {:9.1f} {:9.1f}\n", "all", largeSum, smallSum);
}

void ShowPages(const std::filesystem::path& data, const std::string& atlas, const std::string& picture) {
    size_t slash = std::min(atlas.find('/'), atlas.size());
    AtlasIndex index = OpenIndex(data, atlas.substr(0, slash));
    auto info = std::find_if(index.Atlases().begin(), index.Atlases().end(),
                             [&](const AtlasInfo& one) { return "/" + one.Name == atlas.substr(slash); });
    if (info == index.Atlases().end()) throw std::runtime_error(fmt::format("there is no atlas {}", atlas));

    int width = 0, height = 0;
    for (const AtlasInfo::Page& page : info->Pages) {
        width += page.Width;
        height = std::max<int>(height, page.Height);
    }
    cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height);
    int left = 0;
    for (size_t number = 0; number < info->Pages.size(); number++) {
        AtlasPage page = index.ReadPage(static_cast<size_t>(info - index.Atlases().begin()), number);
        const uint8_t* pixel = page.Pixels.get();
        for (int y = 0; y < page.Height; y++) {
            uint8_t* row = cairo_image_surface_get_data(surface) + y * cairo_image_surface_get_stride(surface);
            for (uint8_t* target = row + 4 * left; target < row + 4 * (left + page.Width); target += 4, pixel += 4) {
                auto multiplied = [&](int colour) {
                    return static_cast<uint8_t>((pixel[colour] * pixel[3] + 127) / 255);
                };
                for (int colour = 0; colour < 3; colour++) target[colour] = multiplied(colour);
                target[3] = pixel[3];
            }
        }
        left += page.Width;
    }
    cairo_surface_mark_dirty(surface);
    cairo_status_t status = cairo_surface_write_to_png(surface, picture.c_str());
    cairo_surface_destroy(surface);
    if (status != CAIRO_STATUS_SUCCESS)
        throw std::runtime_error(fmt::format("{}: {}", picture, cairo_status_to_string(status)));
}
