// What the window of a boat race consists of: a boat, the name at the beginning of its lane, and a chest at the finish.
#pragma once
#include "engine/scene/particles.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/economy/reward_bubble.h"
#include "game/names/shop_product.h"
#include "game/tournament_boats/tournament_boat_informers.h"

struct TournamentBoatMember;

class TournamentBoatLeadersCarView final : public Component {
public:
    void Init(const TournamentBoatMember& member, TournamentBoatLeagueType league);
    void SetShown(bool isShown);
    void ShowAt(float x, int points);
    /// Comes to the start from the left.
    Tween ShowTween();
    /// Takes wind, so to speak: it leans, and its spray flies.
    void Depart();
    void Arrive();
    /// It has passed somebody.
    void Leap();
    void Describe(auto& field) {
        field("Hull", _hull, Required);
        field("Body", _body, Required);
        field("Face", _face, Required);
        field("Tag", _tag); // with its points, before all boats
        field("Foam", _foam, Required);
        field("Spray", _spray, Required);
        field("PlayerBoats", _playerBoats, Required);
        field("RivalBoats", _rivalBoats, Required);
    }

private:
    Ref<UiRect> _hull; // in the middle of the boat's place, unless it leaps
    Ref<Image> _body, _face;
    Ref<UiRect> _tag;
    Ref<Particles> _foam, _spray;
    std::vector<PictureRef> _playerBoats, _rivalBoats; // of the first league first
};

class TournamentBoatLeadersUserView final : public Component {
public:
    void Init(const TournamentBoatMember& member, const std::string& name);
    /// The medal of a place from 1 on. Whoever gains or loses one meanwhile can be seen to.
    void ShowPlace(int place);
    int Place() const { return _place; }
    Tween ShowTween();
    void Describe(auto& field) {
        field("Back", _back, Required);
        field("OwnBack", _ownBack, Required); // of the player
        field("RivalBack", _rivalBack, Required);
        field("Face", _face, Required);
        field("Name", _name, Required);
        field("Medal", _medal, Required);
        field("Medals", _medals, Required); // of the first place first
    }

private:
    Ref<Image> _back, _face, _medal;
    PictureRef _ownBack, _rivalBack;
    Ref<Label> _name;
    std::vector<PictureRef> _medals;
    int _place = 0;
};

class TournamentBoatLeadersChestView final : public Component {
public:
    void Init(const std::vector<ShopProduct>& rewards, ILocalizationProvider& localization);
    Tween ShowTween();
    /// False when it has burst before.
    bool Explosion();
    void Describe(auto& field) {
        field("Chest", _chest, Required);
        field("Bubble", _bubble, Required);
        field("Burst", _burst, Required);
    }

private:
    Ref<Button> _chest;
    Ref<RewardBubbleView> _bubble;
    Ref<Particles> _burst;
};
