// Progress goes to whatever bars are on the screen right now: that of the start screen, or of a load screen.
#pragma once
#include "engine/base/life.h"
#include "game/frame/views/progress_view.h"

#include <vector>

class ILoadScreenProgressViewProxy {
public:
    virtual ~ILoadScreenProgressViewProxy() = default;
    /// The view begins at 0. It derives from Living.
    virtual void SetProgressView(IProgressView* view) = 0;
    virtual void RemoveProgressView(IProgressView* view) = 0;
};

class LoadScreenProgressViewProxy final : public ILoadScreenProgressViewProxy, public ILoadScreenProgressView {
public:
    void SetProgressView(IProgressView* view) override;
    void RemoveProgressView(IProgressView* view) override;
    void SetProgress(float value) override;

private:
    std::vector<Ref<IProgressView>> _progressViews;
};
