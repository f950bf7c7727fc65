#include "engine/device/stand_ins/absent_video.h"

#include "engine/base/tasks.h"

void AbsentVideo::Show(float, bool, std::function<void()>, std::function<void()> onFailed,
                       std::function<void()> onClosed) {
    Calls.Add("Show");
    After(this, 0, [onFailed = std::move(onFailed), onClosed = std::move(onClosed)] {
        if (onFailed) onFailed();
        if (onClosed) onClosed();
    });
}
