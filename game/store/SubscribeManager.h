#pragma once
#include <string>
#include <vector>

#include "engine/core/Names.h"
#include "game/core/Singleton.h"
#include "game/platform/KaltoNxoSubscriptionInfo.h"
#include "game/store/SubscribeAddType.h"
#include "game/store/SubscribePlusType.h"

namespace game {

class AnimalVariantMetaBase;

// The epic animals that come with subscriptions.
struct SubscribeEpicAnimalController {
  bool IsSubscribeAnimal(const std::string& id) const;       // some subscription lends it
  bool HasSubscribeByAnimlaId(const std::string& id) const;  // one that runs does
  bool HasUpgradeAnimal(const std::string& id) const;        // a finer one may take its place
  bool HasAnimalInSubscribe() const;  // one that does not run yet lends an animal
  // What is shown in its place; itself when nothing is.
  AnimalVariantMetaBase* GetAnimalVariantMeta(AnimalVariantMetaBase* variant) const;
  AnimalVariantMetaBase* GetUpgradeAnimal(const AnimalVariantMetaBase* variant) const;  // or null
  bool IsPurchase = false;  // a subscription has just begun
  void CheckSteedAnimal(
      AnimalVariantMetaBase*& meta);  // one that the player may not ride is replaced
};

NAMED_ENUM(SubscribeNotificationType, EndGame)

// Tells players of subscriptions when their runs go well.
struct SubscribeNotificationController {
  void StartEventTimer();
  void UpdateEndGameCount(int metre);
  void UpdateBarCount(int free);  // rows that the results have left
  void ResetCurrentShowCount();   // a new day
  void Notification(SubscribeNotificationType type);
};

// Which of the two subscription screens is in use.
struct SubscribeFunctionSwitch {
  static bool IsOpenSubscribeNewUI();
  static bool IsIgnoreRadio() { return !IsOpenSubscribeNewUI(); }
  static bool IsIgoreRadioInUI() { return IsOpenSubscribeNewUI(); }
};

// A subscription that the game knows.
struct SubscribeModel {
  std::string subscribeId;  // as a product
  bool enable = false;
};

// The player's subscriptions.
class SubscribeManager : public Singleton<SubscribeManager> {
  COMPONENT(SubscribeManager, Singleton<SubscribeManager>)
 public:
  bool HasActiveSubscribe() const;  // any of them
  const std::vector<SubscribeModel>& subcribeList() const;
  void QuerySubscriptions(bool isStart);  // asks the shop which are running
  Routine OnZooTransition();              // what a run has made worth telling
  bool IsSupportAddValueByType(SubscribePlusType type) const;
  bool IsSubscribeAddType(SubscribePlusType type, SubscribeAddType addType) const;
  void SetSubscribeViewVisiable(bool visible, int index);  // at that subscription
  int GetDataItemIndexByAnimalId(const std::string& id) const;
  SubscribeNotificationController notificationController;
  SubscribeEpicAnimalController epicAnimalController;
  int GetSubscribeAddValueByType(SubscribePlusType type) const;  // percent; 0 without one
  bool UnlockSubscribeById(const std::string& subscribeId);  // it was bought; false: no such one
  void QuerySubscriptionsCallback(int resultCode, double serverTime,
                                  const std::vector<KaltoNxoSubscriptionInfo>& subscriptions);
};

}  // namespace game
