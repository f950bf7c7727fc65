// Small sums that must come out the same everywhere.
#pragma once
#include <cstdint>
#include <optional>
#include <string_view>

/// Rounds to so many decimals; a half goes to the even neighbour: 2.5 gives 2, and 2.25 to one decimal gives 2.2.
double RoundHalfToEven(double number, int decimals = 0);

/// A text that is nothing but a whole number: "-12". Nothing for any other text, and for what no int holds.
std::optional<int> ReadWhole(std::string_view text);

/// Cuts off the fraction. What is too large for an int, endless included, gives the largest or the smallest one.
int Truncate(double number);

/// A sum that stops at the largest and at the smallest int.
int AddClamped(int a, int b);

/// Between 0 and 1.
inline float Clamp01(float number) { return number < 0 ? 0 : number > 1 ? 1 : number; }

/// A hash that stays the same on every machine and in every release, so it may be stored.
int32_t HashOf(std::string_view text);
