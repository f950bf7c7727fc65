// The playing side of the robot: runs the real game offscreen, in a process of its own, and does one step after the
// other as a person would. It moves all clocks by hand, frame by frame, so the game runs as fast as it can and the same
// on every run.
#pragma once
#include "tools/robot/messages.h"
#include "tools/robot/script.h"

#include <string>

struct PlayerOptions {
    std::string DataFolder; // of the player's own files
    std::string Pictures = ".";
    std::string Language = "en";
    std::string Date = "2026-12-22 10:00:00";
    int Width = 1280, Height = 720;
    unsigned Seed = 1;
    bool HasFeatures = true; // what comes and goes (game/assembly/features_installer.cpp)
};

/// Plays until the robot hangs up or says "quit". Never returns an error: it tells the robot.
void PlayGame(const PlayerOptions& options, const MessageEnd& robot);
