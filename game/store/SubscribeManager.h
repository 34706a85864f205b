#pragma once
#include "engine/core/Names.h"
#include "game/core/Singleton.h"
#include "game/store/SubscribeAddType.h"
#include "game/store/SubscribePlusType.h"

namespace game {

class AnimalVariantMetaBase;

// The epic animals that come with subscriptions.
struct SubscribeEpicAnimalController {
  void CheckSteedAnimal(
      AnimalVariantMetaBase*& meta);  // one that the player may not ride is replaced
};

NAMED_ENUM(SubscribeNotificationType, EndGame)

// Tells players of subscriptions when their runs go well.
struct SubscribeNotificationController {
  void StartEventTimer();
  void UpdateEndGameCount(int metre);
  void Notification(SubscribeNotificationType type);
};

// The player's subscriptions.
class SubscribeManager : public Singleton<SubscribeManager> {
  COMPONENT(SubscribeManager, Singleton<SubscribeManager>)
 public:
  void QuerySubscriptions(bool isStart);  // asks the shop which are running
  Routine OnZooTransition();              // what a run has made worth telling
  bool IsSupportAddValueByType(SubscribePlusType type) const;
  bool IsSubscribeAddType(SubscribePlusType type, SubscribeAddType addType) const;
  SubscribeNotificationController notificationController;
  SubscribeEpicAnimalController epicAnimalController;
  int GetSubscribeAddValueByType(SubscribePlusType type) const;  // percent; 0 without one
};

}  // namespace game
