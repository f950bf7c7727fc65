#include "game/frame/basics/auth_info.h"

#include "engine/base/text.h"

void AuthInfo::SetName(std::string_view name) {
    _name.clear();
    for (char32_t letter : Characters(name))
        if (IsWordCharacter(letter)) AppendCharacter(_name, letter);
}
