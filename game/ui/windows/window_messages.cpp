#include "game/ui/windows/window_messages.h"

std::string WindowActionArgs::ToString() const {
    return Format("WindowActionArgs windowType:{0}, actionType:{1}, customObject:{2}", WindowType, ActionType,
                  CustomObject.ToString());
}

std::string WindowStateChangedArgs::ToString() const { return Format("{0} {1}", State, Controller); }
