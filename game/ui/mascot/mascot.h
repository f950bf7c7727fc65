// Roger, who comes to the side of many windows and takes a pose that fits the moment.
//
//     IMascotStateController& mascot = Services().MascotFactory.GetMascotStateController();
//     mascot.SetState(MascotState::Happy);        // when the window opens ...
//     mascot.SetState(MascotState::None);         // ... and when it closes
#pragma once
#include "engine/motion/tween.h"
#include "game/names/level_types.h"

#include <memory>

class IPrefabFactory;
struct MascotBubbleInfrastructure;

ENUM(MascotState, None = 0, Happy = 1, Sad = 2, Sly = 3, Pensive = 4, LoseAndLostHP = 5, LoseWithEndlessHP = 6,
     Restriction = 7, Painter = 8)

class IMascotStateController {
public:
    virtual ~IMascotStateController() = default;
    /// The tween is over when he has come, gone, or changed. It may be empty.
    virtual Tween SetState(MascotState state) = 0;
    virtual void SetLevelDifficulty(LevelDifficulty levelDifficulty) = 0;
};

/// One for each scene.
class IMascotFactory {
public:
    virtual ~IMascotFactory() = default;
    /// He is made when somebody first wants him. Without a template nobody comes, and the windows go on.
    virtual IMascotStateController& GetMascotStateController() = 0;
};

class MascotFactory final : public IMascotFactory {
public:
    MascotFactory(IPrefabFactory& prefabFactory, MascotBubbleInfrastructure infrastructure);
    ~MascotFactory() override;
    IMascotStateController& GetMascotStateController() override;

private:
    IPrefabFactory& _prefabFactory;
    std::unique_ptr<MascotBubbleInfrastructure> _infrastructure;
    std::unique_ptr<IMascotStateController> _mascotStateController;
    std::unique_ptr<IMascotStateController> _nobody;
};
