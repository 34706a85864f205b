#pragma once
#include <memory>
#include <vector>

#include "engine/scene/RectTransform.h"
#include "game/core/Singleton.h"
#include "game/daily_rewards/BuffType.h"
#include "game/daily_rewards/LuckyDrawAdType.h"
#include "game/daily_rewards/LuckyDrawData.h"
#include "game/daily_rewards/LuckyDrawGameData.h"
#include "game/daily_rewards/OnlineLuckyDrawData.h"

namespace game {

class LuckyDrawMainUI;
class LuckyDrawTicketUI;
class LuckyGiftController;
struct EventData;

// The wheel of prizes: coins at once, or something that helps in runs for some minutes. A turn
// costs a ticket, which a video brings too, and one a day is free. The row is drawn first; the
// wheel then stops at it, and only then the turn is counted and paid, and its ticket taken.
class LuckyDrawManager : public Singleton<LuckyDrawManager> {
  COMPONENT(LuckyDrawManager, Singleton<LuckyDrawManager>)
 public:
  LuckyDrawManager();
  ~LuckyDrawManager() override;

  // ---- may the player draw?
  bool IsLuckDrawEnable() const;
  bool IsNumberEnough() const;  // draws are left today
  int GetRemainCount() const;
  bool IsBuffDuration() const { return GetBuffTimeLeft() >= 0; }  // the last prize still counts
  int GetBuffTimeLeft() const;                                    // seconds; below 0: it is over
  bool IsCanDraw() const;
  bool IsCanFreeObtain() const;
  bool IsCanDrawTicket() const;

  // ---- a draw
  void SetLuckdrawResult(bool isFree, LuckyDrawAdType adType);  // turns the wheel
  LuckyDrawData* RandomLuckyDrawData(bool isFree);              // null when none has any weight
  void SaveBuffData(LuckyDrawAdType adType);                    // it has stopped
  LuckyDrawData* GetActiveLuckyDrawData() const { return activeLuckyDrawData; }  // may be null
  LuckyDrawAdType activeAdType = LuckyDrawAdType::None;
  std::vector<LuckyDrawData> LuckyDrawList;
  LuckyGiftController& luckyGiftCtr() const { return *giftCtr; }
  LuckyDrawGameData GameData;

  // ---- what the last prize does, for the run
  bool IsSetBuffValue(BuffType type) const;  // whether that prize is in force
  int GetLuckydrawBuffValue() const;
  void BuffEffectStarFrom(int posZ);  // the next run starts there

  // ---- it opens by itself
  bool IsCanPush(bool isDailyActive, int gameToZooCount);
  Routine OnZooTransition();

  // ---- tickets
  void SetDrawTicketNumber(int number);  // adds them, and shows it in the zoo
  int GetDrawTicketNumber() const { return GameData.DrawTicketNumber; }
  bool IsNeedGuide() const { return GameData.IsNeedGuide; }
  void SetNeedGuide(bool isNeeded);
  bool IsCanGuide() const;
  // Controls that its guide points at; null while they are not shown.
  RectTransform* GetLuckyDrawTicketUIUseButton() const;
  RectTransform* GetLuckyDrawTicketObtainButton() const;

  // ---- screens; made when they are opened, gone when they close
  LuckyDrawMainUI* LuckyDrawSystemUIControl();
  void UnloadLuckyDraw();
  void InitTargetTrans(Transform* trans) { objectTargettrans = trans; }
  Vec3 GetActionTargetPos() const;  // where the screen flies to when it closes

  void DebugAddDayNumberLimit(int num) { onlineLuckyDrawData.everyDayCount += num; }
  void DebugEndBuffIn(int seconds);  // the caller saves

 protected:
  void OnCreate() override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  void SaveEveryDayLuckyDrawNumber(LuckyDrawAdType adType);
  void UpdateCoins();
  void PayCoins(int coins);
  void ClearCoins();
  bool IsNewDay() const;
  bool IsReacheLimittimes() const;
  bool HasPlaceForWheel() const;
  void RestoreBuff();
  Routine ShowTickets(int number);
  void ShowLuckyDrawNoAdDrawUI(const EventData* data);
  void HideLuckyDrawNoAdDrawUI();

  OnlineLuckyDrawData onlineLuckyDrawData;
  std::unique_ptr<LuckyGiftController> giftCtr;
  LuckyDrawData* activeLuckyDrawData = nullptr;
  bool isNewPlayer = false;
  int tempEnergy = 0, tempCoin = 0, tempTicket = 0;  // paid last; a retry takes them back
  Ref<Transform> objectTargettrans;
  Ref<LuckyDrawMainUI> luckyDrawSystem;
  Ref<LuckyDrawTicketUI> luckyDrawNoAdDrawUI;
};

}  // namespace game
