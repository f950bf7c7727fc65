// How a store makes and reads a document whose type only its callers know (user_game_data.h, config_provider.h).
#pragma once
#include "engine/data/json.h"

#include <memory>

struct DocumentClass {
    const std::type_info* Type;
    std::shared_ptr<void> (*Make)();
    const ValueType& (*Describe)();
};

template <class T>
inline const DocumentClass DocumentClassOf{&typeid(T), []() -> std::shared_ptr<void> { return std::make_shared<T>(); },
                                           &DocumentType<T>};
