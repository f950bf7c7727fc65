// What the stores of documents must know of a type, so that only their few templates know the type itself.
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
