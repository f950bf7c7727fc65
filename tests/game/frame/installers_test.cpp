#include "game/assembly/installers.h"

#include "engine/base/type_names.h"
#include "game/assembly/null_forms/null_form.h"
#include "game/level/main_update_manager_decorator.h"
#include "tests/game/played_game.h"

#include <set>

namespace {

struct Installers : PlayedGame {
    static std::set<std::string> NullFormsOf(Container& services) {
        std::set<std::string> names;
        for (INullForm* form : services.All<INullForm>()) names.insert(TypeName(typeid(*form)));
        return names;
    }
};

} // namespace

TEST_F(Installers, PutEveryServiceTogether) {
    Begin();
    EXPECT_EQ(Services().MakeAll(), std::vector<std::string>());
    for (SceneType scene : ValuesOf<SceneType>()) {
        SceneLoad load = Scenes::Load(static_cast<int>(scene));
        ASSERT_TRUE(PassUntil([&] { return load.IsDone(); }));
        ASSERT_FALSE(load.HasFailed()) << NameOf(scene);
        EXPECT_EQ(Scenes::Services()->MakeAll(), std::vector<std::string>()) << NameOf(scene);
        bool isLevel = scene == SceneType::Core;
        auto* clock = Scenes::Services()->Find<IMainUpdateManager>();
        EXPECT_EQ(dynamic_cast<MainUpdateManagerDecorator*>(clock) != nullptr, isLevel) << NameOf(scene);
    }
}

// What still has to be built. Whoever builds one takes it out of this list.
TEST_F(Installers, StillBindTheseNullForms) {
    Begin();
    std::set<std::string> forms = NullFormsOf(Services());
    for (SceneType scene : ValuesOf<SceneType>()) {
        SceneLoad load = Scenes::Load(static_cast<int>(scene));
        ASSERT_TRUE(PassUntil([&] { return load.IsDone(); }));
        forms.merge(NullFormsOf(*Scenes::Services()));
    }
    std::string all;
    for (const std::string& form : forms) all += form + "\n";
    EXPECT_EQ(all, R"(NullDialogues
)");
}
