// What is wrong with the content. The builder goes on after a mistake, so that designers see all of them at once.
#pragma once
#include <algorithm>
#include <functional>
#include <string>
#include <vector>

class Problems {
public:
    /// Two checks may find the same one.
    void Add(std::string problem) {
        if (std::find(_all.begin(), _all.end(), problem) == _all.end()) _all.push_back(std::move(problem));
    }
    /// Runs a step; what it throws is a problem.
    void Try(const std::function<void()>& step) {
        try {
            step();
        } catch (const std::exception& error) {
            Add(error.what());
        }
    }
    const std::vector<std::string>& All() const { return _all; }

private:
    std::vector<std::string> _all;
};
