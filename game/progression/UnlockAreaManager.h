#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/run/Area.h"

namespace engine {
class Button;
}

namespace game {

class RewardInfo;
struct EventData;

// Areas that are bought or given, and unlock points: each pays for one stop of the map when the
// coins don't.
class UnlockAreaManager : public Singleton<UnlockAreaManager> {
  COMPONENT(UnlockAreaManager, Singleton<UnlockAreaManager>)
 public:
  // ---- areas
  CloudBool& GetAreaStateData(Area area);  // bought
  bool IsPurchasedUnlockArea(Area area);
  bool IsPurchasedAnyArea();
  bool IsUnlockOrPurchasedAllArea(const std::vector<std::shared_ptr<RewardInfo>>& rewards) const;
  Area GetAreaByPurchaseId(const std::string& purchaseId) const;  // None: it sells no area
  // False when the product opens no area: its order stays open.
  bool PurchaseSuccess(const std::string& purchaseId);
  // isTransition: the player is taken to the area on its map.
  void PurchaseSuccessUnlockArea(Area area, bool isTransition);
  void HandleAreaPopup(Area area);  // reports one that was given without showing it
  void TransitioToMap(Area area);
  Routine TransitionToArea(Area area);
  Area lastUnlockArea = Area::None;  // the last to which the player was taken

  // ---- videos of areas
  // The button that plays it; null for an area without one.
  SceneObject* LoadVideoButton(Area area, Transform* parent);
  SceneObject* LoadVideoButton(const std::string& purchaseId, Transform* parent) {
    return LoadVideoButton(GetAreaByPurchaseId(purchaseId), parent);
  }

  // ---- unlock points
  void AddUnlockPoint(int value);  // and saves
  bool HasUnlockPoint() const { return _unlockPointNum > 0; }
  void UseUnlockPointNum();  // one, and saves
  int GetUnlockPointNum() const { return _unlockPointNum; }
  bool HasStopsFor(int points) const;  // that come on top of those the player holds
  void OpenMapUI();
  bool IsCanUpgradeByCoin();
  void UpgradeShip();  // with a point
  // The map shows one of two buttons, for coins or for a point.
  void RefreshUnlockPoint(const EventData* data, Ref<SceneObject>& unlockPointBtn,
                          Button* upgradeButton, bool isMaxLevel);

 protected:
  void OnCreate() override;

 private:
  void TakeOverOldSettings();
  Routine WayToMap(Area area);
  Routine WayToFirstMap();
  void ShowMapAt(Area area);

  std::vector<Area> canBePurchaseAreaList;
  // By area: what the publisher's social service calls its video.
  std::map<std::string, std::string> videoDeepLinkDict;
  std::map<Area, CloudBool> areaPurchaseStateDict;
  CloudInt _unlockPointNum{"UnlockAreaManager_unlockPointNum", PersistenceType::HighestAndLatest,
                           Merged::BySum};
  Routine transition_;
};

}  // namespace game
