#include "engine/ui/label.h"

#include "engine/base/text.h"
#include "engine/base/translations.h"
#include "engine/device/painter.h"
#include "tests/engine/ui/user_interface.h"

#include <cstdlib>
#include <filesystem>

namespace {

// Letters are measured with the fonts and styles of the game.
const int shippedFonts =
    setenv("PLUMVALE_DATA", (std::filesystem::path(__FILE__) / "../../../../assets").lexically_normal().c_str(), 0);

struct Labels : UserInterface {
    ~Labels() override { Translations::Clear(); }

    static Label& MakeLabel(std::string_view fields, std::string_view size = "0, 0") {
        return *Make(fmt::format(R"({{ "Canvas": {{}}, "Children": [
                    {{ "UiRect": {{ "Size": [{}] }}, "Label": {{ {} }} }} ] }})",
                                 size, fields))
                    .FindBelow<Label>();
    }
    /// Around all letters of a text without line breaks.
    static Rect AreaOf(const Label& label) {
        Rect area = label.LetterArea(0);
        for (size_t i = 1; i < label.LetterCount(); i++)
            if (label.TextShown()[i] != ' ')
                area = area.Including(label.LetterArea(i).Min).Including(label.LetterArea(i).Max);
        return area;
    }
    /// The upright rectangle around all that is drawn on the black screen.
    static Rect DrawnPart() {
        Stage::Draw(Screen::BeginDrawing({0, 0, 0, 1}));
        std::vector<uint8_t> pixels = Screen::ReadPixels();
        Screen::EndDrawing();
        Rect part{{1e6f, 1e6f}, {-1, -1}};
        for (int y = 0; y < 1080; y++)
            for (int x = 0; x < 1920; x++)
                if (pixels[static_cast<size_t>(y * 1920 + x) * 4] > 50) {
                    Vector2 corner{static_cast<float>(x), static_cast<float>(1079 - y)};
                    part = part.Including(corner).Including(corner + Vector2{1, 1});
                }
        return part;
    }
};

float WidthOf(std::string_view text) {
    TextLayout layout;
    layout.Read(text, TextStyle::Get("Text"), 30);
    layout.Arrange({});
    return layout.Size().X;
}

// The letters of each line, as in "one |two".
std::string Lines(const TextLayout& layout) {
    std::string lines;
    for (size_t i = 0; i < layout.Letters().size(); i++) {
        if (i > 0 && layout.Letters()[i].Line != layout.Letters()[i - 1].Line) lines += '|';
        AppendCharacter(lines, layout.Letters()[i].Character);
    }
    return lines;
}

} // namespace

TEST(TextLayout, BreaksLinesBetweenWords) {
    struct Case {
        const char *Text, *Widest, *Expected; // a line is as wide as the widest one that fits
    };
    for (auto [text, widest, expected] : {
             Case{"one two three", "one two", "one two |three"},
             Case{"one two three", "", "one two three"},
             Case{"one\ntwo\n\nthree\n", "one two three", "one\n|two\n|\n|three\n"},
             Case{"Добро пожаловать домой", "пожаловать", "Добро |пожаловать |домой"},
             Case{"a gastronomic b", "gastro", "a |gastronomic |b"},
             Case{"one <size=60>two</size> three", "one two", "one |two |three"},
             Case{"", "", ""},
         }) {
        SCOPED_TRACE(text);
        TextLayout layout;
        layout.Read(text, TextStyle::Get("Text"), 30);
        layout.Arrange({.Width = WidthOf(widest)});
        EXPECT_EQ(Lines(layout), expected);
    }
    TextLayout layout;
    layout.Read("a gastronomic b", TextStyle::Get("Text"), 30);
    layout.Arrange({.Width = WidthOf("gastro"), .MayBreakWords = true});
    EXPECT_EQ(Lines(layout), "a |gastro|nomic |b");
}

// Each change of the look is told before the letter: its size, its colour (red), its font.
TEST(TextLayout, ReadsTags) {
    struct Case {
        const char *Text, *Expected;
    };
    for (auto [text, expected] : {
             Case{"a<color=red>b</color>c", "a[1]b[-]c"},
             Case{"<color=#800000>a<color=#FF0000>b</color>c</color>", "[0.5]a[1]b[0.5]c"},
             Case{"a<size=40>b<color=red>c</size>d</color>", "a[40]b[1]c[30]d"},
             Case{R"(<font="Title" material="Title">a</font>b)", "[1][Title]a[-][Text]b"},
             Case{"<b>a</b> < 5 > 4 <size=big> <size=-5></size> <color=redd> <",
                  "<b>a</b> < 5 > 4 <size=big> <size=-5></size> <color=redd> <"},
             Case{"Ёж<color=red></color>", "Ёж"},
             Case{R"(a<sprite="nowhere" index=2>b)", "ab"},
         }) {
        TextLayout layout;
        layout.Read(text, TextStyle::Get("Text"), 30);
        std::string told;
        float size = 30, red = -1;
        std::string font = "Text";
        for (const TextLayout::Letter& letter : layout.Letters()) {
            if (letter.Size != size) told += fmt::format("[{:g}]", size = letter.Size);
            if (float now = letter.Color ? letter.Color->R : -1; std::abs(now - red) > 0.01f)
                told += (red = now) < 0 ? "[-]" : fmt::format("[{:.2g}]", red);
            if (letter.Style->Font != font) told += fmt::format("[{}]", font = letter.Style->Font);
            AppendCharacter(told, letter.Character);
        }
        EXPECT_EQ(told, expected);
    }
}

TEST_F(Labels, ShowTypedNamesAsTheyAre) {
    Label& label = MakeLabel("");
    for (const char* name : {"<size=90>", "</color>", "Жук <3", "{x} & \"you\""}) {
        label.SetText("<color=red>" + Escape(name) + "</color>!");
        EXPECT_EQ(label.TextShown(), std::string(name) + "!");
    }
}

TEST_F(Labels, FollowTheLanguage) {
    Translations::Add("en", {{"greeting", "Hello"}});
    Translations::Add("ru", {{"greeting", "Здравствуйте"}, {"farewell", "Пока"}});
    Label& label = MakeLabel(R"("Key": "greeting")");
    float english = label.Place().Size().X;
    Translations::SetCurrentLanguage("ru");
    EXPECT_EQ(label.TextShown(), "Здравствуйте");
    EXPECT_GT(label.Place().Size().X, english);
    label.SetKey("farewell");
    EXPECT_EQ(label.TextShown(), "Пока");
    Translations::SetCurrentLanguage("en");
    EXPECT_EQ(label.TextShown(), "farewell"); // has no translation
    label.SetText("12");
    Translations::SetCurrentLanguage("ru");
    EXPECT_EQ(label.TextShown(), "12");
}

TEST_F(Labels, StandWhereTheyAreAligned) {
    struct Case {
        const char* Align;
        Vector2 Free; // the share of the free room that lies to the left of the text and below it
    };
    for (auto [align, free] :
         {Case{"Centre", {0.5f, 0.5f}}, Case{"Left", {0, 0.5f}}, Case{"BottomRight", {1, 0}}, Case{"Top", {0.5f, 1}}}) {
        SCOPED_TRACE(align);
        Label& label = MakeLabel(fmt::format(R"("Text": "Hig", "Align": "{}")", align), "400, 300");
        Rect area = AreaOf(label);
        EXPECT_NEAR(area.Min.X, -200 + (400 - area.Width()) * free.X, 0.1f);
        EXPECT_NEAR(area.Min.Y, -150 + (300 - area.Height()) * free.Y, 1.5f);
    }
}

TEST_F(Labels, BecomeSmallerToFit) {
    struct Case {
        const char *Size, *Fields;
        size_t Lines;
    };
    const char* text = R"("Text": "A warm welcome to our restaurant", "Size": 60)";
    for (auto [size, fields, lines] : {
             Case{"400, 100", "", 1},
             Case{"2000, 30", "", 1},
             Case{"400, 100", R"(, "Wrap": true)", 2},
             Case{"300, 200", R"(, "Wrap": true)", 3},
             Case{"250, 0", R"(, "Wrap": true)", 4},
         }) {
        SCOPED_TRACE(fmt::format("{} {}", size, fields));
        Label& label = MakeLabel(std::string(text) + fields, size);
        Vector2 room = label.Place().Size();
        Rect area = AreaOf(label);
        EXPECT_LE(area.Width(), room.X + 1);
        EXPECT_LE(area.Height(), room.Y * 2); // the air around the letters may stand out
        EXPECT_TRUE(area.Width() > room.X * 0.7f || area.Height() > room.Y * 1.5f);
        EXPECT_EQ(label.LineOf(label.LetterCount() - 1) + 1, lines);
    }
    Label& label = MakeLabel(R"("Text": "12")", "100, 50");
    float width = AreaOf(label).Width();
    label.SetText("12 000 000");
    EXPECT_LE(AreaOf(label).Width(), 101);
    label.SetText("12");
    EXPECT_EQ(AreaOf(label).Width(), width);
}

TEST_F(Labels, BeginNoLineWithADash) {
    constexpr size_t Dash = 6;
    for (int width = 150; width < 450; width += 20) {
        SCOPED_TRACE(width);
        Label& label =
            MakeLabel(R"("Text": "Блюдо — это очко", "Size": 40, "Wrap": true)", fmt::format("{}, 300", width));
        EXPECT_EQ(label.LineOf(Dash), label.LineOf(0));
    }
}

TEST_F(Labels, AppearLetterByLetterInTheMiddle) {
    Label& label = MakeLabel(R"("Text": "HEH", "Size": 100)", "400, 200");
    Rect all = DrawnPart();
    EXPECT_LE(Distance(all.Centre(), {960, 540}), 1);
    label.SetShownLetters(2);
    Rect two = DrawnPart();
    EXPECT_EQ(two.Min, all.Min);
    EXPECT_NEAR(two.Max.X, 960 + label.LetterArea(1).Max.X, 10);
    label.SetShownLetters(0);
    EXPECT_LT(DrawnPart().Max.X, 0);

    label.SetShownLetters(3);
    Affine up{1, 0, 0, 1, 0, 50};
    label.MoveLetters(std::array{Affine(), up});
    EXPECT_NEAR(DrawnPart().Height(), all.Height() + 50, 1);
}
