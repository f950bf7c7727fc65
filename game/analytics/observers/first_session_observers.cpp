#include "game/analytics/observers/first_session_observers.h"

#include "engine/base/text.h"
#include "game/level/play_session.h"

namespace {

using Type = AnalyticsEventType;
constexpr int StepsOfLesson = 8;

Type Later(Type first, int steps) { return static_cast<Type>(static_cast<int>(first) + steps); }

/// Empty for what is no step. The first quest has the same keys as the lesson about combos.
std::string StepKey(Type step) {
    struct Steps {
        Type First;
        int Count;
        std::string_view Format;
    };
    static constexpr Steps all[] = {
        {Type::FirstSession_Loading, 1, "Loading"},
        {Type::FirstSession_GDPR, 1, "GDPR"},
        {Type::FirstSession_StartButton, 1, "StartButton"},
        {Type::FirstSession_LoadLevel1, 2, "LoadLevel_{0}"},
        {Type::FirstSession_TutorialTeachToCookPancakeStep1, StepsOfLesson, "Tutorial_1_Step_{0}"},
        {Type::FirstSession_TutorialTeachToMakeComboStep1, StepsOfLesson, "Tutorial_2_Step_{0}"},
        {Type::FirstSession_TutorialFirstQuest1, 4, "Tutorial_2_Step_{0}"},
        {Type::FirstSession_WinScreen1, 2, "WinScreen_{0}"},
        {Type::FirstSession_LoadMap, 1, "LoadMap"},
        {Type::FirstSession_MapOpen, 1, "MapOpen"}};
    for (auto [first, count, format] : all)
        if (step >= first && step < Later(first, count))
            return Format(format, static_cast<int>(step) - static_cast<int>(first) + 1);
    return {};
}

/// Null for what does not happen in a step.
const std::string* SubEventKey(Type subEvent) {
    static const OrderedMap<Type, std::string> keys{{Type::FirstSession_BundlesExists, "Bundles_check"},
                                                    {Type::FirstSession_PingServer, "Ping_server"},
                                                    {Type::FirstSession_StartDownload, "Start_download"},
                                                    {Type::FirstSession_FinishDownload, "Finish_download"},
                                                    {Type::FirstSession_LoadTime, "Time"},
                                                    {Type::FirstSession_NoInternet, "No_Internet"},
                                                    {Type::FirstSession_Show, "Show"},
                                                    {Type::Minimize, "Minimize"},
                                                    {Type::Fail, "Fail"},
                                                    {Type::FirstSession_Link, "Link"},
                                                    {Type::FirstSession_OkButton, "Ok_btn"},
                                                    {Type::FirstSession_Check, "Check"},
                                                    {Type::FirstSession_ActiveButtonTap, "ActiveButtonTap"},
                                                    {Type::FirstSession_NotActiveButtonTap, "NotActiveButtonTap"},
                                                    {Type::Start, "Start"},
                                                    {Type::FirstSession_LoadOK, "LoadOK"},
                                                    {Type::FirstSession_WrongTap, "TapsCount"},
                                                    {Type::FirstSession_Tap, "Tap"},
                                                    {Type::FirstSession_Configs_check, "Configs_check"},
                                                    {Type::FirstSession_Ping_Server_Engine, "Ping_server_engine"},
                                                    {Type::FirstSession_Ping_Server_Conf, "Ping_server_conf"}};
    return keys.Find(subEvent);
}

} // namespace

// ---- The steps

void FirstSessionAnalyticsEventObserver::OnEvent(AnalyticsEventType eventType,
                                                 const OrderedMap<AnalyticsEventType, bool>& parameters) {
    OrderedMap<AnalyticsEventType, std::string> texts;
    for (const auto& [subEvent, value] : parameters) texts[subEvent] = ToYesNo(value);
    OnEvent(eventType, texts);
}

void FirstSessionAnalyticsEventObserver::OnEvent(AnalyticsEventType eventType,
                                                 const OrderedMap<AnalyticsEventType, std::string>& parameters) {
    Tell([&] {
        if (!_playSession.CheckIsFirstSession()) return;
        ValueMap subEvents;
        for (const auto& [subEvent, text] : parameters)
            if (const std::string* key = SubEventKey(subEvent)) subEvents[*key] = text;
        Analytics().SendEvent(AnalyticsEventType::FirstSession, StepKey(eventType), subEvents);
    });
}

void FirstSessionAnalyticsEventObserver::OnEvent(AnalyticsEventType eventType,
                                                 const OrderedMap<AnalyticsEventType, bool>& parameters,
                                                 const std::string& version) {
    Tell([&] {
        if (!_playSession.CheckIsFirstSession()) return;
        std::string subEvent, answer;
        for (const auto& [type, value] : parameters) {
            answer = value ? "Yes" : "No";
            if (const std::string* key = SubEventKey(type)) subEvent = *key;
        }
        ValueMap told{{subEvent, ValueMap{{answer, version}}}};
        Analytics().SendEvent(AnalyticsEventType::FirstSession, ValueMap{{StepKey(eventType), told}});
    });
}

// ---- Lessons

void FirstSessionTutorialAnalyticsAdapter::Init(TutorialNameType tutorial) {
    _tutorialNameType = tutorial;
    _firstSessionTutorialStep = _missClickCount = 0;
    _minimize = false;
}

AnalyticsEventType FirstSessionTutorialAnalyticsAdapter::CurrentStep() const {
    if (_firstSessionTutorialStep < 1 || _firstSessionTutorialStep > StepsOfLesson) return Type::None;
    switch (_tutorialNameType) {
    case TutorialNameType::Combo:
        return Later(Type::FirstSession_TutorialTeachToMakeComboStep1, _firstSessionTutorialStep - 1);
    case TutorialNameType::TeachToCookPancake:
        return Later(Type::FirstSession_TutorialTeachToCookPancakeStep1, _firstSessionTutorialStep - 1);
    default: return Type::None;
    }
}

void FirstSessionTutorialAnalyticsAdapter::OnNextStep() {
    using Flags = OrderedMap<AnalyticsEventType, bool>;
    using Texts = OrderedMap<AnalyticsEventType, std::string>;
    if (!_minimize) _firstSession.OnEvent(CurrentStep(), Flags{{Type::Minimize, false}});
    int taps = _missClickCount + 1; // with the one that has ended the step
    _firstSession.OnEvent(CurrentStep(), Texts{{Type::FirstSession_WrongTap, std::to_string(taps)}});
    _minimize = false;
    _missClickCount = 0;
    _firstSessionTutorialStep++;
}

void FirstSessionTutorialAnalyticsAdapter::OnShow() {
    _firstSession.OnEvent(CurrentStep(), OrderedMap<AnalyticsEventType, bool>{{Type::FirstSession_Show, true}});
}

void FirstSessionTutorialAnalyticsAdapter::OnMinimize() {
    _minimize = true;
    _firstSession.OnEvent(CurrentStep(), OrderedMap<AnalyticsEventType, bool>{{Type::Minimize, true}});
}

void TutorialAnalyticsEventObserver::Send(TutorialNameType tutorial, int step, const char* what) const {
    Tell([&] {
        ValueMap steps{{Format("step_{0}", step), what}};
        Analytics().SendEvent(AnalyticsEventType::Tutor, NameOf(tutorial), {{LevelNames().GetLevelName(), steps}});
    });
}
