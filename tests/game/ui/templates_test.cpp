#include "game/ui/windows/window_view.h"
#include "tests/engine/ui/user_interface.h"
#include "tests/game/heard_log.h"

#include <set>

struct AllTemplates : UserInterface {};

TEST_F(AllTemplates, CanBeMade) {
    HeardLog lines;
    std::set<std::pair<std::string, WindowType>> windows; // some are others on the long road
    for (const std::string& name : Templates::Names()) {
        SceneObject* made = Templates::Make(name, *Stage::Running());
        ASSERT_TRUE(made) << name;
        if (auto* window = made->Find<IWindowView>())
            EXPECT_TRUE(windows.emplace(name.substr(0, name.find('/')), window->Model().Type).second) << name;
        made->Destroy();
        Stage::FreeDestroyed();
    }
    EXPECT_EQ(lines.Taken(), std::vector<std::string>());
}
