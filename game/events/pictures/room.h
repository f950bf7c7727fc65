// What happens in the painter's studio. It is set up from what is saved of his event, and remembers which pictures hang
// on its wall.
#pragma once
#include "game/events/pictures/room_view.h"

class GameEventLauncher;
class GameEventProgress;
class IUserGameDataProvider;
struct Finger;
struct PictureGameEventProgressModel;
struct PicturesGameEventConfig;

class PictureRoomController final : public Living {
public:
    struct Services {
        GameEventLauncher& Events;
        IUserGameDataProvider& Save;
        ISoundProvider& Sounds;
        const PicturesGameEventConfig& Pictures;
    };
    PictureRoomController(PictureRoomView& view, const Services& services) : _view(view), _services(services) {}
    PictureRoomView& View() const { return _view; }
    /// Null without an event: then there is nothing to be seen here.
    const GameEventProgress* Event() const;

    /// The events are up to date.
    void EnterRoom();
    /// The first moment in which something may happen here.
    Moment Entered() const { return _entered; }
    /// The player has seen what has changed.
    void SavePictureProgress();

    void HideRoom();
    void ShowRoom();
    /// The easel shows the newest state, as if nothing had changed.
    void ActivateCurrentPicture() { _view.ShowEasel(); }
    Task<> PlayUpdatePictureState();
    // The picture that was finished last.
    Task<> MovePictureToCenter();
    Task<> MovePictureToWall();

private:
    PictureGameEventProgressModel& Record() const;
    void PlaceOnWall(int picture);
    void SaveAsHung(int picture);
    int FinishedPicture() const;

    PictureRoomView& _view;
    Services _services;
    Moment _entered;
};

/// The player taps a picture on the wall to see it large.
class ReadyPictureViewer final : public Living {
public:
    Event<> PictureOpen, PictureClose;

    ReadyPictureViewer(PictureRoomController& room, ISoundProvider& sounds) : _room(room), _sounds(sounds) {}
    void StartWatching();
    void StopWatch();

private:
    void OnTap(Finger& finger);
    Task<> Look(Image& picture);

    PictureRoomController& _room;
    ISoundProvider& _sounds;
    bool _isLooking = false, _isTapped = false;
};
