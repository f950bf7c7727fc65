#include "game/content/config/check_rules.h"

#include "game/frame/log/logger.h"

bool ApplicableVersionsRulesModel::HoldsFor(int applicationVersion) const {
    switch (Rule) {
    case ApplicableVersionsRules::Greater: return applicationVersion > Version;
    case ApplicableVersionsRules::GreaterAndEqual: return applicationVersion >= Version;
    case ApplicableVersionsRules::Less: return applicationVersion < Version;
    case ApplicableVersionsRules::LessAndEqual: return applicationVersion <= Version;
    case ApplicableVersionsRules::Equal: return applicationVersion == Version;
    }
    return false;
}

bool CheckRulesFacade::CheckRules(const std::vector<ApplicableVersionsRulesModel>& rules,
                                  int applicationVersion) const {
    if (rules.empty()) return false;
    for (const ApplicableVersionsRulesModel& rule : rules)
        if (!rule.HoldsFor(applicationVersion)) {
            Logger::LogRemoteConfig(Format("Rules dont ok for version: {0} rule is: {1}rule version: {2}",
                                           applicationVersion, rule.Rule, rule.Version));
            return false;
        }
    Logger::LogRemoteConfig("Rules ok - Need To Update BD");
    return true;
}
