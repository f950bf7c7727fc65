// Fifty made-up rows, to see how one of them climbs and to tune that: "open gallery/climb" in a robot's script. Each
// button builds them anew and sends one on its way.
#pragma once
#include "game/leaderboards/ui/table_window.h"

class ScrollArea;

class LeaderboardClimbGallery final : public Component {
public:
    void OnStart() override;
    void Describe(auto& field) {
        field("List", _list, Required);
        field("Climb", _climb, Required);
        field("Ways", _ways, Required);
    }

private:
    /// Places, from 1 on.
    struct Way {
        Ref<Button> Start;
        int From = 1, To = 1;

        void Describe(auto& field) {
            field("Button", Start, Required);
            field("From", From, Required);
            field("To", To, Required);
        }
    };
    void Run(const Way& way);

    Ref<ScrollArea> _list;
    Ref<ChangeTablePositionAnimation> _climb;
    std::vector<Way> _ways;
};
