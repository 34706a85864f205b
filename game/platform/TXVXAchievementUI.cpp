#include "game/platform/TXVXAchievementUI.h"

#include "engine/core/Log.h"
#include "game/platform/KaltoNxoAchievement.h"

namespace game {

FIELDS(TXVXAchievementUI)
HANDLERS(TXVXAchievementUI, OnAchievementOpenClick)

void TXVXAchievementUI::OnAchievementOpenClick() {
  Log::Info("执行 KaltoNxoAchievement.achievementsOpen");
  KaltoNxoAchievement::achievementsOpen();
}

}  // namespace game
