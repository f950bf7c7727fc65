/*
 * Passes progress on to the views that have signed up, skipping those that have ended.
 */
#include "game/frame/views/progress_view_proxy.h"

#include <algorithm>

void LoadScreenProgressViewProxy::SetProgressView(IProgressView* view) {
    if (!view || std::count(_progressViews.begin(), _progressViews.end(), view)) return;
    _progressViews.emplace_back(view);
    // A view that joins late shows 0 until the next SetProgress.
    view->SetProgress(0);
}

void LoadScreenProgressViewProxy::RemoveProgressView(IProgressView* view) {
    // Entries of ended views are swept out along with the given one.
    std::erase_if(_progressViews, [&](const auto& one) { return !one || one == view; });
}

void LoadScreenProgressViewProxy::SetProgress(float value) {
    for (const auto& view : _progressViews)
        if (view) view->SetProgress(value);
}
