#pragma once
#include <map>
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/offers/CustomPackageItemData.h"
#include "game/offers/CustomPackageOnlineData.h"

namespace game {

struct EventData;

// Packages whose contents the player chooses. A product brings one thing always, and one of each
// choice. Stands beside a TimedOffer, its icon.
class CustomPackageManager : public KaltoSingleton<CustomPackageManager> {
  COMPONENT(CustomPackageManager, KaltoSingleton<CustomPackageManager>)
 public:
  bool IsRunning() const { return onlineConfig.IsEnable(); }
  bool IsEnable() const;  // and has its icon: not with the node progression
  int GetRemindSeconds() const { return onlineConfig.GetRemindSeconds(); }
  const std::vector<CustomPackageItemOnlineData>& GetItemsOnlineData() const {
    return onlineConfig.items;
  }
  CustomPackageItemData& GetItemData(const std::string& productId);

  // ---- the product whose contents are chosen at present
  void Choose(const CustomPackageItemOnlineData& product, int slot);
  const CustomPackageItemOnlineData* ActiveItem = nullptr;
  int SelectIndex = 0;                               // the choice to begin with
  void SetChoice(std::vector<std::string> rewards);  // for ActiveItem; and saves

  // ---- for UIPopupManager
  bool IsCanPush();
  Routine OnZooTransitionPush();

 protected:
  void OnCreate() override;
  void OnDestroy() override;

 private:
  void OnBought(const EventData* data);

  CustomPackageOnlineData onlineConfig;
  std::map<std::string, CustomPackageItemData> dict;  // by product
};

}  // namespace game
