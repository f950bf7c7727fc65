#include "engine/base/translations.h"
#include "engine/data/preferences.h"
#include "engine/data/temporary_folder.h"
#include "engine/ui/label.h"
#include "game/storage/user_data.h"
#include "game/texts/localization_provider.h"
#include "game/texts/replace_text.h"
#include "game/texts/rich_text_helper.h"
#include "tests/engine/ui/user_interface.h"

namespace {

struct Player {
    Player() {
        Data.SetName("Mia {y}", CharacterNameType::Player);
        Data.SetName("Rex", CharacterNameType::Puppy);
    }
    Database Save{":memory:"};
    DatabaseFacade<UserDataModel> Facade{Save};
    UserDataTableProvider Table{Facade};
    UserDataFactory Factory;
    UserDataProvider Data{Table, Factory};
};

struct Texts : UserInterface {
    Texts() {
        Translations::Clear();
        Translations::Add("en", {{"coins", "You get {x} and {x}"}, {"talk", "{y} likes {x}"}, {"shout", "{X} or {x}"}});
        Translations::Add("ru", {{"coins", "Монет: {X}"}});
        Translations::Add("xx", {});
    }
    ~Texts() override { Translations::Clear(); }
    TemporaryFolder Folder;
    Preferences Notes{Folder / "preferences.json"};
    Player Mia;
    LocalizationProvider Localization{Mia.Data, Notes};
};

} // namespace

TEST_F(Texts, AreFilledInEveryLanguage) {
    EXPECT_EQ(Localization.GetTranslation("lost", false), "");
    EXPECT_EQ(Localization.GetTranslation("lost", true), "lost");
    EXPECT_EQ(Localization.GetTranslationAndReplaceX("lost", "5"), "lost");
    EXPECT_EQ(Localization.GetTranslationAndReplaceX("coins", "5"), "You get 5 and 5");
    EXPECT_EQ(Localization.GetTranslationAndReplaceX("shout", "5"), "{X} or 5");
    EXPECT_EQ(Localization.GetTranslationForDialogues("talk"), "Rex likes Mia Rex");

    struct Window : Living {
        int Refreshed = 0;
    } window;
    Localization.OnLocalizationChange().Subscribe(&window, [&window] { window.Refreshed++; });
    Localization.SetNextLanguage();
    EXPECT_EQ(Localization.CurrentLanguage(), "ru");
    EXPECT_EQ(Localization.GetTranslationAndReplaceX("coins", "5"), "Монет: 5");
    Translations::SetCurrentLanguage("en"); // the device's, at the next start
    LocalizationProvider::RestoreLanguage(Preferences(Folder / "preferences.json"));
    EXPECT_EQ(Localization.CurrentLanguage(), "ru");
    Localization.SetNextLanguage();
    Localization.SetNextLanguage();
    EXPECT_EQ(Localization.CurrentLanguage(), "en");
    EXPECT_EQ(window.Refreshed, 5);
}

TEST_F(Texts, CallANewPlayerByAWordOfHisLanguage) {
    Translations::Add("ru", {{"greeting", "Привет, {x}!"}, {"wnd.settings.nameOfPlayer", "Шеф"}});
    Translations::SetCurrentLanguage("ru");
    EXPECT_EQ(Localization.GetTranslationForDialogues("greeting"), "Привет, Mia Rex!");
    Mia.Data.SetName(UserDataFactory().CreateDefault()->UserName, CharacterNameType::Player);
    EXPECT_EQ(Localization.GetTranslationForDialogues("greeting"), "Привет, Шеф!");
}

TEST_F(Texts, ShowTheirValueInItsOwnWay) {
    SceneObject& object = Make(R"({ "UiRect": {}, "Label": { "Key": "coins" },
        "RichTextHelper": { "Color": "#FF0000", "Size": 1.5 } })");
    object.Find<RichTextHelper>()->RebuildText("10");
    std::string value = "<size=150><color=#FF0000>10</color></size>";
    EXPECT_EQ(object.Find<Label>()->Text(), "You get " + value + " and " + value);
    object.Find<RichTextHelper>()->RebuildText("11"); // the label has a text of its own now
    EXPECT_NE(object.Find<Label>()->Text().find("11"), std::string::npos);
    Localization.SetNextLanguage(); // without the small {x}
    object.Find<RichTextHelper>()->RebuildText("10");
    EXPECT_EQ(object.Find<Label>()->Text(), "Монет: {X}");
}
