// The boat race beside the card of the next level: who is how far, and what a win of this level brings. A tap leads to
// the race.
#pragma once
#include "engine/motion/tween.h"
#include "game/tournament_boats/boat_windows.h"
#include "game/ui/windows/level_card_feature.h"

class IPrefabFactory;
class TournamentBoatConfigsInformer;
struct TournamentBoatMember;

class TournamentBoatSelectLevelItem final : public Component {
public:
    void Init(const TournamentBoatMember& member, int trackLenght);
    void Describe(auto& field) {
        field("Back", _back, Required);
        field("OwnBack", _ownBack, Required); // of the player
        field("Face", _face, Required);
        field("Points", _points, Required);
        field("Finished", _finished, Required);
    }

private:
    Ref<Image> _back, _face;
    PictureRef _ownBack;
    Ref<Label> _points;
    Ref<SceneObject> _finished;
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

    void OnCreated() override;
    void Describe(auto& field) {
        field("Strip", _strip, Required);
        field("Tap", _button, Required);
        field("Finish", _finishLine, Required);
        field("Length", _finishLineText, Required);
        field("Rows", _items, Required);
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
    std::vector<Ref<TournamentBoatSelectLevelItem>> _items; // in the order of the places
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
