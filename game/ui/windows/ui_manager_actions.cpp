#include "game/ui/windows/ui_manager_actions.h"

UIManagerActionData& UIManagerActionBuilder::Build(UIManagerActionData action) {
    if (_freeDatas.empty()) return *_all.emplace_back(std::make_unique<UIManagerActionData>(std::move(action)));
    UIManagerActionData& free = *_freeDatas.front();
    _freeDatas.pop_front();
    return free = std::move(action);
}
