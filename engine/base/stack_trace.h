// Who has called whom, one place in a line: "game(+0x1a2b3c) [0x55...]". addr2line tells the names.
#pragma once
#include <string>

/// Without this function itself and so many of its callers.
std::string StackTrace(int withoutCallers = 0);
