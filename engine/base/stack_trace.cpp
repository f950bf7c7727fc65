/*
 * Walks the call stack with backtrace and joins the symbol lines with newlines, innermost first.
 */
#include "engine/base/stack_trace.h"

#include <cstdlib>
#include <execinfo.h>
#include <iterator>
#include <memory>

std::string StackTrace(int withoutCallers) {
    void* frames[48];
    int count = backtrace(frames, std::size(frames));
    std::unique_ptr<char*, void (*)(void*)> names(backtrace_symbols(frames, count), &std::free);
    std::string trace;
    // Frame 0 is this function; without memory for the names the trace stays empty.
    for (int i = 1 + withoutCallers; names && i < count; i++) {
        if (!trace.empty()) trace += '\n';
        trace += names.get()[i];
    }
    return trace;
}
