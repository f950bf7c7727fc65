#include "game/frame/time/general_date_timer.h"

#include "engine/base/text.h"
#include "engine/base/type_names.h"
#include "game/frame/log/logger.h"

#include <algorithm>
#include <utility>

void BaseGeneralDateTimer::BindView(ICustomTimerView* view) {
    UnBindView(nullptr); // those that are gone
    if (view && !std::count(_views.begin(), _views.end(), view)) _views.emplace_back(view);
}

void BaseGeneralDateTimer::UnBindView(ICustomTimerView* view) {
    std::erase_if(_views, [&](const auto& one) { return !one || one == view; });
}

int BaseGeneralDateTimer::SecondsToEnd() const {
    return static_cast<int>(std::clamp(TimeSpanToEnd().TotalSeconds(), 0.0, 2e9));
}

void BaseGeneralDateTimer::StartTimer(const DateTime& finish, std::function<void()> callback) {
    _callback = std::move(callback);
    _isFinished = false;
    Stop();
    Run(finish, [this] { OnFinished(); });
    Tick(0);
}

void BaseGeneralDateTimer::UpdateProgress() {
    if (!_isFinished) Show(SecondsToEnd());
    DateBasedTimer::UpdateProgress();
}

void BaseGeneralDateTimer::OnFinished() {
    Show(0);
    _isFinished = true;
    if (auto callback = std::exchange(_callback, nullptr)) callback();
}

void BaseGeneralDateTimer::Show(int seconds) {
    std::vector<Ref<ICustomTimerView>> views = _views; // windows may open and close meanwhile
    try {
        for (const auto& view : views)
            if (view && std::count(_views.begin(), _views.end(), view)) view->SetTimeLeft(static_cast<float>(seconds));
    } catch (...) {
        auto gone = std::count_if(views.begin(), views.end(), [](const auto& view) { return !view; });
        Logger::LogException(std::current_exception(),
                             Format("Error inside {0} IsFinished {1} ToEnd: {2} View Count : {3} Removed: {4}",
                                    TypeName(typeid(*this)), _isFinished, seconds, views.size(), gone));
    }
}
