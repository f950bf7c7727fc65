#include "engine/base/translations.h"

#include <gtest/gtest.h>

TEST(Translations, GiveTheTextOfTheCurrentLanguage) {
    struct Label : Living {
        int Refreshed = 0;
        void Refresh() { Refreshed++; }
    } label;
    Translations::Add("en", {{"ok", "OK"}, {"level", "Level"}});
    Translations::Add("ru", {{"ok", "Хорошо"}});
    Translations::Changed().Subscribe(&label, &Label::Refresh);
    EXPECT_EQ(Translations::Languages(), (std::vector<std::string>{"en", "ru"}));
    EXPECT_EQ(Translations::Text("ok"), "OK");

    EXPECT_TRUE(Translations::SetCurrentLanguage("ru"));
    EXPECT_TRUE(Translations::SetCurrentLanguage("ru"));
    EXPECT_FALSE(Translations::SetCurrentLanguage("fr"));
    EXPECT_EQ(Translations::CurrentLanguage(), "ru");
    EXPECT_EQ(label.Refreshed, 1);
    EXPECT_EQ(Translations::Text("ok"), "Хорошо");
    EXPECT_EQ(Translations::Text("level"), "");
    EXPECT_EQ(Translations::Text("level", "en"), "Level");

    Translations::Add("ru", {{"level", "Уровень"}, {"ok", "Да"}});
    EXPECT_EQ(label.Refreshed, 2);
    EXPECT_EQ(Translations::Text("ok") + Translations::Text("level"), "ДаУровень");
    Translations::Clear();
    EXPECT_EQ(Translations::Text("ok"), "");
}
