// Counts how often this test program takes memory from the heap.
#pragma once

int Allocations();
