// The boat race beside the card of the next level: who is how far, and what a win of this level brings. A tap leads to
// the race.
#pragma once
#include "engine/motion/tween.h"
#include "game/tournament_boats/boat_windows.h"
#include "game/ui/windows/level_card_feature.h"

class IPrefabFactory;
class TournamentBoatConfigsInformer;
struct TournamentBoatMember;

struct TournamentBoatSelectLevelItem {
    Ref<SceneObject> View;
    Ref<Image> Back, Face;
    Ref<Label> Points;

    FIELDS(View, Back, Face, Points)
};

class TournamentBoatSelectLevelView final : public Component, public ICustomTimerView {
public:
    Event<> OnClick;

    void Init(TournamentBoatLeagueService& league);
    /// 0: there is no tag.
    void ShowPoints(int points);
    void Show();
    void Hide();
    /// When the time is over it goes.
    void SetTimeLeft(float seconds) override;
    void SetProgress(float) override {}

    void OnCreated() override;
    void Describe(auto& field) {
        field("Strip", _strip, Required);
        field("Tap", _button, Required);
        field("Finish", _finishLine, Required);
        field("Length", _finishLineText, Required);
        field("Rows", _items, Required);
        field("OwnRow", _ownRow, Required);
        field("Crest", _crest, Required);
        field("Crests", _crests, Required);
        field("Tag", _tag, Required);
        field("TagText", _tagText, Required);
        field("Value", _richText);
    }

private:
    Ref<UiRect> _strip;
    Ref<Button> _button;
    Ref<SceneObject> _finishLine;
    Ref<Label> _finishLineText;
    std::vector<TournamentBoatSelectLevelItem> _items; // in the order of the places
    PictureRef _ownRow;
    Ref<Image> _crest;
    std::vector<PictureRef> _crests; // of the first league first
    Ref<SceneObject> _tag;           // on the button that begins the level
    Ref<Label> _tagText;
    std::string _richText = "+{x}";

    float _shownY = 0;
    Tween _sequence;
};

class TournamentBoatCardFeature final : public ILevelCardFeature, public Living {
public:
    struct Services {
        TournamentBoatPlayerModelApplicator& Player;
        TournamentBoatLeagueService& League;
        TournamentBoatConfigsInformer& Configs;
        TournamentBoatTimer& Timer;
        IPrefabFactory& Pieces;
    };
    explicit TournamentBoatCardFeature(const Services& services) : _services(services) {}
    void Show(ILevelCard& card) override;
    void Hide() override;

private:
    Services _services;
    Ref<TournamentBoatSelectLevelView> _strip;
};
