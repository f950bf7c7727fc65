#include "engine/base/text.h"

#include <gtest/gtest.h>
#include <vector>

ENUM(TestKitchen, None = 0, Burgers = 2)

TEST(Text, CountsAndCutsCharacters) {
    EXPECT_EQ(CharacterCount("Аня"), 3u);
    EXPECT_EQ(CharacterCount(""), 0u);
    struct Case {
        size_t First, Count;
        const char* Part;
    };
    for (const Case& one : {Case{0, 2, "Бл"}, {1, 99, "лин🥞!"}, {4, 1, "🥞"}, {6, 1, ""}, {99, 1, ""}, {0, 0, ""}})
        EXPECT_EQ(CutCharacters("Блин🥞!", one.First, one.Count), one.Part);
}

TEST(Text, ReadsBrokenBytesAsUnreadable) {
    struct Case {
        std::string Text;
        std::u32string Characters;
    };
    const Case cases[] = {
        {"a\xD0", U"a\uFFFD"},                               // cut in the middle
        {"\xD0z", U"\uFFFDz"},                               // what follows is kept
        {"\x80", U"\uFFFD"},                                 // the end of nothing
        {"\xC0\xAF", U"\uFFFD\uFFFD"},                       // a longer form than needed
        {"\xED\xA0\x80", U"\uFFFD\uFFFD\uFFFD"},             // half of a pair
        {"\xF4\x90\x80\x80z", U"\uFFFD\uFFFD\uFFFD\uFFFDz"}, // beyond the last character
        {"\xF0\x9F\xA5\x9E", U"\U0001F95E"},
    };
    for (const Case& one : cases) {
        Characters characters(one.Text);
        EXPECT_EQ(std::u32string(characters.begin(), characters.end()), one.Characters);
    }
}

TEST(Text, ChangesCase) { EXPECT_EQ(ToLower("ЁЖИК Є Ґ, ŻÓŁW Ÿ × ß 7"), "ёжик є ґ, żółw ÿ × ß 7"); }

TEST(Text, FormatsArguments) {
    EXPECT_EQ(Format("{1} {0} {1}", TestKitchen::Burgers, std::string("x")), "x Burgers x");
    EXPECT_EQ(Format("{0} {1} {2}", TestKitchen(9), true, -5), "9 True -5");
    EXPECT_EQ(Format("{0} {1} {2} {3}", 1.5f, 0.1f, 60.0f, 1234567.8f), "1.5 0.1 60 1234568");
    EXPECT_EQ(Format("{0} {1} {2}", 4.99, -0.0f, UINT64_MAX), "4.99 0 18446744073709551615");
    EXPECT_EQ(Format("{0}: {1}", "{1}", "{0}"), "{1}: {0}") << "arguments are no formats";
    EXPECT_EQ(Format("plain"), "plain");
}

TEST(Text, GivesBackMalformedFormats) {
    for (const char* format : {"{", "}", "{0", "{0} {", "{x}", "{1}", "{-1}", "{0:D4}", "{}", "{ 0}",
                               "{99999999999999999999}", "{0} {\"a\":1}"})
        EXPECT_EQ(Format(format, 7), format);
}

TEST(Text, WritesNumbersInFixedForms) {
    EXPECT_EQ(PadNumber(7, 4), "0007");
    EXPECT_EQ(PadNumber(12345, 4), "12345");
    EXPECT_EQ(PadNumber(-7, 2), "-07");
    EXPECT_EQ(PadNumber(INT64_MIN, 2), "-9223372036854775808");
    EXPECT_EQ(FixNumber(4.46, 1), "4.5");
    EXPECT_EQ(FixNumber(4, 2), "4.00");
}

TEST(Text, IsReplacedOnceInEveryPlace) {
    EXPECT_EQ(ReplaceAll("a-b-", "-", "--"), "a--b--");
    EXPECT_EQ(ReplaceAll("ab", "", "x"), "ab");
}
