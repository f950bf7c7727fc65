#include "engine/device/atlas_pages.h"

#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/device/atlas_file.h"
#include "engine/device/data_folder.h"
#include "engine/device/graphics.h"
#include "engine/device/texture.h"

#include <SDL_render.h>
#include <chrono>
#include <future>

namespace {

constexpr size_t BytesInFrame = 4 << 20; // handed to the graphics card
constexpr int MostAtOnce = 2;            // pages between the disc and the graphics card: they need memory twice
constexpr double SecondsKept = 5;        // after the last picture of a page has gone

struct Page {
    Page(std::shared_ptr<const AtlasIndex> index, uint16_t atlas, uint16_t number, std::shared_ptr<::Texture> texture,
         double now)
        : Index(std::move(index)), Atlas(atlas), Number(number), Texture(std::move(texture)), LastShown(now) {}

    std::shared_ptr<const AtlasIndex> Index;
    uint16_t Atlas, Number;
    std::shared_ptr<::Texture> Texture;
    double LastShown;

    size_t FoldersWhenMissing = 0; // it could not be read from so many data folders

    // Until it is ready.
    bool IsReady = false;
    std::future<AtlasPage> Reading;
    AtlasPage Pixels;
    SDL_Texture* Filling = nullptr;
    int RowsDone = 0;

    bool IsUnderWay() const { return Reading.valid() || Pixels.Pixels; }
    size_t RowBytes() const { return size_t{4} * static_cast<size_t>(Texture->Width); }
};
std::vector<std::unique_ptr<Page>> pages;

void BeginReading() {
    auto underWay = std::count_if(pages.begin(), pages.end(), [](const auto& page) { return page->IsUnderWay(); });
    for (const auto& page : pages) {
        if (underWay >= MostAtOnce) return;
        if (page->IsReady || page->IsUnderWay()) continue;
        page->Reading = std::async(std::launch::async, [index = page->Index, atlas = page->Atlas, number = page->Number,
                                                        file = FindDataFile(page->Index->FileOf(page->Atlas))] {
            return index->ReadPage(atlas, number, file);
        });
        underWay++;
    }
}

/// Takes what has been read; false while it is still being read. A damaged page stays empty.
bool TakePixels(Page& page) {
    if (page.Pixels.Pixels) return true;
    if (!page.Reading.valid() || page.Reading.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        return false;
    try {
        page.Pixels = page.Reading.get();
        return true;
    } catch (const std::exception& error) {
        Log::Error(error.what());
        page.IsReady = true;
        page.FoldersWhenMissing = DataFolders().size();
        return false;
    }
}

/// Hands over at most so many bytes and gives back what is left of them.
size_t Upload(Page& page, size_t bytes) {
    int width = page.Texture->Width, height = page.Texture->Height;
    if (!page.Filling) {
        page.Filling =
            SDL_CreateTexture(OpenRenderer(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, width, height);
        page.RowsDone = 0;
    }
    int rows = std::min(height - page.RowsDone, std::max(static_cast<int>(bytes / page.RowBytes()), 1));
    SDL_Rect part{0, page.RowsDone, width, rows};
    const uint8_t* first = page.Pixels.Pixels.get() + static_cast<size_t>(page.RowsDone) * page.RowBytes();
    if (!page.Filling || SDL_UpdateTexture(page.Filling, &part, first, static_cast<int>(page.RowBytes())) != 0) {
        Log::Error(std::string("the graphics card takes no more pictures: ") + SDL_GetError());
        part.h = height - page.RowsDone;
    }
    page.RowsDone += part.h;
    if (page.RowsDone == height) {
        page.Texture->Handle = std::exchange(page.Filling, nullptr);
        page.Pixels = {};
        page.IsReady = true;
    }
    return bytes - std::min(bytes, static_cast<size_t>(part.h) * page.RowBytes());
}

void ForgetUnused() {
    double now = FrameClock::Now(), kept = Pictures::AreTooMany() ? 0 : SecondsKept;
    std::erase_if(pages, [=](const auto& page) {
        if (page->Texture.use_count() > 1) page->LastShown = now;
        return page->IsReady && now - page->LastShown > kept;
    });
}

} // namespace

std::shared_ptr<Texture> AtlasPages::Get(const std::shared_ptr<const AtlasIndex>& index, uint16_t atlas,
                                         uint16_t number) {
    for (const auto& page : pages) {
        if (page->Index != index || page->Atlas != atlas || page->Number != number) continue;
        // It may have been downloaded since.
        if (page->FoldersWhenMissing > 0 && page->FoldersWhenMissing < DataFolders().size()) {
            page->FoldersWhenMissing = 0;
            page->IsReady = false;
            BeginReading();
        }
        return page->Texture;
    }
    const AtlasInfo::Page& info = index->Atlases()[atlas].Pages[number];
    auto texture = std::make_shared<Texture>(nullptr, info.Width, info.Height);
    pages.push_back(std::make_unique<Page>(index, atlas, number, texture, FrameClock::Now()));
    BeginReading();
    return texture;
}

void AtlasPages::Step() {
    if (!OpenRenderer()) return;
    ForgetUnused();
    size_t bytes = BytesInFrame;
    for (const auto& page : pages)
        while (bytes > 0 && !page->IsReady && TakePixels(*page)) bytes = Upload(*page, bytes);
    BeginReading();
}

bool AtlasPages::AreReady() {
    return !OpenRenderer() || std::all_of(pages.begin(), pages.end(), [](const auto& page) { return page->IsReady; });
}

void AtlasPages::Finish() {
    while (!AreReady()) {
        for (const auto& page : pages)
            if (page->Reading.valid()) page->Reading.wait();
        Step();
    }
}

void AtlasPages::Lose() {
    std::erase_if(pages, [](const auto& page) { return page->Texture.use_count() == 1 && !page->IsUnderWay(); });
    for (const auto& page : pages) {
        if (page->Filling) SDL_DestroyTexture(std::exchange(page->Filling, nullptr));
        page->IsReady = false;
    }
}

size_t AtlasPages::Memory() {
    size_t bytes = 0;
    for (const auto& page : pages)
        if (page->Texture->Handle) bytes += page->RowBytes() * static_cast<size_t>(page->Texture->Height);
    return bytes;
}
