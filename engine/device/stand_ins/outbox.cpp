#include "engine/device/stand_ins/outbox.h"

#include <filesystem>

void Outbox::Send(const Mail& mail) {
    std::filesystem::create_directories(_folder);
    std::filesystem::path file = mail.AttachedFile;
    std::filesystem::copy_file(file, std::filesystem::path(_folder) / file.filename(),
                               std::filesystem::copy_options::overwrite_existing);
}
