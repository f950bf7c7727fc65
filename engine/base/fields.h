// A record whose fields are all named like its members describes itself in one line (see records.h):
//
//     struct ShopProduct {
//         ShopProductType Type = ShopProductType::None;
//         int Count = 0;
//         FIELDS(Type, Count)
//     };
#pragma once
#include <cstddef>
#include <cstring>

#define FIELDS(...)                                                                                                    \
    void Describe(auto& field) {                                                                                       \
        static constexpr FieldNames names(#__VA_ARGS__);                                                               \
        DescribeAll(field, names.Text, __VA_ARGS__);                                                                   \
    }
/// The same behind the fields of the record that it derives from.
#define FIELDS_AFTER(Base, ...)                                                                                        \
    void Describe(auto& field) {                                                                                       \
        Base::Describe(field);                                                                                         \
        static constexpr FieldNames names(#__VA_ARGS__);                                                               \
        DescribeAll(field, names.Text, __VA_ARGS__);                                                                   \
    }

/// "Type, Count" as texts that lie one behind the other, each with its own end.
template <size_t Size>
struct FieldNames {
    char Text[Size] = {};
    constexpr explicit FieldNames(const char (&list)[Size]) {
        size_t end = 0;
        for (char letter : list)
            if (letter != ' ') Text[end++] = letter == ',' ? '\0' : letter;
    }
};

template <class... Members>
void DescribeAll(auto& field, const char* name, Members&... members) {
    ((field(name, members), name += std::strlen(name) + 1), ...);
}
