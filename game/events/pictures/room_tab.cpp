#include "game/cheats/cheat_panel.h"
#include "game/events/game_events_tab.h"
#include "game/events/pictures/room.h"

namespace {

/// In the painter's studio: lets him look anew at what is saved.
class PictureRoomTab final : public GameEventsTab {
    void TakeServices(Collaborators& scene) override {
        GameEventsTab::TakeServices(scene);
        _room = &FillRecord<RoomServices>(scene).Room;
    }
    void Build(CheatForm& form) override {
        form.AddButton("Enter the room").Clicked.Subscribe(this, [this] {
            _room->EnterRoom();
            Panel().HidePanel();
        });
        GameEventsTab::Build(form);
    }

    struct RoomServices {
        PictureRoomController& Room;
    };
    PictureRoomController* _room = nullptr;
};
CHEAT_TAB(GameEvents, PictureRoomTab, SceneType::EventPicture)

} // namespace
