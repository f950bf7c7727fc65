// A robot's script: one step a line, a word and what belongs to it. "#" begins a comment.
//
//     tap "Play" 10            # waits up to 10 seconds for it
//     see "Level 1"
#pragma once
#include "engine/base/enumerations.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct ScriptStep {
    int Line = 0;
    std::string Text; // as written, for messages
    std::string Word;
    std::vector<std::string> Arguments;

    const std::string& TextArgument(size_t index) const;
    double NumberArgument(size_t index) const;
    /// Given, or the usual.
    double NumberArgument(size_t index, double usual) const;
    /// What the game calls so.
    template <class Name>
    Name NamedArgument(size_t index, const char* what) const {
        auto name = FromName<Name>(TextArgument(index));
        if (!name) throw std::runtime_error(fmt::format("there is no {} \"{}\"", what, TextArgument(index)));
        return *name;
    }
    /// All of them from there on.
    template <class Name>
    std::vector<Name> NamedArguments(size_t first, const char* what) const {
        std::vector<Name> names;
        for (size_t i = first; i < Arguments.size(); i++) names.push_back(NamedArgument<Name>(i, what));
        return names;
    }
};

/// Throws an error that names the line when a quotation mark is missing.
std::vector<ScriptStep> ReadScript(std::string_view text);
