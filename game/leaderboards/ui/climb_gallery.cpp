#include "game/leaderboards/ui/climb_gallery.h"

#include "engine/base/random.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "game/frame/log/logger.h"
#include "game/leaderboards/leagues.h"

COMPONENT(LeaderboardClimbGallery)

static constexpr int MaxCount = 50;

static int PlaceIn(const TextInput& field) { return std::clamp(std::atoi(field.Text().c_str()), 1, MaxCount); }

void LeaderboardClimbGallery::OnStart() {
    _run->Clicked.Subscribe(this, &LeaderboardClimbGallery::RunTestAnimation);
    _reset->Clicked.Subscribe(this, &LeaderboardClimbGallery::ResetContent);
    ResetContent();
}

void LeaderboardClimbGallery::ResetContent() {
    if (_table) _table->Object().Destroy();
    _table = Templates::Make("gallery/climb-table", *Object().Scene(), &Object())->Find<LeaderboardTable>();
    std::vector<std::string> faces = Pictures::NamesBelow("events/leaderboard/avatars/");
    LeaderboardTable::Members members;
    for (int i = 0; i < MaxCount; i++)
        members.push_back({.Place = i + 1,
                           .Points = MaxCount * 100 - i * 10,
                           .IsPlayer = i + 1 == PlaceIn(*_from),
                           .AvatarSprite = Pictures::Get(Random::Shared().Pick(faces)),
                           .UserName = Format("{0}_Place", i)});
    _table->Fill(std::move(members), [](SceneObject& list, const LeaderboardMemberInfo& member) {
        static const LeagueDefinition league{
            .League = LeagueType::Egg, .NameKey = {}, .Icon = AssetReference("ui/leagues/3"), .Back = {}};
        auto* row = Templates::Make("pieces/leaderboard-row", *list.Scene(), &list)->Find<LeaderboardPlayerPanelView>();
        row->BindMember(member, league);
        return row;
    });
}

void LeaderboardClimbGallery::RunTestAnimation() {
    ResetContent();
    int from = PlaceIn(*_from) - 1, to = PlaceIn(*_to) - 1;
    _table->MovePlayer(to, [from, to] { Logger::LogError(Format("Finish Animation [{0} => {1}]", from, to)); });
}
