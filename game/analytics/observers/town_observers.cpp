#include "game/analytics/observers/town_observers.h"

#include "engine/base/text.h"
#include "game/frame/log/logger.h"

#include <algorithm>

void QuestsAnalyticsEventObserver::OnEvent(KitchenNameType kitchen, const std::string& localizationNameKey,
                                           bool finished) {
    Tell([&] {
        ValueMap quest{{finished ? "done" : "get", LevelNames().GetLastPlayedLevelName()}};
        Analytics().SendEvent(AnalyticsEventType::Quests, NameOf(kitchen) + "Quests", {{localizationNameKey, quest}});
    });
}

void EpisodeRewardAnalyticsEventObserver::OnEvent(std::vector<ShopProduct> gifts, int chapterIndex) {
    Tell([&] {
        std::ranges::stable_sort(gifts, std::greater(), &ShopProduct::Type);
        std::string reward = LevelNames().GetLastPlayedLevelName() + ",";
        for (const ShopProduct& gift : gifts) reward += Format("{0}_{1},", gift.Type, gift.Count);
        Analytics().SendEvent(AnalyticsEventType::ChapterReward, Format("Chapter {0}", chapterIndex),
                              {{"Reward", reward}});
    });
}

void InputNameWindowAnalyticsEventObserver::OnEvent(CharacterNameType character, bool nameChanged, bool okBtnPressed,
                                                    bool minimized) {
    Tell([&] {
        Analytics().SendEvent(AnalyticsEventType::InputName, character == CharacterNameType::Player ? "Player" : "Pet",
                              {{"Last_lvl", LevelNames().GetLastPlayedLevelName()},
                               {"Changed", ToYesNo(nameChanged)},
                               {"Ok_btn", ToYesNo(okBtnPressed)},
                               {"Minimize", ToYesNo(minimized)}});
    });
}

void RateUsWindowAnalyticsEventObserver::OnEvent(int firedAmount, int userMark, bool closed) {
    Tell([&] {
        std::string mark = closed ? "" : std::to_string(userMark);
        bool isGood = userMark >= 4;
        Analytics().SendEvent(AnalyticsEventType::RateUs, Format("Show_{0}", firedAmount),
                              {{"Last_lvl", LevelNames().GetLastWonLevelName()},
                               {"Close", ToYesNo(closed)},
                               {"4-5_stars", isGood ? mark : ""},
                               {"1-3_stars", isGood ? "" : mark}});
    });
}

void DownloadBundlesAnalyticsEventObserver::RaiseEvent(AnalyticsEventType eventType, KitchenNameType kitchen,
                                                       WindowType prevWindow) {
    Tell([&] {
        using Type = AnalyticsEventType;
        static const HandledEvents handled{{Type::Start, "Start"},
                                           {Type::Stop, "Stop"},
                                           {Type::Minimize, "Minimize"},
                                           {Type::Fail, "Fail"},
                                           {Type::Complete, "Complete"}};
        if (!CanHandleEvent(handled, eventType)) return Logger::LogError(Format("Can't handle event {0}!", eventType));
        std::string sender = prevWindow == WindowType::SelectLevelWindow   ? "Chain"
                             : prevWindow == WindowType::MetagameQuestBook ? "QuestBook"
                                                                           : "Map";
        ValueMap level{{"LevelID", LevelNames().GetLastPlayedLevelName()}};
        Analytics().SendEvent(Type::Download, NameOf(kitchen) + sender, {{handled.At(eventType), level}});
    });
}

void GlobalMapAnalyticsEventObserver::MetaGlobalMapButtonClick(bool isTutorial) {
    Tell([&] {
        Analytics().SendEvent(AnalyticsEventType::global_map, "icon_click",
                              {{"lvl", LevelNames().GetLastPlayedLevelName()}, {"tutorial", ToYesNo(isTutorial)}});
    });
}

void GlobalMapAnalyticsEventObserver::OpenGlobalMap(DistrictType currentDistrict) {
    _fromDistrict = currentDistrict;
    _lockedMarkersClick = 0;
}

void GlobalMapAnalyticsEventObserver::CloseGlobalMap(DistrictType targetDistrict) {
    Tell([&] {
        ValueMap result{
            {"from", NameOf(_fromDistrict)}, {"to", NameOf(targetDistrict)}, {"clicks", _lockedMarkersClick}};
        Analytics().SendEvent(AnalyticsEventType::global_map, "wnd_map",
                              {{"lvl", LevelNames().GetLastPlayedLevelName()}, {"result", result}});
    });
}
