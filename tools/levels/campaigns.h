// Whether the game can be played from its first level to its last one with what it pays: players do so, buy what they
// can, and tell. Others buy nothing: they must still get through the first levels.
#pragma once

/// There is always something better that he can pay for.
constexpr int MostLevelsWithoutPurchase = 4;

struct CampaignWishes {
    int First = 1, Last = 0; // levels of which each gets a line; 0: a line for every five levels
    int Players = 40;
    float Skill = 0.6f;
};

/// True: everything is within its bounds.
bool TellCampaigns(const CampaignWishes& wishes);
