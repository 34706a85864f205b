#include "game/core/EconomyManager.h"

#include "engine/core/Log.h"
#include "engine/ui/Button.h"

namespace game {

FIELDS(EconomyManager, zooCoinIcon, ButtonsToBlockAfterTour, crateMinValues, crateMaxValues)

bool EconomyManager::MakePayment(int, const std::string&, const std::string&, bool) {
  NotBuilt("EconomyManager::MakePayment");
  return {};
}
void EconomyManager::EarnMoney(int, const std::string&, const std::string&, bool, bool) {
  NotBuilt("EconomyManager::EarnMoney");
}
void EconomyManager::ClearMoney() { NotBuilt("EconomyManager::ClearMoney"); }
void EconomyManager::UpdateMoneyTexts() { NotBuilt("EconomyManager::UpdateMoneyTexts"); }
void EconomyManager::UpdateEnclosureNotifications() {
  NotBuilt("EconomyManager::UpdateEnclosureNotifications");
}
void EconomyManager::ShopButtonsInteractible() {
  NotBuilt("EconomyManager::ShopButtonsInteractible");
}
void EconomyManager::ShopButtonsUninteractible() {
  NotBuilt("EconomyManager::ShopButtonsUninteractible");
}
int EconomyManager::GetCrateValue(int) const {
  NotBuilt("EconomyManager::GetCrateValue");
  return 5;
}
int EconomyManager::GetNiceScaledZooTourFraction(float) const {
  NotBuilt("EconomyManager::GetNiceScaledZooTourFraction");
  return {};
}
int EconomyManager::NiceRounding(int, bool) {
  NotBuilt("EconomyManager::NiceRounding");
  return {};
}
float EconomyManager::GetABTestValue() const {
  NotBuilt("EconomyManager::GetABTestValue");
  return {};
}
float EconomyManager::GetABTestValue_Default() const {
  NotBuilt("EconomyManager::GetABTestValue_Default");
  return {};
}
int EconomyManager::GetSmallSpecialTourValue() const {
  NotBuilt("EconomyManager::GetSmallSpecialTourValue");
  return {};
}
int EconomyManager::GetMedSpecialTourValue() const {
  NotBuilt("EconomyManager::GetMedSpecialTourValue");
  return {};
}
int EconomyManager::GetLargeSpecialTourValue() const {
  NotBuilt("EconomyManager::GetLargeSpecialTourValue");
  return {};
}
int EconomyManager::GetCoinPackValue(const std::string&) const {
  NotBuilt("EconomyManager::GetCoinPackValue");
  return {};
}
int EconomyManager::ProcessCostReduction(int cost, Area) const {
  NotBuilt("EconomyManager::ProcessCostReduction");
  return cost;
}
float EconomyManager::GetProgressCostMultiplier(Area) const {
  NotBuilt("EconomyManager::GetProgressCostMultiplier");
  return {};
}
int EconomyManager::GetRoundingValue(int) {
  NotBuilt("EconomyManager::GetRoundingValue");
  return {};
}
std::vector<std::string> EconomyManager::GetABTestGroupList() {
  NotBuilt("EconomyManager::GetABTestGroupList");
  return {};
}
bool EconomyManager::IsPurchasedCashCow() {
  NotBuilt("EconomyManager::IsPurchasedCashCow");
  return {};
}
bool EconomyManager::IsPurchasedMissionMule() {
  NotBuilt("EconomyManager::IsPurchasedMissionMule");
  return {};
}
bool EconomyManager::IsPurchasedReviveBird() {
  NotBuilt("EconomyManager::IsPurchasedReviveBird");
  return {};
}
bool EconomyManager::IsPurchasedLuckyLamb() {
  NotBuilt("EconomyManager::IsPurchasedLuckyLamb");
  return {};
}
bool EconomyManager::IsPurchasedRemoveAdCat() {
  NotBuilt("EconomyManager::IsPurchasedRemoveAdCat");
  return {};
}
bool EconomyManager::IsPurchasedRemoveAdDog() {
  NotBuilt("EconomyManager::IsPurchasedRemoveAdDog");
  return {};
}
bool EconomyManager::IsPurchasedRemoveAdCatAndDog() {
  NotBuilt("EconomyManager::IsPurchasedRemoveAdCatAndDog");
  return {};
}
bool EconomyManager::IsPurchasedEpicBundle() {
  NotBuilt("EconomyManager::IsPurchasedEpicBundle");
  return {};
}
bool EconomyManager::IsUnlockAllEpicAnimal(bool) {
  NotBuilt("EconomyManager::IsUnlockAllEpicAnimal");
  return {};
}
bool EconomyManager::IsUnlockEpicAnimalById(const std::string&) {
  NotBuilt("EconomyManager::IsUnlockEpicAnimalById");
  return {};
}
bool EconomyManager::IsUnlockEpicAnimal(const std::string&) {
  NotBuilt("EconomyManager::IsUnlockEpicAnimal");
  return {};
}
void EconomyManager::PurchaseCashCow(bool) { NotBuilt("EconomyManager::PurchaseCashCow"); }
void EconomyManager::PurchaseMissionMule(bool) { NotBuilt("EconomyManager::PurchaseMissionMule"); }
void EconomyManager::PurchaseReviveBird(bool) { NotBuilt("EconomyManager::PurchaseReviveBird"); }
void EconomyManager::PurchaseLuckyLamb(bool) { NotBuilt("EconomyManager::PurchaseLuckyLamb"); }
void EconomyManager::PurchaseNoAdCat(bool) { NotBuilt("EconomyManager::PurchaseNoAdCat"); }
void EconomyManager::PurchaseRemoveAdDog(bool) { NotBuilt("EconomyManager::PurchaseRemoveAdDog"); }
void EconomyManager::PurchaseRemoveAdAnimal(const std::string&) {
  NotBuilt("EconomyManager::PurchaseRemoveAdAnimal");
}
void EconomyManager::PurchaseRemoveAdCatAndDog(bool) {
  NotBuilt("EconomyManager::PurchaseRemoveAdCatAndDog");
}
bool EconomyManager::PurchaseAnimal(const std::string&, bool) {
  NotBuilt("EconomyManager::PurchaseAnimal");
  return {};
}
void EconomyManager::PurchaseEpicBundle(const std::string&, const std::string&) {
  NotBuilt("EconomyManager::PurchaseEpicBundle");
}
void EconomyManager::PurchaseLasso(const std::string&) {
  NotBuilt("EconomyManager::PurchaseLasso");
}
bool EconomyManager::IsCanPurchaseLasso(const std::string&) const {
  NotBuilt("EconomyManager::IsCanPurchaseLasso");
  return {};
}
bool EconomyManager::IsPurchasedLasso(const std::string&) const {
  NotBuilt("EconomyManager::IsPurchasedLasso");
  return {};
}
std::string EconomyManager::GetLassoId(const std::string&) {
  NotBuilt("EconomyManager::GetLassoId");
  return {};
}
bool EconomyManager::IsOwned(const std::string&) {
  NotBuilt("EconomyManager::IsOwned");
  return {};
}
void EconomyManager::Grant(const std::string&, bool) { NotBuilt("EconomyManager::Grant"); }
void EconomyManager::FillABTestModifiers() { NotBuilt("EconomyManager::FillABTestModifiers"); }
int EconomyManager::SpecialTourValue(float, int) const {
  NotBuilt("EconomyManager::SpecialTourValue");
  return {};
}
Routine EconomyManager::AddAnimalToZoo(Ref<AnimalVariantMeta>, bool) {
  NotBuilt("EconomyManager::AddAnimalToZoo");
  co_return;
}
Routine EconomyManager::EpicBundleSequence(std::string, std::string) {
  NotBuilt("EconomyManager::EpicBundleSequence");
  co_return;
}
void EconomyManager::OnCreate() {}
void EconomyManager::OnUpdate() {}

}  // namespace game
