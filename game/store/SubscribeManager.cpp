#include "game/store/SubscribeManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SubscribeManager)

bool SubscribeManager::UnlockSubscribeById(const std::string&) {
  NotBuilt("SubscribeManager::UnlockSubscribeById");
  return false;
}
void SubscribeManager::QuerySubscriptionsCallback(int, double,
                                                  const std::vector<KaltoNxoSubscriptionInfo>&) {
  NotBuilt("SubscribeManager::QuerySubscriptionsCallback");
}

int SubscribeManager::GetSubscribeAddValueByType(SubscribePlusType) const {
  NotBuilt("SubscribeManager::GetSubscribeAddValueByType");
  return 0;
}
bool SubscribeManager::IsSupportAddValueByType(SubscribePlusType) const {
  NotBuilt("SubscribeManager::IsSupportAddValueByType");
  return false;
}

void SubscribeNotificationController::UpdateEndGameCount(int) {
  NotBuilt("SubscribeNotificationController::UpdateEndGameCount");
}
void SubscribeEpicAnimalController::CheckSteedAnimal(AnimalVariantMetaBase*&) {
  NotBuilt("SubscribeEpicAnimalController::CheckSteedAnimal");
}

bool SubscribeManager::IsSubscribeAddType(SubscribePlusType, SubscribeAddType) const {
  NotBuilt("SubscribeManager::IsSubscribeAddType");
  return false;
}

Routine SubscribeManager::OnZooTransition() {
  engine::NotBuilt("SubscribeManager::OnZooTransition");
  co_return;
}

void SubscribeNotificationController::Notification(SubscribeNotificationType) {
  NotBuilt("SubscribeNotificationController::Notification");
}

void SubscribeNotificationController::StartEventTimer() {
  NotBuilt("SubscribeNotificationController::StartEventTimer");
}

void SubscribeManager::QuerySubscriptions(bool) {
  NotBuilt("SubscribeManager::QuerySubscriptions");
}

bool SubscribeEpicAnimalController::IsSubscribeAnimal(const std::string&) const {
  engine::NotBuilt("SubscribeEpicAnimalController::IsSubscribeAnimal");
  return {};
}

bool SubscribeEpicAnimalController::HasSubscribeByAnimlaId(const std::string&) const {
  engine::NotBuilt("SubscribeEpicAnimalController::HasSubscribeByAnimlaId");
  return {};
}

bool SubscribeEpicAnimalController::HasUpgradeAnimal(const std::string&) const {
  NotBuilt("SubscribeEpicAnimalController::HasUpgradeAnimal");
  return false;
}
bool SubscribeEpicAnimalController::HasAnimalInSubscribe() const {
  NotBuilt("SubscribeEpicAnimalController::HasAnimalInSubscribe");
  return false;
}

AnimalVariantMetaBase* SubscribeEpicAnimalController::GetAnimalVariantMeta(
    AnimalVariantMetaBase* variant) const {
  engine::NotBuilt("SubscribeEpicAnimalController::GetAnimalVariantMeta");
  return variant;
}

AnimalVariantMetaBase* SubscribeEpicAnimalController::GetUpgradeAnimal(
    const AnimalVariantMetaBase*) const {
  engine::NotBuilt("SubscribeEpicAnimalController::GetUpgradeAnimal");
  return {};
}

bool SubscribeFunctionSwitch::IsOpenSubscribeNewUI() {
  engine::NotBuilt("SubscribeFunctionSwitch::IsOpenSubscribeNewUI");
  return {};
}

void SubscribeManager::SetSubscribeViewVisiable(bool, int) {
  NotBuilt("SubscribeManager::SetSubscribeViewVisiable");
}
int SubscribeManager::GetDataItemIndexByAnimalId(const std::string&) const {
  NotBuilt("SubscribeManager::GetDataItemIndexByAnimalId");
  return 0;
}

void SubscribeNotificationController::ResetCurrentShowCount() {
  NotBuilt("SubscribeNotificationController::ResetCurrentShowCount");
}
const std::vector<SubscribeModel>& SubscribeManager::subcribeList() const {
  NotBuilt("SubscribeManager::subcribeList");
  static const std::vector<SubscribeModel> none;
  return none;
}
void SubscribeNotificationController::UpdateBarCount(int) {
  NotBuilt("SubscribeNotificationController::UpdateBarCount");
}
bool SubscribeManager::HasActiveSubscribe() const {
  NotBuilt("SubscribeManager::HasActiveSubscribe");
  return false;
}

}  // namespace game
