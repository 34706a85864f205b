#pragma once
#include "game/core/save/PersistentValue.h"

namespace game {

// What is saved of the wheel. Days are those of UTC.
struct LuckyDrawGameData {
  static constexpr PersistenceType kBoth = PersistenceType::HighestAndLatest;

  CloudInt EveryDayLuckyDrawNumber{"luckydraw_EveryDayLuckyDrawNumber", kBoth, Merged::ByDay};
  CloudInt EveryDayFreeObtainNumber{"luckydraw_EveryDayFreeObtainNumber", kBoth, Merged::ByDay};
  CloudString CurrentDay{"luckydraw_CurrentDay", kBoth, Merged::ByDay};  // of the last reset
  CloudInt BuffDuration{"luckydraw_BuffDuration", kBoth};  // seconds that the last prize lasts
  CloudString BuffEffect{"luckydraw_buffEffect", kBoth};   // ",30": what it has rolled
  CloudString BuffID{"luckydraw_buffId", kBoth};
  CloudInt CurrentPopupNumber{"luckydraw_CurrentPopupNumber", kBoth, Merged::ByDay};
  CloudInt HideWithAniNumber{"luckydraw_HideWithAniNumber", kBoth};  // how often it flew away
  CloudInt DrawTicketNumber{"luckydraw_DrawTicketNumber", kBoth, Merged::BySum};
  CloudBool IsNeedGuide{"luckydraw_IsNeedGuide", true, kBoth};  // to what tickets are for

  static constexpr int popupNumberLimit = 1, hideWithAniNumberLimit = 1;
  bool HasEnoughPopupNum() const { return CurrentPopupNumber < popupNumberLimit; }
  bool IsHideWithAni() const { return HideWithAniNumber < hideWithAniNumberLimit; }
};

}  // namespace game
