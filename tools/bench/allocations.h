// Counts how often this thread asks for memory. Linking allocations.cpp replaces operator new of the whole program.
#pragma once
#include <cstddef>

size_t Allocations();
