#include "tools/pack/page_layout.h"

namespace {
struct Area {
    int X, Y, Width, Height;
    int Right() const { return X + Width; }
    int Bottom() const { return Y + Height; }
    bool Contains(const Area& other) const {
        return other.X >= X && other.Y >= Y && other.Right() <= Right() && other.Bottom() <= Bottom();
    }
    bool Overlaps(const Area& other) const {
        return X < other.Right() && other.X < Right() && Y < other.Bottom() && other.Y < Bottom();
    }
};

/// A page that is being filled. It knows the largest free areas, which overlap each other; a rectangle goes as far
/// up as it can, then as far left.
class FillingPage {
public:
    FillingPage(int width, int height) : _free{{0, 0, width, height}} {}

    bool Add(PixelSize size, PageLayout::Place& place) {
        const Area* best = nullptr;
        for (const Area& area : _free)
            if (area.Width >= size.Width && area.Height >= size.Height &&
                (!best || std::pair(area.Y, area.X) < std::pair(best->Y, best->X)))
                best = &area;
        if (!best) return false;
        Area taken{best->X, best->Y, size.Width, size.Height};
        TakeAway(taken);
        place.X = taken.X;
        place.Y = taken.Y;
        _used = {std::max(_used.Width, taken.Right()), std::max(_used.Height, taken.Bottom())};
        return true;
    }
    /// From the upper left corner to the outermost rectangles.
    PixelSize Used() const { return _used; }

private:
    void TakeAway(const Area& taken) {
        std::vector<Area> rest;
        for (const Area& area : _free) {
            if (!area.Overlaps(taken)) continue;
            if (taken.X > area.X) rest.push_back({area.X, area.Y, taken.X - area.X, area.Height});
            if (taken.Right() < area.Right())
                rest.push_back({taken.Right(), area.Y, area.Right() - taken.Right(), area.Height});
            if (taken.Y > area.Y) rest.push_back({area.X, area.Y, area.Width, taken.Y - area.Y});
            if (taken.Bottom() < area.Bottom())
                rest.push_back({area.X, taken.Bottom(), area.Width, area.Bottom() - taken.Bottom()});
        }
        std::erase_if(_free, [&](const Area& area) { return area.Overlaps(taken); });
        for (const Area& area : rest) {
            if (std::any_of(_free.begin(), _free.end(), [&](const Area& other) { return other.Contains(area); }))
                continue;
            std::erase_if(_free, [&](const Area& other) { return area.Contains(other); });
            _free.push_back(area);
        }
    }
    std::vector<Area> _free;
    PixelSize _used;
};

/// One way to fill a page.
struct Attempt {
    PixelSize Page;
    std::vector<std::pair<size_t, PageLayout::Place>> Placed;
    std::vector<size_t> Left; // rectangles for which there was no room
    int LeftArea = 0;
};

Attempt Fill(const std::vector<PixelSize>& rectangles, const std::vector<size_t>& order, PixelSize largest) {
    Attempt attempt;
    FillingPage page(largest.Width, largest.Height);
    for (size_t index : order) {
        PageLayout::Place place;
        if (page.Add(rectangles[index], place)) {
            attempt.Placed.emplace_back(index, place);
        } else {
            attempt.Left.push_back(index);
            attempt.LeftArea += rectangles[index].Area();
        }
    }
    attempt.Page = page.Used();
    return attempt;
}
} // namespace

PageLayout LayOut(const std::vector<PixelSize>& rectangles, int longestSide) {
    PageLayout layout;
    layout.Places.resize(rectangles.size());
    std::vector<size_t> waiting;
    for (size_t index = 0; index < rectangles.size(); index++) {
        PixelSize size = rectangles[index];
        if (std::max(size.Width, size.Height) <= longestSide) {
            waiting.push_back(index);
        } else {
            layout.Places[index].Page = static_cast<int>(layout.Pages.size());
            layout.Pages.push_back(size);
        }
    }
    while (!waiting.empty()) {
        // Which order and which width of the page suit best is found by trying.
        std::optional<Attempt> best;
        for (auto key : {+[](PixelSize size) { return size.Height; }, +[](PixelSize size) { return size.Area(); },
                         +[](PixelSize size) { return std::max(size.Width, size.Height); }}) {
            std::stable_sort(waiting.begin(), waiting.end(),
                             [&](size_t a, size_t b) { return key(rectangles[a]) > key(rectangles[b]); });
            for (int width = longestSide; width > 0; width -= longestSide / 32) {
                Attempt attempt = Fill(rectangles, waiting, {width, longestSide});
                if (!best ||
                    std::pair(attempt.LeftArea, attempt.Page.Area()) < std::pair(best->LeftArea, best->Page.Area()))
                    best = std::move(attempt);
            }
        }
        for (auto [index, place] : best->Placed) {
            place.Page = static_cast<int>(layout.Pages.size());
            layout.Places[index] = place;
        }
        layout.Pages.push_back(best->Page);
        waiting = std::move(best->Left);
    }
    return layout;
}
