#include "game/leaderboards/ui/climb_gallery.h"

#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_area.h"
#include "game/frame/log/logger.h"
#include "game/leaderboards/leagues.h"

COMPONENT(LeaderboardClimbGallery)

void LeaderboardClimbGallery::OnStart() {
    for (const Way& way : _ways) way.Start->Clicked.Subscribe(this, [this, way = &way] { Run(*way); });
    if (!_ways.empty()) Run(_ways.front());
}

void LeaderboardClimbGallery::Run(const Way& way) {
    constexpr int Count = 50;
    SceneObject& content = _list->Content()->Object();
    while (!content.Children().empty()) content.Children().back()->Destroy();
    std::vector<std::string> faces = Pictures::NamesBelow("events/leaderboard/avatars/");
    LeagueDefinition league{
        .League = LeagueType::Egg, .NameKey = {}, .Icon = AssetReference("ui/leagues/3"), .Back = {}};
    std::vector<ChangeTablePositionAnimation::Row*> rows;
    Ref<LeaderboardPlayerPanelView> player;
    for (int i = 0; i < Count; i++) {
        auto* row =
            Templates::Make("pieces/leaderboard-row", *Object().Scene(), &content)->Find<LeaderboardPlayerPanelView>();
        bool isPlayer = i + 1 == way.From;
        row->BindMember({.Place = i + 1,
                         .Points = 50 * 100 - i * 10,
                         .IsPlayer = isPlayer,
                         .AvatarSprite = Pictures::Get(faces.at(static_cast<size_t>(i) % faces.size())),
                         .UserName = Format("{0}_Place", i)},
                        league);
        if (isPlayer) player = row;
        rows.push_back(row);
    }
    Layouts::Settle();
    _list->SetVerticalPosition(ChangeTablePositionAnimation::CentreOf(*_list, player->RectTransform()));
    _climb->Run(std::move(rows), *_list, way.From - 1, way.To - 1, [player, from = way.From, to = way.To] {
        Logger::Log(Format("Finish Animation [{0} => {1}]", from, to));
        if (player) player->UpdatePlace(to);
    });
}
