/*
 * Looks pictures up by name in an index of atlases and shares one object per name while somebody
 * holds it. The index is opened at the first question, from the folder that suits the screen's
 * height. BeginPictures, which AreReady also runs, notices when the other folder is due, asks for
 * its pages and refills the living pictures in place once they are there. Holders therefore keep
 * their pointers, but must not keep copies of sizes or texture places across frames.
 */
#include "engine/base/log.h"
#include "engine/device/atlas_file.h"
#include "engine/device/atlas_pages.h"
#include "engine/device/data_folder.h"
#include "engine/device/graphics.h"
#include "engine/device/picture.h"
#include "engine/device/screen.h"
#include "engine/device/texture.h"

namespace {

/// All art, drawn for screens of one height.
struct ArtSet {
    const char* Folder;
    float PixelScale;
};
// 720 / 1080 = 2/3: at a Sharpness of 1, a picture 90 pixels wide takes 60 in the small set.
constexpr ArtSet LargeSet{"/art/1080", 1}, SmallSet{"/art/720", 2.0f / 3};

// Weak, so that the map keeps no picture alive. An expired entry stays until Get fills it anew.
std::map<std::string, std::weak_ptr<Picture>, std::less<>> pictures;
const ArtSet* artSet = nullptr;                // chosen for the screen
std::shared_ptr<const AtlasIndex> atlases;     // none when they cannot be read
float pixelScale = 1;                          // of these atlases
std::vector<std::shared_ptr<Texture>> awaited; // pages of a new set: until they are there, the old ones are shown

// Gives one of the two constants itself, since FollowScreen compares addresses. A height of 720
// still takes the small set.
const ArtSet& SetForScreen() { return Screen::IsOpen() && Screen::Size().Y <= 720 ? SmallSet : LargeSet; }

void OpenSet(const ArtSet& wanted) {
    // Set before the attempt, so that an unreadable folder is not tried again at every call. On
    // failure the index and scale from before stay, as both are assigned only after the index is
    // built.
    artSet = &wanted;
    try {
        atlases = std::make_shared<AtlasIndex>(DataFolder() + wanted.Folder);
        pixelScale = wanted.PixelScale;
    } catch (const std::exception& error) {
        Log::Error(error.what());
    }
}

const AtlasIndex* Index() {
    if (!artSet) OpenSet(SetForScreen());
    return atlases.get();
}

void Fill(Picture& picture, const AtlasPicture& found) {
    picture.Size = found.Size;
    picture.Visible = found.Visible;
    picture.Borders = found.Borders;
    picture.Content = found.Content;
    picture.Texture = AtlasPages::Get(atlases, found.Atlas, found.Page);
    picture.PixelScale = pixelScale * found.Sharpness;
    // Whole pixels, and at least one: a width of 100 at 2/3 becomes 67, one of 0.5 becomes 1.
    picture.PixelSize = {std::max(std::round(found.Size.X * picture.PixelScale), 1.0f),
                         std::max(std::round(found.Size.Y * picture.PixelScale), 1.0f)};
    // Scaled by the rounded size, not by PixelScale, so that the corner fits PixelSize: 30 of 100
    // becomes 20 of 67.
    Vector2 corner{std::round(found.Visible.Min.X * picture.PixelSize.X / found.Size.X),
                   std::round(found.Visible.Min.Y * picture.PixelSize.Y / found.Size.Y)};
    float left = found.X, top = found.Y, width = found.Width, height = found.Height;
    picture.Pixels = Rect::OfSize(corner, {width, height});
    // The atlas counts rows from the top, so the lower left corner has the larger Y, and
    // Source.Min.Y lies above Source.Max.Y in number.
    picture.Source = {Vector2{left, top + height} * picture.Texture->Pixel,
                      Vector2{left + width, top} * picture.Texture->Pixel};
}

// The window has become much larger or smaller: all pictures that are shown move to pages of the other size at once.
void FollowScreen() {
    if (!atlases || !Screen::IsOpen()) return;
    // Skips pictures that nobody holds and those the new index lacks; the latter keep their old
    // page.
    auto forAll = [](auto&& call) {
        for (const auto& [name, known] : pictures)
            if (auto picture = known.lock())
                if (const AtlasPicture* found = atlases->Find(name)) call(*picture, *found);
    };
    // One change at a time: while pages are awaited, another change of the screen is not looked at
    // until the swap is done.
    if (awaited.empty()) {
        if (const ArtSet& wanted = SetForScreen(); &wanted != artSet) {
            OpenSet(wanted);
            forAll([](Picture&, const AtlasPicture& found) {
                awaited.push_back(AtlasPages::Get(atlases, found.Atlas, found.Page));
            });
        }
    } else if (AtlasPages::AreReady()) {
        // Fill comes before the clearing, so that each page has a picture as its holder when the
        // list lets go.
        forAll([](Picture& picture, const AtlasPicture& found) { Fill(picture, found); });
        awaited.clear();
    }
}

} // namespace

void BeginPictures() {
    FollowScreen();
    AtlasPages::Step();
}

void LosePictures() { AtlasPages::Lose(); }

PictureRef Pictures::Get(std::string_view name) {
    auto known = pictures.find(name);
    if (known != pictures.end())
        if (PictureRef picture = known->second.lock()) return picture;
    const AtlasPicture* found = Index() ? Index()->Find(name) : nullptr;
    if (!found) {
        Log::Warning("there is no picture \"" + std::string(name) + "\"");
        return nullptr;
    }
    auto picture = std::make_shared<Picture>();
    picture->Name = found->Name;
    Fill(*picture, *found);
    // An expired entry may still stand under this name, and a plain insert would leave it there.
    pictures.insert_or_assign(found->Name, picture);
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
    // Moves the loading on by itself, so that Finish gets ahead although no frame is drawn.
    BeginPictures();
    return awaited.empty() && AtlasPages::AreReady();
}

void Pictures::Finish() {
    while (!AreReady()) AtlasPages::Finish();
}

size_t Pictures::Memory() { return AtlasPages::Memory(); }

bool Pictures::AreTooMany() {
    constexpr size_t Enough = 60 << 20;
    return Memory() > Enough;
}

ValueType CustomValue<PictureRef>::Make() {
    ValueType type{ValueKind::Named, &typeid(PictureRef), sizeof(PictureRef)};
    type.FromName = [](void* value, std::string_view name) {
        auto& picture = *static_cast<PictureRef*>(value);
        // An empty name means no picture and succeeds; an unknown one also leaves none, but fails.
        picture = name.empty() ? nullptr : Pictures::Get(name);
        return name.empty() || picture;
    };
    type.ToName = [](const void* value) {
        const auto& picture = *static_cast<const PictureRef*>(value);
        return picture ? picture->Name : std::string();
    };
    return type;
}
