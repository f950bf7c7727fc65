// Whole database files: checked before they are trusted, and never lost.
#pragma once
#include <optional>
#include <string>
#include <string_view>

/// What is wrong with the file; empty for an intact database. Fails when the file cannot be looked at.
std::string FindDamage(const std::string& path);
/// Gives a damaged database another name, says so in the log, and returns it. None when the file is intact or missing.
std::optional<std::string> SetAsideIfDamaged(const std::string& path);
/// Puts a copy of a database at the path: written under another name, checked, and only then renamed. When it is
/// damaged, this fails and the old file stays. Nobody may have the old file open.
void WriteDatabaseFile(const std::string& path, std::string_view content);
