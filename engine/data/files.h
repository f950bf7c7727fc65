// Whole files, read and written safely. All errors are std::system_error with the file's path in the text.
#pragma once
#include <string>
#include <string_view>

std::string ReadFile(const std::string& path);
/// Writes a new file beside the old one, waits until it is on the disk, and then takes the old one's place: after a
/// power cut there is either the old file or the new one, never a part.
void WriteFile(const std::string& path, std::string_view content);
/// Gives a finished file its name, for good, in place of a file that has it already.
void RenameFile(const std::string& from, const std::string& to);
/// Gives a damaged file another name in its folder, so that it is neither read again nor lost. Returns the new path.
std::string SetFileAside(const std::string& path);

/// As browsers and desktops name it: "file:///home/mia/a%20game/page.html".
std::string FileAddress(const std::string& path);

/// Keeps other programs from working with the same files, for as long as this object lives or the program runs. Fails
/// when one of them already does.
class FileLock {
public:
    explicit FileLock(const std::string& path);
    FileLock(const FileLock&) = delete;
    FileLock& operator=(const FileLock&) = delete;
    ~FileLock();

private:
    int _number;
};
