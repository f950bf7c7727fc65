#include "game/cheats/cheat_tab.h"

#include <algorithm>

static std::vector<const CheatTabClass*>& All() {
    static std::vector<const CheatTabClass*> all;
    return all;
}

CheatTabClass::CheatTabClass(CheatType type, Maker* make, std::vector<SceneType> scenes)
    : _type(type), _make(make), _scenes(std::move(scenes)) {
    All().push_back(this);
}

std::vector<const CheatTabClass*> CheatTabClass::Of(SceneType scene) {
    std::vector<const CheatTabClass*> tabs;
    std::ranges::copy_if(All(), std::back_inserter(tabs),
                         [&](const CheatTabClass* tab) { return std::ranges::count(tab->_scenes, scene) > 0; });
    std::ranges::sort(tabs, {}, [](const CheatTabClass* tab) { return NameOf(tab->_type); });
    return tabs;
}

void CheatTab::Create(CheatPanel& panel, CheatForm& form, Collaborators& scene) {
    _panel = &panel;
    TakeServices(scene);
    Build(form);
}
