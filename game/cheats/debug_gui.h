// For developers: lets time run slower or faster, and shows the end of the log. Its template is "developer/debug".
#pragma once
#include "engine/base/log.h"
#include "engine/scene/object_reference.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"

#include <string>
#include <vector>

struct TimeScaleButton {
    Ref<::Button> Button;
    float Scale = 1;

    void Describe(auto& field) {
        field("Button", Button, Required);
        field("Scale", Scale);
    }
};

class DebugGUI final : public Component {
public:
    void ShowLog(bool isShown);

    void OnCreated() override;
    void OnFrame() override;
    void Describe(auto& field) {
        field("TimeButtons", _timeButtons);
        field("TimeSlider", _timeSlider, Required);
        field("DebugButton", _debugButton, Required);
        field("ClearButton", _clearButton, Required);
        field("LogWindow", _logWindow, Required);
        field("LogText", _logText, Required);
        field("EventWindow", _eventWindow, Required);
        field("EventText", _eventText, Required);
        field("ShowEventSystem", _showsEventSystem);
    }

private:
    static constexpr size_t LongestTail = 50000;

    void OnLog(const LogEntry& entry);
    void AddEntry(std::string_view kind, std::string_view text);
    void OnSlider(float value);
    void OnDebug() { ShowLog(!_showsLog); }
    void OnClear();

    std::vector<TimeScaleButton> _timeButtons;
    Ref<Slider> _timeSlider;
    Ref<Button> _debugButton, _clearButton;
    Ref<SceneObject> _logWindow, _eventWindow;
    Ref<Label> _logText, _eventText;
    bool _showsEventSystem = false; // which piece of the interface is under the finger

    bool _showsLog = false;
    std::string _log; // newest first
};
