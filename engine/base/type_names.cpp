#include "engine/base/type_names.h"

#include <algorithm>
#include <cstdlib>
#include <cxxabi.h>

std::string TypeName(const std::type_info& type) { return TypeName(type.name()); }

std::string TypeName(const char* mangled) {
    int status = 0;
    char* name = abi::__cxa_demangle(mangled, nullptr, nullptr, &status);
    std::string result = name ? name : mangled;
    std::free(name);
    const std::string hidden = "(anonymous namespace)::"; // says nothing to a reader
    for (size_t at; (at = result.find(hidden)) != result.npos;) result.erase(at, hidden.size());
    const std::string shared = "std::shared_ptr<"; // what is shared counts
    if (result.starts_with(shared)) {
        result.erase(0, shared.size());
        result.erase(std::min(result.find(" const>"), result.rfind('>')));
    }
    return result;
}
