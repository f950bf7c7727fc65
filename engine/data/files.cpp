#include "engine/data/files.h"

#include <cerrno>
#include <fcntl.h>
#include <filesystem>
#include <sys/file.h>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>

namespace {

[[noreturn]] void Fail(const char* action, const std::string& path) {
    int reason = errno;
    throw std::system_error(reason, std::generic_category(), std::string("cannot ") + action + " " + path);
}

class OpenFile {
public:
    OpenFile(const std::string& path, int flags, const char* action)
        : _number(open(path.c_str(), flags | O_CLOEXEC, 0644)) {
        if (_number < 0) Fail(action, path);
    }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;
    ~OpenFile() { close(_number); }
    int Number() const { return _number; }

private:
    int _number;
};

} // namespace

std::string ReadFile(const std::string& path) {
    OpenFile file(path, O_RDONLY, "read");
    struct stat about{};
    if (fstat(file.Number(), &about) != 0) Fail("read", path);
    std::string content(static_cast<size_t>(about.st_size), '\0');
    size_t done = 0;
    while (done < content.size()) {
        ssize_t count = read(file.Number(), content.data() + done, content.size() - done);
        if (count < 0 && errno == EINTR) continue;
        if (count < 0) Fail("read", path);
        if (count == 0) break;
        done += static_cast<size_t>(count);
    }
    content.resize(done);
    return content;
}

void WriteFile(const std::string& path, std::string_view content) {
    std::string newPath = path + ".new";
    try {
        OpenFile file(newPath, O_WRONLY | O_CREAT | O_TRUNC, "write");
        while (!content.empty()) {
            ssize_t count = write(file.Number(), content.data(), content.size());
            if (count < 0 && errno == EINTR) continue;
            if (count < 0) Fail("write", newPath);
            content.remove_prefix(static_cast<size_t>(count));
        }
        if (fsync(file.Number()) != 0) Fail("write", newPath);
    } catch (...) {
        unlink(newPath.c_str()); // on a full disk, half a file would take the last of the space
        throw;
    }
    RenameFile(newPath, path);
}

void RenameFile(const std::string& from, const std::string& to) {
    if (rename(from.c_str(), to.c_str()) != 0) Fail("write", to);
    // The new name itself is on the disk only once the folder is.
    std::filesystem::path folder = std::filesystem::path(to).parent_path();
    fsync(OpenFile(folder.empty() ? "." : folder.string(), O_RDONLY | O_DIRECTORY, "open the folder of").Number());
}

std::string SetFileAside(const std::string& path) {
    std::string newPath;
    for (int number = 1; newPath.empty() || std::filesystem::exists(newPath); number++)
        newPath = path + ".damaged" + std::to_string(number);
    if (rename(path.c_str(), newPath.c_str()) != 0) Fail("set aside", path);
    return newPath;
}

std::string FileAddress(const std::string& path) {
    std::string address = "file://";
    for (char letter : std::filesystem::absolute(path).lexically_normal().string()) { // a folder may have any name
        bool isPlain = std::isalnum(static_cast<unsigned char>(letter)) || std::strchr("/-_.~", letter);
        address += isPlain ? std::string(1, letter) : fmt::format("%{:02X}", static_cast<unsigned char>(letter));
    }
    return address;
}

FileLock::FileLock(const std::string& path) : _number(open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644)) {
    if (_number < 0) Fail("lock", path);
    if (flock(_number, LOCK_EX | LOCK_NB) == 0) return;
    close(_number);
    Fail("lock", path);
}
FileLock::~FileLock() { close(_number); }
