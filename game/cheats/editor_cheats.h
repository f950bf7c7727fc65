// Switches that only exist while the game is being made. In the game itself all of them are off, and nothing turns them
// on.
#pragma once
#include <string_view>

struct EditorOnlyCheatChecker {
    static constexpr bool IgnoreTutorial = false;
    static constexpr bool GenerateCookieInAllDish = false;
    static constexpr bool InternetState = false;
    static constexpr bool IsShowDebugGUI = false;
    static constexpr bool CanGiveAnyDish = false;
    static constexpr bool RejectAnyDish = false;
    static constexpr bool IgnoreLoseConditions = false;
    static constexpr bool ShowDishwareColliders = false;

    static bool IsCheatOn(std::string_view) { return false; }
    static void SetCheatValue(std::string_view, bool) {}
};
