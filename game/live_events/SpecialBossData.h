#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/core/LazySprite.h"
#include "game/core/save/PersistentValue.h"
#include "game/live_events/SpecialBossRewardRatioData.h"

namespace game {

class AnimalMeta;
class AnimalVariantMeta;
class SpecialBossData;
struct BossMission;

using SpecialBossDataRef = std::shared_ptr<SpecialBossData>;

// A boss of the challenge, a row of "Kalto/Config/SpecialBossConfig", with the plays of today.
class SpecialBossData {
 public:
  // Those that are switched on first, each part by its order.
  static std::vector<SpecialBossDataRef> LoadSpecialBossData();

  AnimalVariantMeta* animalVariant() const;  // null if missing
  const BossMission* specialMission() const;
  SpriteRef GetIcon() const { return icon.Get(); }
  SpriteRef GetNotificationIcon() const { return notificationIcon.Get(); }
  int DrawRewardGoodsCount();  // presents for one catch, drawn anew each time

  // ---- plays of the day
  int MaxPlayTimes() const;  // SpecialBossConstants::UNLIMITED for the highest VIPs
  int CurrentPlayTimes() const { return cloudCurrentPlayTimes; }  // used up
  int AvailablePlayTimes() const { return MaxPlayTimes() - CurrentPlayTimes(); }
  bool HasEnoughChallengeCount() const;
  void UsePlayTimes();
  // One more for a video.
  int MaxPlayAdCount() const { return adCount; }
  int CurrentAdPlayNum() const { return cloudCurrentAdPlayNum; }
  int AvailableAdPlayTimes() const { return adCount - CurrentAdPlayNum(); }
  bool IsCanChallengeByAd() const;
  void UseAdPlayNum();
  void GiveBackPlay();  // a video was watched for it
  void ResetLocalData();

  // ---- its animal
  bool IsOwnAnimal() const;
  bool IsZooSlotVerified() const;     // its kind has a home in the zoo
  std::string GetLockedInfo() const;  // why it can't be played yet

  std::string id;
  bool enable = false;
  int adCount = 0;  // videos a day
  int orderIndex = 0;
  int specialMissionId = 0;
  std::string animalId;                           // the variant that the player gets for it
  std::string bossAnimalId;                       // the boss itself
  float modelScale = 1, challengeModelScale = 1;  // of its picture when it is sold, and chosen
  std::string purchaseId;
  std::string titleKey, descKey;
  LazySprite icon, notificationIcon;
  int defaultPlayTimes = 0;  // plays a day without VIP
  // After which runs its animal is offered. 0: when no play is left; -1: after each; 2: also when
  // an even number is left.
  int gameOverCountOfPush = 0;
  int rewardGoodsCount = 0;                            // presents of a catch, before the draw
  std::string ratio1, ratio2, ratio3, ratio4, ratio5;  // of SpecialBossRewardRatioData

 private:
  const AnimalMeta* Kind() const;
  SpecialBossRewardRatioData rewardRatioData;
  CloudInt cloudCurrentPlayTimes{"SpecialBossLocalItemData_", PersistenceType::HighestAndLatest};
  CloudInt cloudCurrentAdPlayNum{"SpecialBossLocalItemData_", PersistenceType::HighestAndLatest};
};
RECORD(SpecialBossData, id, enable, adCount, orderIndex, specialMissionId, animalId, bossAnimalId,
       modelScale, challengeModelScale, purchaseId, titleKey, descKey, icon, notificationIcon,
       defaultPlayTimes, gameOverCountOfPush, rewardGoodsCount, ratio1, ratio2, ratio3, ratio4,
       ratio5)

}  // namespace game
