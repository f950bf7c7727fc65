// Compares names the way people do: Level2 stands before Level10.
#pragma once
#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

class HumanStringSorter {
public:
    /// -1, 0 or 1. A missing text equals everything, and of two texts that begin alike the shorter one stands last:
    /// this is no strict order, so std::sort must not have it.
    static int InnerCompare(const std::string* x, const std::string* y);
    static int InnerCompare(const std::string& x, const std::string& y) { return InnerCompare(&x, &y); }

    /// Sorts a list by the names of its elements.
    template <class T, class NameOfElement>
    static void Sort(std::vector<T>& list, NameOfElement name) {
        for (size_t i = 1; i < list.size(); i++)
            for (size_t j = i; j > 0 && InnerCompare(name(list[j - 1]), name(list[j])) > 0; j--)
                std::swap(list[j - 1], list[j]);
    }
};
