#pragma once
#include "engine/scene/RectTransform.h"
#include "game/core/Singleton.h"
#include "game/daily_rewards/BuffType.h"
#include "game/daily_rewards/LuckyDrawAdType.h"

namespace game {

// The wheel of prizes.
class LuckyDrawManager : public Singleton<LuckyDrawManager> {
  COMPONENT(LuckyDrawManager, Singleton<LuckyDrawManager>)
 public:
  bool IsCanPush(bool isDailyActive, int gameToZooCount);
  Routine OnZooTransition();
  bool IsSetBuffValue(BuffType type) const;  // whether that prize is in force
  int GetLuckydrawBuffValue() const;
  void BuffEffectStarFrom(int posZ);  // the next run starts there

  // Controls that its guide points at; null while they are not shown.
  RectTransform* GetLuckyDrawTicketUIUseButton() const;
  RectTransform* GetLuckyDrawTicketObtainButton() const;

  void SetLuckdrawResult(bool isFree, LuckyDrawAdType adType);  // turns the wheel
  void SetDrawTicketNumber(int number);  // adds them
};

}  // namespace game
