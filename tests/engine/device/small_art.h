// The data folder of these tests: the game's fonts, and a few pictures of 60 x 60 pixels, made for both sizes of
// screen. It exists from the start of the program on.
//
//     quarters    red and green below, blue and yellow above
//     frame       a red, a blue and a green stripe from left to right; 15 pixels on each side are borders
//     pill        the same stripes, but its borders meet in the middle
//     disc        white, with a soft edge; clear around it
//     middle      a white square of 18 pixels, clear around it
//     damaged     its page cannot be read
#pragma once
#include <cstdint>

constexpr uint32_t Red = 0xff0000ff, Green = 0xff00ff00, Blue = 0xffff0000, Yellow = 0xff00ffff, White = 0xffffffff,
                   Black = 0xff000000;
