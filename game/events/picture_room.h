// The painter's studio.
#pragma once

class IPictureRoomController {
public:
    virtual ~IPictureRoomController() = default;
    virtual void EnterRoom() = 0;
};
