// Fifty made-up rows, to see how one of them climbs and to tune that: "open gallery/climb" in a robot's script. It goes
// from any place to any other.
#pragma once
#include "engine/ui/text_input.h"
#include "game/leaderboards/ui/table_rows.h"

class LeaderboardClimbGallery final : public Component {
public:
    void OnStart() override;
    void Describe(auto& field) {
        field("From", _from, Required);
        field("To", _to, Required);
        field("Run", _run, Required);
        field("Reset", _reset, Required);
    }

private:
    void RunTestAnimation();
    /// A new table, in which the one on the place `From` is the player.
    void ResetContent();

    Ref<TextInput> _from, _to; // places, from 1 on
    Ref<Button> _run, _reset;
    Ref<LeaderboardTable> _table;
};
