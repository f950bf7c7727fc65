#include "engine/base/log.h"
#include "engine/device/atlas_file.h"
#include "engine/device/data_folder.h"
#include "engine/device/graphics.h"
#include "engine/device/picture.h"
#include "engine/device/screen.h"
#include "engine/device/texture.h"

#include <SDL.h>
#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <thread>

namespace {

struct PageKey {
    int Atlas, Page;
    auto operator<=>(const PageKey&) const = default;
};

struct ReadJob {
    PageKey Key;
    std::weak_ptr<Texture> For;
    AtlasPage Pixels;
};

std::unique_ptr<AtlasIndex> index_;
bool isSmallSet = false;
std::map<PageKey, std::weak_ptr<Texture>> pages;
std::map<std::string, std::weak_ptr<const Picture>, std::less<>> pictures;

// Pages are read on threads of their own and handed to the graphics card on the main thread.
std::mutex guard;
std::condition_variable wake, finished;
std::deque<ReadJob> wanted;
std::vector<ReadJob> arrived;
std::vector<std::thread> readers;
int beingRead = 0;
bool isEnding = false;
int waitingPages = 0; // main thread: pages that cannot be drawn yet

const AtlasIndex* Index() {
    if (!index_) {
        isSmallSet = Screen::IsOpen() && Screen::Size().Y <= 720;
        try {
            index_ = std::make_unique<AtlasIndex>(DataFolder() + (isSmallSet ? "/art/720" : "/art/1080"));
        } catch (const std::exception& error) {
            static bool isSaid = false;
            if (!std::exchange(isSaid, true)) Log::Error(error.what());
        }
    }
    return index_.get();
}

void ReadPages() {
    std::unique_lock lock(guard);
    while (!isEnding) {
        if (wanted.empty()) {
            wake.wait(lock);
            continue;
        }
        ReadJob job = std::move(wanted.front());
        wanted.pop_front();
        beingRead++;
        lock.unlock();
        try {
            job.Pixels = index_->ReadPage(static_cast<size_t>(job.Key.Atlas), static_cast<size_t>(job.Key.Page));
        } catch (const std::exception& error) {
            Log::Error(error.what());
        }
        lock.lock();
        beingRead--;
        arrived.push_back(std::move(job));
        finished.notify_all();
    }
}

std::shared_ptr<Texture> PageOf(const AtlasPicture& picture) {
    PageKey key{picture.Atlas, picture.Page};
    if (auto known = pages[key].lock()) return known;
    const AtlasInfo::Page& info = index_->Atlases()[picture.Atlas].Pages[picture.Page];
    auto texture = std::make_shared<Texture>(nullptr, info.Width, info.Height);
    pages[key] = texture;
    waitingPages++;
    std::lock_guard lock(guard);
    if (readers.empty())
        for (int i = 0; i < 3; i++) readers.emplace_back(&ReadPages);
    wanted.push_back({key, texture, {}});
    wake.notify_one();
    return texture;
}

void Upload(ReadJob& job) {
    waitingPages--;
    auto texture = job.For.lock();
    if (!texture || !job.Pixels.Pixels || !OpenRenderer()) return;
    texture->Handle = SDL_CreateTexture(OpenRenderer(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC,
                                        job.Pixels.Width, job.Pixels.Height);
    if (!texture->Handle) return Log::Error(std::string("a page of pictures cannot be shown: ") + SDL_GetError());
    SDL_UpdateTexture(texture->Handle, nullptr, job.Pixels.Pixels.get(), job.Pixels.Width * 4);
    SDL_SetTextureBlendMode(texture->Handle, SDL_BLENDMODE_BLEND);
}

} // namespace

void UploadReadyPictures() {
    std::vector<ReadJob> ready;
    {
        std::lock_guard lock(guard);
        ready.swap(arrived);
    }
    for (ReadJob& job : ready) Upload(job);
}

void FreePictures() {
    {
        std::lock_guard lock(guard);
        isEnding = true;
        wanted.clear();
        wake.notify_all();
    }
    for (std::thread& reader : readers) reader.join();
    readers.clear();
    isEnding = false;
    arrived.clear();
    waitingPages = 0;
    for (auto& [key, page] : pages)
        if (auto texture = page.lock())
            if (texture->Handle) SDL_DestroyTexture(std::exchange(texture->Handle, nullptr));
    pages.clear();
    pictures.clear();
    index_.reset();
}

PictureRef Pictures::Get(std::string_view name) {
    if (auto known = pictures.find(name); known != pictures.end())
        if (PictureRef picture = known->second.lock()) return picture;
    const AtlasIndex* index = Index();
    const AtlasPicture* found = index ? index->Find(name) : nullptr;
    if (!found) {
        Log::Warning("there is no picture \"" + std::string(name) + "\"");
        return nullptr;
    }
    auto picture = std::make_shared<Picture>();
    picture->Name = found->Name;
    picture->Size = found->Size;
    picture->Visible = found->Visible;
    picture->Borders = found->Borders;
    picture->Content = found->Content;
    picture->PixelScale = isSmallSet ? 2.0f / 3 : 1;
    picture->Texture = PageOf(*found);
    float width = static_cast<float>(picture->Texture->Width), height = static_cast<float>(picture->Texture->Height);
    picture->Source = {{found->X / width, (found->Y + found->Height) / height},
                       {(found->X + found->Width) / width, found->Y / height}};
    pictures[std::string(name)] = picture;
    return picture;
}

bool Pictures::Exists(std::string_view name) { return Index() && Index()->Find(name); }

std::vector<std::string> Pictures::NamesBelow(std::string_view beginning) {
    std::vector<std::string> names;
    if (Index())
        for (const AtlasPicture& picture : Index()->Pictures())
            if (picture.Name.starts_with(beginning)) names.push_back(picture.Name);
    return names;
}

bool Pictures::AreReady() {
    UploadReadyPictures();
    return waitingPages == 0;
}

void Pictures::Finish() {
    while (!AreReady()) {
        std::unique_lock lock(guard);
        finished.wait(lock, [] { return !arrived.empty(); });
    }
}

size_t Pictures::Memory() {
    size_t bytes = 0;
    for (const auto& [key, page] : pages)
        if (auto texture = page.lock()) bytes += size_t{4} * texture->Width * texture->Height;
    return bytes;
}

ValueType CustomValue<PictureRef>::Make() {
    ValueType type{ValueKind::Named, &typeid(PictureRef), sizeof(PictureRef)};
    type.FromName = [](void* value, std::string_view name) {
        auto& picture = *static_cast<PictureRef*>(value);
        picture = name.empty() ? nullptr : Pictures::Get(name);
        return name.empty() || picture;
    };
    type.ToName = [](const void* value) {
        const auto& picture = *static_cast<const PictureRef*>(value);
        return picture ? picture->Name : std::string();
    };
    return type;
}
