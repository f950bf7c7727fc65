/*
 * Packs drawings into atlases and copies other assets between two temporary folders, then reads
 * the result back through AtlasIndex. Each call of Pack is a whole build, and Data keeps its files
 * from one build to the next within a test. So a first build shows what the lists in atlases.json
 * and slices.json do, and a later one what is kept, packed again, removed or refused.
 */
#include "engine/device/atlas_file.h"
#include "tests/tools/pack/art_folder.h"
#include "tools/pack/art_list.h"
#include "tools/pack/copy_assets.h"
#include "tools/pack/pack_art.h"
#include "tools/pack/packed_folder.h"

#include <gtest/gtest.h>

namespace {
// Fills 16 of 20 units, so 2 empty ones are cut off on each side. The widths expected below come
// from this 16.
constexpr const char* Square = R"(<rect x="2" y="2" width="16" height="16" fill="#ff0000"/>)";

class PackArtTest : public testing::Test {
protected:
    /// Gives the number of atlases that were packed.
    int Pack() {
        // RemoveOthers must come last, since it clears away what this build did not ask for;
        // before CopyAssets it would not yet know of the copied files. When PackArt throws, it is
        // not reached, and the old data stay.
        PackedFolder data(Data.Path);
        int count = PackArt(Assets.Path / "art", data);
        CopyAssets(Assets.Path, data);
        data.RemoveOthers();
        return count;
    }
    AtlasIndex Index(const std::string& screen = "1080") const {
        return AtlasIndex((Data.Path / "art" / screen).string());
    }
    /// The colour in the middle of the picture, as red, green, blue, alpha.
    static std::vector<int> MiddleOf(const AtlasIndex& index, std::string_view name) {
        // The name must be in the index, as Find gives null for an unknown one.
        const AtlasPicture& picture = *index.Find(name);
        AtlasPage page = index.ReadPage(picture.Atlas, picture.Page);
        // Four bytes for each pixel, row after row, in the order blue, green, red, alpha; the
        // result below turns them round.
        const uint8_t* pixel = &page.Pixels[4 * ((picture.Y + picture.Height / 2) * static_cast<size_t>(page.Width) +
                                                 picture.X + picture.Width / 2)];
        return {pixel[2], pixel[1], pixel[0], pixel[3]};
    }
    // Gives "no error" if the call returns, so that one comparison serves for success and failure.
    std::string ErrorOf(const std::function<void()>& call) {
        try {
            call();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "no error";
    }
    ArtFolder Assets, Data;
};
} // namespace

TEST_F(PackArtTest, PicturesAreFoundInBothSizes) {
    Assets.Draw("art/ui/frames/panel.svg", 60, 60, R"(<rect width="60" height="60" fill="#00ff00"/>)");
    Assets.Write("art/ui/frames/slices.json",
                 R"({"panel": {"left": 9, "top": 12, "right": 15, "bottom": 18, "content": [1, 2, 3, 4]}})");
    Assets.Draw("art/ui/star.svg", 20, 20, Square);
    Assets.Draw("art/kitchens/Burgers/dishes/Cola/10-Cup.svg", 20, 20, Square);
    Assets.Draw("art/kitchens/Burgers/icon.svg", 20, 20, Square);
    // The icon fits both patterns but goes to kitchens/icons, and the cup to kitchens/Burgers,
    // where the star of the target takes the text found by the star of the pattern. Pictures
    // without a pattern get an atlas named after their folder, such as ui/frames.
    Assets.Write("art/atlases.json", R"({
        "Atlases": {"kitchens/*/icon": "kitchens/icons", "kitchens/*": "kitchens/*"},
        "Grey": ["ui/star"]})");
    // Four atlases, each counted once although it is made for both screens.
    EXPECT_EQ(Pack(), 4);

    for (const char* screen : {"1080", "720"}) {
        AtlasIndex index = Index(screen);
        std::vector<std::string> names, atlases;
        for (const AtlasPicture& picture : index.Pictures()) names.push_back(picture.Name);
        for (const AtlasInfo& atlas : index.Atlases()) atlases.push_back(atlas.Name);
        EXPECT_EQ(names, (std::vector<std::string>{"kitchens/Burgers/dishes/Cola/10-Cup", "kitchens/Burgers/icon",
                                                   "ui/frames/panel", "ui/star", "ui/star.grey"}));
        EXPECT_EQ(atlases, (std::vector<std::string>{"kitchens/Burgers", "kitchens/icons", "ui", "ui/frames"}));
        // The beginning of a name is not enough to find a picture.
        EXPECT_EQ(index.Find("ui/sta"), nullptr);

        const AtlasPicture& panel = *index.Find("ui/frames/panel");
        EXPECT_EQ(panel.Size, (Vector2{60, 60}));
        EXPECT_EQ(panel.Visible, (Rect{{0, 0}, {60, 60}}));
        // Size stays 60 on both screens, as it is in units of the drawing; Width is in pixels, and
        // 60 * 720 / 1080 = 40.
        EXPECT_EQ(panel.Width, screen == std::string("1080") ? 60 : 40);
        // Borders are in units of the drawing as well and do not shrink on the smaller screen.
        EXPECT_EQ(panel.Borders.Bottom, 18);
        EXPECT_EQ(panel.Content.Right, 3);
        EXPECT_EQ(MiddleOf(index, "ui/frames/panel"), (std::vector{0, 255, 0, 255}));
        EXPECT_EQ(MiddleOf(index, "ui/star"), (std::vector{255, 0, 0, 255}));
        // With the common weight of 0.299 for red, 255 gives 76; a plain mean of the three colours
        // would give 85.
        EXPECT_EQ(MiddleOf(index, "ui/star.grey"), (std::vector{76, 76, 76, 255}));
    }
}

TEST_F(PackArtTest, LargeCopiesAreDrawnAnew) {
    Assets.Draw("art/ui/star.svg", 20, 20, Square);
    Assets.Write("art/atlases.json",
                 R"({"Atlases": {"ui/*.large": "large"}, "Grey": ["ui"], "Large": {"ui/star": 3}})");
    // One atlas is "ui", with the star and its grey copy, the other is "large".
    EXPECT_EQ(Pack(), 2);
    AtlasIndex index = Index();
    const AtlasPicture& large = *index.Find("ui/star.large");
    EXPECT_EQ(large.Size, (Vector2{60, 60}));
    // 16 units drawn three times as large are 48 pixels.
    EXPECT_EQ(large.Width, 48); // of a square that fills four fifths
    EXPECT_EQ(index.Find("ui/star")->Size, (Vector2{20, 20}));
    // "Grey" names the whole folder, yet the large copy gets no grey one.
    EXPECT_EQ(index.Find("ui/star.large.grey"), nullptr);

    Assets.Write("art/atlases.json",
                 R"({"Atlases": {"ui/*.large": "large"}, "Grey": ["ui"], "Large": {"ui/star": 2}})");
    // The new factor concerns the atlas "large" alone, so "ui" is kept.
    EXPECT_EQ(Pack(), 1);
    EXPECT_EQ(Index().Find("ui/star.large")->Width, 32);
}

TEST_F(PackArtTest, WhatIsOnlySeenFromAfarHasFewerPixels) {
    Assets.Draw("art/city/tree.svg", 20, 20, Square);
    Assets.Draw("art/city/birds/gull.svg", 20, 20, Square);
    // The gull lies within "city" too, but the entry for its own folder counts: it keeps 16
    // pixels, while the tree gets 16 * 0.5 = 8. The Size of the tree remains 20, so it takes up
    // the same room on the screen.
    Assets.Write("art/atlases.json", R"({"Atlases": {}, "Grey": [], "Sharpness": {"city/birds": 1, "city": 0.5}})");
    Pack();
    AtlasIndex index = Index();
    EXPECT_EQ(index.Find("city/tree")->Size, (Vector2{20, 20}));
    EXPECT_EQ(index.Find("city/tree")->Width, 8);
    EXPECT_EQ(index.Find("city/birds/gull")->Width, 16);
}

TEST_F(PackArtTest, OnlyWhatWasChangedIsPackedAgain) {
    Assets.Draw("art/a/one.svg", 20, 20, Square);
    Assets.Draw("art/b/two.svg", 20, 20, Square);
    Assets.Draw("art/c/three.svg", 20, 20, Square);
    Assets.Write("texts/en.json", "{}");
    Assets.Write("texts/README.md", "for the designers");
    // One atlas for each of the folders a, b and c. Copied texts are not counted.
    EXPECT_EQ(Pack(), 3);
    EXPECT_EQ(Pack(), 0);

    Assets.Draw("art/b/two.svg", 20, 20, R"(<circle cx="10" cy="10" r="9" fill="#0000ff"/>)");
    std::filesystem::remove(Assets.Path / "art/c/three.svg");
    Assets.Write("texts/en.json", R"({"a": "b"})");
    // Just b is packed. The atlas of c has lost its last picture and disappears, and the changed
    // text is copied without being counted.
    EXPECT_EQ(Pack(), 1);
    EXPECT_EQ(Index().Find("c/three"), nullptr);
    // The atlas of a was not packed this time, but it must still be known as wanted, or
    // RemoveOthers would take it away.
    EXPECT_EQ(MiddleOf(Index(), "a/one"), (std::vector{255, 0, 0, 255}));
    EXPECT_EQ(MiddleOf(Index(), "b/two"), (std::vector{0, 0, 255, 255}));
    EXPECT_EQ(Data.Read("texts/en.json"), R"({"a": "b"})");
    EXPECT_FALSE(std::filesystem::exists(Data.Path / "texts/README.md"));
    EXPECT_FALSE(std::filesystem::exists(Data.Path / "art/1080/c"));

    std::filesystem::remove_all(Assets.Path / "texts");
    // No drawing has changed, yet the loss of one file for one screen must be noticed and its
    // atlas packed again.
    std::filesystem::remove(Data.Path / "art/720" / Index("720").Atlases()[0].File);
    EXPECT_EQ(Pack(), 1);
    EXPECT_FALSE(std::filesystem::exists(Data.Path / "texts"));
}

TEST_F(PackArtTest, EqualPicturesLieThereOnce) {
    Assets.Draw("art/a/one.svg", 20, 20, Square);
    // A wider picture with the same square: once the margins are cut off, both have the same
    // pixels.
    Assets.Draw("art/a/two.svg", 24, 20, Square);
    Pack();
    AtlasIndex index = Index();
    // 16 pixels and a rim of one on either side: the page is as wide as a single picture. Each
    // name still keeps its own Size.
    EXPECT_EQ(index.Atlases()[0].Pages[0].Width, 18);
    EXPECT_EQ(index.Find("a/two")->Size.X, 24);
}

TEST_F(PackArtTest, BadArtIsNamed) {
    struct Case {
        std::string File, Content, Error; // what a good folder gets in addition
    };
    auto svg = [](std::string_view root, std::string_view shapes) {
        return fmt::format(R"(<svg xmlns="http://www.w3.org/2000/svg" {}>{}</svg>)", root, shapes);
    };
    // Each case breaks one thing. Neither another extension nor a capital letter makes a new name,
    // so one.png and One.svg both clash with one.svg. Borders of 11 and 10 need 21 units, but the
    // picture has 20.
    const std::vector<Case> cases = {
        {"art/a/torn.svg", "<svg", "art/a/torn.svg: cannot be read"},
        {"art/a/torn.png", "PNG", "art/a/torn.png: cannot be read"},
        {"art/a/one.png", "", "has the same name as"},
        {"art/a/One.svg", "", "has the same name as"},
        {"art/a/free.svg", svg(R"(viewBox="0 0 9 9")", Square), "art/a/free.svg: has no width and height"},
        {"art/a/empty.svg", svg(R"(width="9" height="9")", ""), "art/a/empty.svg: nothing can be seen"},
        {"art/a/wide.svg", svg(R"(width="5000" height="9")", Square), "art/a/wide.svg: is larger than"},
        {"art/a/slices.json", R"({"one": {"left": 11, "top": 0, "right": 10, "bottom": 0}})",
         "art/a/one.svg: is smaller than its borders"},
        {"art/a/slices.json", R"({"two": {}})", "art/a/slices.json: there is no picture two"},
        {"art/a/slices.json", R"({"one": {}})", "art/a/slices.json: "},
        {"art/atlases.json", "{", "art/atlases.json: "},
        {"art/atlases.json", R"({"Atlases": {}, "Grey": [], "Large": {"a/two": 2}})",
         "art/atlases.json: there is no picture a/two"},
    };
    Assets.Draw("art/a/one.svg", 20, 20, Square);
    // A good build comes first, so that each failing one has data it could spoil.
    Pack();
    for (const Case& one : cases) {
        std::filesystem::path file = Assets.Write(one.File, one.Content);
        std::string error = ErrorOf([&] { Pack(); });
        EXPECT_NE(error.find(one.Error), std::string::npos) << one.File << " gave: " << error;
        // The message must fit on one line, even where a parser's own error lies behind it.
        EXPECT_EQ(error.find('\n'), std::string::npos) << error;
        EXPECT_NE(Index().Find("a/one"), nullptr); // the data of the last build are still whole
        // The next case must start from the good folder again, or it might meet this mistake
        // instead of its own.
        std::filesystem::remove(file);
    }
}

TEST_F(PackArtTest, DamagedFilesAreRefused) {
    Assets.Draw("art/a/one.svg", 20, 20, Square);
    Pack();
    // Goes the whole way from the index through the page to a pixel. Damage must either throw or
    // leave the colour right, as a wrong colour fails the expectation in here.
    auto open = [&] { EXPECT_EQ(MiddleOf(Index(), "a/one"), (std::vector{255, 0, 0, 255})); };
    for (const std::string& name : {std::string("art/1080/index"), "art/1080/" + Index().Atlases()[0].File}) {
        const std::string whole = Data.Read(name);
        // Nothing at all, one half, and everything but the last byte.
        for (size_t length : {size_t{0}, whole.size() / 2, whole.size() - 1}) {
            Data.Write(name, whole.substr(0, length));
            EXPECT_NE(ErrorOf(open).find(name), std::string::npos) << length;
        }
        int refused = 0;
        for (size_t place = 0; place < whole.size(); place++) {
            std::string damaged = whole;
            // Flips a single bit, so the byte is certain to differ from the whole file.
            damaged[place] = static_cast<char>(damaged[place] ^ 0x10);
            Data.Write(name, damaged);
            refused += ErrorOf(open).find(name) != std::string::npos;
        }
        // At most two places may go unnoticed: of 100 damaged copies, 98 must be refused with the
        // name of the file.
        EXPECT_GE(refused, static_cast<int>(whole.size()) - 2); // a few bits mean nothing
        std::filesystem::remove(Data.Path / name);
        EXPECT_NE(ErrorOf(open).find(name + " is missing"), std::string::npos);
        // Shows that the refusals came from the damage, and gives the next round a whole index to
        // start from.
        Data.Write(name, whole);
        EXPECT_EQ(ErrorOf(open), "no error");
    }
}

TEST_F(PackArtTest, AFolderWithOtherThingsIsLeftAlone) {
    Data.Write("letter.txt", "dear");
    Assets.Draw("art/a/one.svg", 20, 20, Square);
    // A build removes what it did not ask for, so a folder with a stranger's file must be refused
    // before anything in it is deleted.
    EXPECT_NE(ErrorOf([&] { Pack(); }).find("holds other things"), std::string::npos);
    EXPECT_EQ(Data.Read("letter.txt"), "dear");
}

TEST(MatchArt, AStarStandsForPartOfOneFolder) {
    // A pattern also fits what lies deeper in the folder, and the result is the text that the star
    // stands for.
    EXPECT_EQ(MatchArt("kitchens/*", "kitchens/Burgers/icon"), "Burgers");
    EXPECT_EQ(MatchArt("kitchens/*/icon", "kitchens/Burgers/icon"), "Burgers");
    // The last part must fit to its end; "icon" is not enough for "icons".
    EXPECT_EQ(MatchArt("kitchens/*/icon", "kitchens/Burgers/icons"), std::nullopt);
    EXPECT_EQ(MatchArt("kitchens/*/icon", "kitchens/Burgers"), std::nullopt);
    // Without a star a match gives an empty string, which is not the same as no match.
    EXPECT_EQ(MatchArt("ui/frames", "ui/frames/panel"), "");
    EXPECT_EQ(MatchArt("ui/frames", "ui/frames2/panel"), std::nullopt);
    EXPECT_EQ(MatchArt("city/*-0", "city/Bakery-0"), "Bakery");
    // With two stars the text of the first is given, "offers" and not "map".
    EXPECT_EQ(MatchArt("events/*/icon-*", "events/offers/icon-map"), "offers");
    EXPECT_EQ(MatchArt("events/*/icon-*", "events/offers/iconic"), std::nullopt);
    EXPECT_EQ(MatchArt("city/*-0", "city/Bakery-1"), std::nullopt);
}
