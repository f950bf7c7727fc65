// The save of a player who has played everything there is, and what the game does with it.
#pragma once
#include <string>

class FullSave {
public:
    /// Makes the file.
    explicit FullSave(std::string path);

    /// Milliseconds until it is open and known to be whole.
    double OpenAndCheck() const;
    /// Milliseconds of processor time for one change of the wallet: the middle one of many.
    double ChangeWallet() const;

private:
    std::string _path;
};
