#include "game/running_level/level_result_logger.h"

#include "game/frame/log/logger.h"
#include "game/level/earnings/level_money.h"

void LevelResultLogger::LogWin() { Log(" =============== WIN! ================== "); }

void LevelResultLogger::LogLose(LoseCondition loseCondition) {
    Log(Format(" ================ LOSE! ================ \n ============= {0}! ============== ", loseCondition));
}

void LevelResultLogger::LogRestriction(RestrictionType restrictionType) {
    Log(Format(" ============ RESTRICTION! ============= \n ============ {0}! ============= ", restrictionType));
}

void LevelResultLogger::Log(const std::string& what) const {
    constexpr std::string_view Line = " ======================================= ";
    std::string money = Format("За блюда: {0}\nЗа комбо: {1}\nЗа чаевые: {2}\nИтого: {3}\n\n", _money.MoneyForDish(),
                               _money.MoneyForCombo(), _money.Tips(), _money.TotalMoney());
    Logger::Log(Format("{0}\n{1}\n{0}\n======== Золото ========\n{2}", Line, what, money));
}
