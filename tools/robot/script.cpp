/*
 * Splits a script into steps and hands out their arguments as text or numbers. Reading checks only
 * the quoting; a missing or malformed argument throws later, when an accessor asks for it.
 */
#include "tools/robot/script.h"

#include <charconv>
#include <sstream>
#include <stdexcept>

const std::string& ScriptStep::TextArgument(size_t index) const {
    if (index >= Arguments.size()) throw std::runtime_error("\"" + Word + "\" needs more words behind it");
    return Arguments[index];
}

double ScriptStep::NumberArgument(size_t index) const {
    const std::string& text = TextArgument(index);
    double number = 0;
    // Parsing "10s" gives 10 without an error, so the end must be checked too.
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc{} || end != text.data() + text.size())
        throw std::runtime_error("\"" + text + "\" is no number");
    return number;
}

// Only a missing argument gives the usual; a malformed one still throws.
double ScriptStep::NumberArgument(size_t index, double usual) const {
    return index < Arguments.size() ? NumberArgument(index) : usual;
}

std::vector<ScriptStep> ReadScript(std::string_view text) {
    std::vector<ScriptStep> steps;
    std::istringstream lines{std::string(text)};
    std::string line;
    for (int number = 1; std::getline(lines, line); number++) {
        std::vector<std::string> words;
        size_t at = 0;
        // A "#" inside a word, as in a#b, stays part of it.
        while ((at = line.find_first_not_of(" \t\r", at)) != line.npos && line[at] != '#') {
            std::string word;
            if (line[at] == '"') {
                for (at++; at < line.size() && line[at] != '"'; at++) {
                    // The character after a backslash is taken as it is, so \" does not end the
                    // word.
                    if (line[at] == '\\' && at + 1 < line.size()) at++;
                    word += line[at];
                }
                if (at == line.size())
                    throw std::runtime_error("line " + std::to_string(number) + ": a quotation mark is missing");
                at++;
            } else {
                size_t end = std::min(line.find_first_of(" \t\r", at), line.size());
                word = line.substr(at, end - at);
                at = end;
            }
            words.push_back(std::move(word));
        }
        // Skipped lines still count in the number, and front() below needs a word.
        if (words.empty()) continue;
        ScriptStep step{number, line, words.front(), {}};
        step.Arguments.assign(words.begin() + 1, words.end());
        steps.push_back(std::move(step));
    }
    return steps;
}
