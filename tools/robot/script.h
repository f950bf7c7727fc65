// A robot's script: one step a line, a word and what belongs to it. "#" begins a comment.
//
//     tap "Play" 10            # waits up to 10 seconds for it
//     see "Level 1"
#pragma once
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
};

/// Throws an error that names the line when a quotation mark is missing.
std::vector<ScriptStep> ReadScript(std::string_view text);
