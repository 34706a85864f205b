#pragma once
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/run/kinds/AnimalPropertyController.h"
#include "game/store/OnlineVipData.h"
#include "game/store/VipData.h"
#include "game/store/VipExpData.h"
#include "game/store/VipUserData.h"

namespace game {

class VipUIController;
class ZooAirshipRegular;
class ZooEnclosureSection;
class ZooSpecialEnclosure;

// Players who pay become VIPs: levels with rewards, and animals that live at the bow of the ship.
class VipManager : public Singleton<VipManager> {
  COMPONENT(VipManager, Singleton<VipManager>)
 public:
  bool IsVipEnable() const { return onlineVipData.IsEnable(); }
  std::vector<VipData>& GetVipDatas() { return vipDatas; }
  void UpdateVipUnlockExp();  // the money of the player's country has changed
  VipUIController* vipUIMgr();

  // ---- rewards
  bool IsActiveRewardTip();  // some wait to be taken
  bool IsVipRewarded(const VipData& level, bool ignoreHat) {
    return vipUserData.IsVipRewarded(level, ignoreHat);
  }
  void DoVipReward(VipData& level);  // the player takes what a level brings

  // ---- the VIP animals' home
  bool IsUnlockVipEnclosure();
  void CheckAndConstructVipSectionGroup(bool isUnlockVipEnclousure);
  ZooEnclosureSection* ConstructVipSectionGroup(ZooAirshipRegular* airship);  // null: not yet
  ZooEnclosureSection* vipEnclosure() const;     // on the regular airship; null if missing
  void ShowAnimal(const std::string& animalId);  // in the zoo

  OnlineVipData onlineVipData;
  VipUserData vipUserData;
  VipExpData vipExpData;
  AnimalPropertyController animalPropertyController;

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  Routine RewardHat(std::vector<int> hats);
  Routine FixedVip10RewardAnimal();
  Routine GoToAnimal(std::string animalId);

  std::vector<VipData> vipDatas;  // from the lowest level
  Ref<ZooEnclosureSection> vipEnclosurePrefab;
  Ref<ZooSpecialEnclosure> vipEnclosure_;
  bool _IsUnlockVipEnclousure = false;  // a VIP animal was seen since the game began
};

}  // namespace game
