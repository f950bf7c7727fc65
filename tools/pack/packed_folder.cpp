#include "tools/pack/packed_folder.h"

#include <fcntl.h>
#include <fstream>
#include <sys/file.h>
#include <unistd.h>

namespace {
namespace fs = std::filesystem;

fs::path TemporaryName(const fs::path& file) {
    fs::create_directories(file.parent_path());
    return file.string() + ".new";
}
} // namespace

PackedFolder::PackedFolder(fs::path path) : _path(std::move(path)) {
    fs::create_directories(_path);
    fs::path lock = PathOf(".lock");
    if (!fs::is_empty(_path) && !fs::exists(lock))
        throw std::runtime_error(fmt::format("{}: holds other things than game data", _path.string()));
    _lock = open(lock.c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0666);
    if (_lock < 0 || flock(_lock, LOCK_EX) != 0)
        throw std::runtime_error(fmt::format("{}: {}", lock.string(), std::strerror(errno)));
    Keep(".lock");
}

PackedFolder::~PackedFolder() { close(_lock); }

void PackedFolder::Write(const std::string& name, std::string_view content) const {
    fs::path file = PathOf(name), temporary = TemporaryName(file);
    std::ofstream stream(temporary, std::ios::binary);
    stream << content;
    stream.close();
    if (!stream) throw std::runtime_error(fmt::format("{}: cannot be written", temporary.string()));
    fs::rename(temporary, file);
}

void PackedFolder::Copy(const fs::path& original, const std::string& name) const {
    fs::path file = PathOf(name);
    fs::file_time_type time = fs::last_write_time(original);
    std::error_code isMissing;
    if (fs::last_write_time(file, isMissing) == time && fs::file_size(file) == fs::file_size(original)) return;
    fs::path temporary = TemporaryName(file);
    fs::copy_file(original, temporary, fs::copy_options::overwrite_existing);
    fs::last_write_time(temporary, time);
    fs::rename(temporary, file);
}

void PackedFolder::RemoveOthers() const {
    std::vector<fs::path> folders;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(_path)) {
        if (entry.is_directory())
            folders.push_back(entry.path());
        else if (!_kept.contains(entry.path()))
            fs::remove(entry.path());
    }
    std::sort(folders.rbegin(), folders.rend()); // inner ones first
    for (const fs::path& folder : folders)
        if (fs::is_empty(folder)) fs::remove(folder);
}
