/*
 * Copies four documents from the project's assets into a temporary folder, replaces a piece of
 * text in one copy and runs CheckOffers over the folder, so the assets themselves stay untouched.
 * ProblemsWith does one such round and returns the problems as one string, a line for each. The
 * test first demands that the unchanged documents give none, then goes through a table of single
 * mistakes and looks for a part of the expected message.
 */
#include "tools/content/offers.h"

#include "engine/base/text.h"
#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"
#include "tools/content/problems.h"

#include <filesystem>
#include <fmt/ranges.h>
#include <gtest/gtest.h>

/// What is told when designers have changed something in one of the documents.
static std::string ProblemsWith(const std::string& document, const std::string& from, const std::string& to) {
    namespace fs = std::filesystem;
    const fs::path assets = PROJECT "/assets";
    TemporaryFolder folder;
    for (const char* file : {"config/gems-shop.json", "documents/Offers.json", "documents/PiggyBank.json",
                             "documents/GiftCalendar.json"}) {
        std::string text = ReadFile((assets / file).string());
        // The document is named without its folder and extension: "Offers" picks
        // documents/Offers.json, and the other three are copied as they are.
        if (document + ".json" == fs::path(file).filename()) {
            // Without this a text that has gone from the assets would turn its case into a check
            // of unchanged documents.
            EXPECT_NE(text.find(from), std::string::npos) << from;
            text = ReplaceAll(text, from, to);
        }
        fs::create_directories(fs::path(folder / file).parent_path());
        WriteFile(folder / file, text);
    }
    Problems problems;
    CheckOffers(folder / "", problems);
    return fmt::format("{}", fmt::join(problems.All(), "\n"));
}

TEST(OffersOfDesigners, SellWhatCanBeGiven) {
    // A word replaced by itself changes nothing, so this asks whether the assets pass as they are.
    // The cases below rest on that.
    EXPECT_EQ(ProblemsWith("Offers", "welcome", "welcome"), "");
    struct Case {
        const char *Document, *From, *To, *Told;
    };
    for (auto [document, from, to, told] : {
             Case{"Offers", R"("GroupId": "start")", R"("GroupId": "begin")", "there is no such group"},
             Case{"Offers", R"("CohortId": "patrons")", R"("CohortId": "lords")", "there is no such cohort"},
             Case{"Offers", R"("DurationMinute": 1440)", R"("DurationMinute": 0)", "never be on sale"},
             Case{"Offers", R"("Order": 3)", R"("Order": 1)", "another one of this order"},
             Case{"Offers", R"("Count": 1700)", R"("Count": 0)", "must get something"},
             Case{"Offers", "offer_feast", "offer_gone", "the store has no such offer"},
             Case{"Offers", "offer_feast", "gems_jar", "the store has no such offer"},
             Case{"Offers", "offer_feast", "offer_large", "what was paid for"},
             Case{"Offers", R"("Level": 0)", R"("Level": 30)", "another group with which offers begin"},
             Case{"Offers", R"("Level": 11)", R"("Level": 0)", "no group has the level"},
             Case{"Offers", R"(["regular"])", "[]", "nothing follows it"},
             Case{"Offers", R"(["regular"])", R"(["usual"])", "there is no such group"},
             Case{"Offers", R"("DelayDays": 6)", R"("DelayDays": 0)", "days between them"},
             Case{"Offers", R"("PeriodPaymentDays": 30)", R"("PeriodPaymentDays": 0)", "count no payment"},
             Case{"Offers", R"("MaxPurchaseTo": 4.99)", R"("MaxPurchaseTo": 1.5)", "so much and so little"},
             Case{"PiggyBank", R"("WorkingTime": 432000)", R"("WorkingTime": 0)", "no bank"},
             Case{"PiggyBank", "piggy_bank", "offer_feast", "the store has no such bank"},
             Case{"GiftCalendar", R"("Day": 5)", R"("Day": 15)", "no calendar"},
             Case{"GiftCalendar", "[5, 10, 15]", "[5, 10]", "needs a price"},
         }) {
        // Names the replacement also when the expectation inside ProblemsWith fails, which the
        // cases share.
        SCOPED_TRACE(to);
        // What is streamed is evaluated only on failure, so the second round costs nothing while
        // the test passes.
        EXPECT_NE(ProblemsWith(document, from, to).find(told), std::string::npos) << ProblemsWith(document, from, to);
    }
}
