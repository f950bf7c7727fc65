#include "tools/pack/drawing.h"

#include <cairo.h>
#include <librsvg/rsvg.h>

namespace {
// A picture that is larger than a usual page gets one for itself; all graphics cards of the last ten years take 4096.
constexpr float LongestSide = 4094;

struct Release {
    void operator()(RsvgHandle* handle) const { g_object_unref(handle); }
    void operator()(GError* error) const { g_error_free(error); }
    void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
    void operator()(cairo_t* context) const { cairo_destroy(context); }
};
template <class T>
using Owned = std::unique_ptr<T, Release>;

[[noreturn]] void Refuse(std::string_view what, const Owned<GError>& error) {
    std::string_view reason = error->message;
    throw std::runtime_error(fmt::format("{} ({})", what, reason.substr(0, reason.find('\n'))));
}

/// Cairo's pixels: blue in the lowest byte, then green, red, alpha; colours are multiplied by alpha.
class Canvas {
public:
    explicit Canvas(PixelSize size)
        : Size(size),
          Surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, size.Width, size.Height)),
          _pixels(cairo_image_surface_get_data(Surface.get())),
          _stride(cairo_image_surface_get_stride(Surface.get())) {}
    uint32_t* Row(int y) const { return reinterpret_cast<uint32_t*>(_pixels + y * _stride); }

    PixelSize Size;
    Owned<cairo_surface_t> Surface;

private:
    unsigned char* _pixels;
    ptrdiff_t _stride;
};

void RepeatEdgesOnRim(const Canvas& canvas) {
    auto [width, height] = canvas.Size;
    std::copy_n(canvas.Row(1), width, canvas.Row(0));
    std::copy_n(canvas.Row(height - 2), width, canvas.Row(height - 1));
    for (int y = 0; y < height; y++) {
        uint32_t* row = canvas.Row(y);
        row[0] = row[1];
        row[width - 1] = row[width - 2];
    }
}

struct Bounds {
    int Left, Top, Right, Bottom; // the last two are the first that are outside
};

Bounds FindVisible(const Canvas& canvas) {
    auto [width, height] = canvas.Size;
    Bounds bounds{width, height, 0, 0};
    for (int y = 1; y < height - 1; y++) {
        const uint32_t *begin = canvas.Row(y) + 1, *end = canvas.Row(y) + width - 1;
        const uint32_t* first = std::find_if(begin, end, [](uint32_t pixel) { return pixel != 0; });
        if (first == end) continue;
        while (end[-1] == 0) end--;
        bounds = {std::min(bounds.Left, static_cast<int>(first - begin) + 1), std::min(bounds.Top, y),
                  std::max(bounds.Right, static_cast<int>(end - begin) + 1), y + 1};
    }
    if (bounds.Bottom == 0) throw std::runtime_error("nothing can be seen in it");
    return bounds;
}

/// One pixel without the multiplication by alpha. A clear one has no colour of its own, and a faint one hardly knows
/// it: they take that of their neighbourhood, or filtered edges would turn dark.
uint32_t PlainColour(const Canvas& canvas, int x, int y) {
    uint32_t pixel = canvas.Row(y)[x], alpha = pixel >> 24;
    if (alpha == 255) return pixel;
    uint32_t red = pixel >> 16 & 0xff, green = pixel >> 8 & 0xff, blue = pixel & 0xff, sum = alpha;
    if (alpha < 16) {
        red = green = blue = sum = 0;
        for (int row = std::max(y - 1, 0); row <= std::min(y + 1, canvas.Size.Height - 1); row++)
            for (int column = std::max(x - 1, 0); column <= std::min(x + 1, canvas.Size.Width - 1); column++) {
                uint32_t near = canvas.Row(row)[column];
                red += near >> 16 & 0xff;
                green += near >> 8 & 0xff;
                blue += near & 0xff;
                sum += near >> 24;
            }
        if (sum == 0) return 0;
    }
    auto plain = [sum](uint32_t colour) { return std::min(255U, (colour * 255 + sum / 2) / sum); };
    return plain(blue) | plain(green) << 8 | plain(red) << 16 | alpha << 24;
}
} // namespace

struct Drawing::Source {
    Owned<RsvgHandle> Vectors;
    Owned<cairo_surface_t> Pixels;
};

Drawing::Drawing(const std::filesystem::path& file, float enlargement) : _source(std::make_unique<Source>()) {
    _size = Open(file) * enlargement;
    if (_source->Pixels && enlargement != 1) throw std::runtime_error("cannot be enlarged: it is no SVG");
    if (std::max(_size.X, _size.Y) > LongestSide)
        throw std::runtime_error(fmt::format("is larger than {} pixels", LongestSide));
}

Vector2 Drawing::Open(const std::filesystem::path& file) {
    if (strcasecmp(file.extension().c_str(), ".png") == 0) {
        _source->Pixels.reset(cairo_image_surface_create_from_png(file.c_str()));
        if (cairo_status_t status = cairo_surface_status(_source->Pixels.get()); status != CAIRO_STATUS_SUCCESS)
            throw std::runtime_error(fmt::format("cannot be read ({})", cairo_status_to_string(status)));
        return {static_cast<float>(cairo_image_surface_get_width(_source->Pixels.get())),
                static_cast<float>(cairo_image_surface_get_height(_source->Pixels.get()))};
    }
    GError* error = nullptr;
    _source->Vectors.reset(rsvg_handle_new_from_file(file.c_str(), &error));
    if (!_source->Vectors) Refuse("cannot be read", Owned<GError>(error));
    double width = 0, height = 0;
    if (!rsvg_handle_get_intrinsic_size_in_pixels(_source->Vectors.get(), &width, &height) || width <= 0 || height <= 0)
        throw std::runtime_error("has no width and height in pixels");
    return {static_cast<float>(width), static_cast<float>(height)};
}

Drawing::~Drawing() = default;

Sprite Drawing::Draw(float scale) const {
    PixelSize size{std::max(1, static_cast<int>(std::lround(_size.X * scale))),
                   std::max(1, static_cast<int>(std::lround(_size.Y * scale)))};
    Vector2 pixel{_size.X / static_cast<float>(size.Width), _size.Y / static_cast<float>(size.Height)};
    Canvas canvas({size.Width + 2, size.Height + 2});
    {
        Owned<cairo_t> context(cairo_create(canvas.Surface.get()));
        cairo_translate(context.get(), 1, 1);
        cairo_scale(context.get(), 1 / pixel.X, 1 / pixel.Y);
        cairo_rectangle(context.get(), 0, 0, _size.X, _size.Y);
        cairo_clip(context.get());
        if (_source->Pixels) {
            cairo_set_source_surface(context.get(), _source->Pixels.get(), 0, 0);
            cairo_pattern_set_filter(cairo_get_source(context.get()), CAIRO_FILTER_BEST);
            cairo_pattern_set_extend(cairo_get_source(context.get()), CAIRO_EXTEND_PAD);
            cairo_paint(context.get());
        } else {
            RsvgRectangle area{0, 0, _size.X, _size.Y};
            GError* error = nullptr;
            if (!rsvg_handle_render_document(_source->Vectors.get(), context.get(), &area, &error))
                Refuse("cannot be drawn", Owned<GError>(error));
        }
    }
    cairo_surface_flush(canvas.Surface.get());

    RepeatEdgesOnRim(canvas);
    Bounds visible = FindVisible(canvas);
    Sprite sprite{.Size = {visible.Right - visible.Left + 2, visible.Bottom - visible.Top + 2}};
    sprite.Pixels.reserve(static_cast<size_t>(sprite.Size.Area()));
    for (int y = visible.Top - 1; y <= visible.Bottom; y++)
        for (int x = visible.Left - 1; x <= visible.Right; x++) sprite.Pixels.push_back(PlainColour(canvas, x, y));
    // The canvas counts from the upper left corner of its rim.
    auto left = static_cast<float>(visible.Left - 1), right = static_cast<float>(visible.Right - 1),
         top = static_cast<float>(visible.Top - 1), bottom = static_cast<float>(visible.Bottom - 1);
    sprite.Visible = {{left * pixel.X, _size.Y - bottom * pixel.Y}, {right * pixel.X, _size.Y - top * pixel.Y}};
    return sprite;
}

void Sprite::MakeGrey() {
    for (uint32_t& pixel : Pixels) {
        uint32_t grey = ((pixel >> 16 & 0xff) * 77 + (pixel >> 8 & 0xff) * 150 + (pixel & 0xff) * 29) >> 8;
        pixel = grey | grey << 8 | grey << 16 | (pixel & 0xff000000);
    }
}
