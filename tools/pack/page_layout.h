// Lays rectangles on pages so that little room is lost.
#pragma once
#include <vector>

struct PixelSize {
    int Width = 0, Height = 0;
    int Area() const { return Width * Height; }
};

struct PageLayout {
    struct Place {
        int Page = 0, X = 0, Y = 0;
    };
    std::vector<PixelSize> Pages; // no larger than needed
    std::vector<Place> Places;    // one for each rectangle
};

/// No side of a page is longer than `longestSide`, except that a rectangle which is larger gets a page for itself.
PageLayout LayOut(const std::vector<PixelSize>& rectangles, int longestSide);
