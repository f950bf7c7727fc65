#include "game/cheats/debug_gui.h"

#include "engine/application/application.h"
#include "engine/base/dates.h"
#include "engine/base/text.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/ui/text_layout.h"
#include "engine/ui/ui_touch.h"

DESCRIBED(TimeScaleButton)
COMPONENT(DebugGUI)

namespace {
constexpr float HighestTimeScale = 5;
}

void DebugGUI::OnCreated() {
    Stage::KeepAcrossScenes(Object().Topmost());
    for (const TimeScaleButton& one : _timeButtons)
        one.Button->Clicked.Subscribe(this, [scale = one.Scale] { Application::SetTimeScale(scale); });
    _timeSlider->Changed.Subscribe(this, &DebugGUI::OnSlider);
    _debugButton->Clicked.Subscribe(this, &DebugGUI::OnDebug);
    _clearButton->Clicked.Subscribe(this, &DebugGUI::OnClear);
    Log::OnMainThread().Subscribe(this, &DebugGUI::OnLog);
    ShowLog(false);
}

void DebugGUI::OnFrame() {
    _timeSlider->SetValueSilently(Application::TimeScale() / HighestTimeScale);
    _eventWindow->SetActive(_showsEventSystem);
    if (!_showsEventSystem) return;
    std::string text = UiTouch::IsEnabled() ? "Touches are on" : "Touches are off";
    for (const Finger& finger : Touch::Fingers())
        if (Drawn* piece = UiTouch::PieceAt(finger.Position)) text += "\n" + piece->Object().Path();
    _eventText->SetText(Escape(text));
}

void DebugGUI::OnSlider(float value) { Application::SetTimeScale(value * HighestTimeScale); }

void DebugGUI::ShowLog(bool isShown) {
    _showsLog = isShown;
    if (isShown) _showsEventSystem = false;
    _logWindow->SetActive(isShown);
    if (isShown) _logText->SetText(Escape(_log));
}

void DebugGUI::OnClear() {
    _log.clear();
    ShowLog(_showsLog);
}

void DebugGUI::OnLog(const LogEntry& entry) {
    AddEntry(entry.Kind == LogKind::Line ? "Log" : NameOf(entry.Kind), entry.Text);
    if (entry.Kind == LogKind::Exception) AddEntry("Stack ", entry.Trace);
    ShowLog(_showsLog);
}

void DebugGUI::AddEntry(std::string_view kind, std::string_view text) {
    DateTime now = DeviceClock::Now();
    _log = fmt::format("({:02}:{:02}:{:02}) {}: {}\n\n", now.Hour(), now.Minute(), now.Second(), kind, text) + _log;
    if (_log.size() > LongestTail && CharacterCount(_log) > LongestTail) _log.clear();
}
