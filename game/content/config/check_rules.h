// Whether a version of the game fulfils rules such as "newer than 120".
#pragma once
#include "engine/base/enumerations.h"

#include <vector>

ENUM(ApplicableVersionsRules, Greater = 0, GreaterAndEqual = 1, Less = 2, LessAndEqual = 3, Equal = 4)

struct ApplicableVersionsRulesModel {
    ApplicableVersionsRules Rule = ApplicableVersionsRules::Greater;
    int Version = 0;

    bool HoldsFor(int applicationVersion) const;
};

class CheckRulesFacade final {
public:
    /// All of them must hold, and there must be at least one.
    bool CheckRules(const std::vector<ApplicableVersionsRulesModel>& rules, int applicationVersion) const;
};
