#include "game/airships/ZooAirshipManager.h"

#include "engine/core/Log.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "game/airships/OpenZooOnlineData.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/progression/npsManager.h"
#include "game/run/GM.h"

namespace game {

FIELDS(ZooAirshipManager, airshipAnchor)

ZooAirshipBase* ZooAirshipManager::LoadAirship(ZooAirshipType airshipType,
                                               ZooTransitionReason reason) {
  if (activeZooAirship) return activeZooAirship.get();
  lastAirshipLoaded = airshipType;
  LoadAirshipCoroutine(airshipType, reason);
  return nullptr;
}

void ZooAirshipManager::LoadAirshipCoroutine(ZooAirshipType airshipType,
                                             ZooTransitionReason reason) {
  const std::string name =
      std::string(npsManager::IsActive() ? "nps" : "") +
      (airshipType == ZooAirshipType::SPACE ? "ZooAirshipSpace" : "ZooAirshipRegular");
  SceneObject* prefab = Templates::Load("ZooAirship/" + name);
  if (!prefab || !prefab->Get<ZooAirshipBase>()) {
    Log::Error("Unable to load airship");
    return;
  }
  SceneObject* made = World::Instantiate(prefab, airshipAnchor.get());
  activeZooAirship = made->Get<ZooAirshipBase>();
  made->transform()->SetLocalPosition(Vec3(0));
  activeZooAirship->OnAirshipLoaded(reason);
}

void ZooAirshipManager::UnloadAirship() {
  if (!activeZooAirship) return;
  World::Destroy(activeZooAirship->object());
  activeZooAirship = {};
}

ZooAirshipBase* ZooAirshipManager::GetAirship() const {
  const GameState state = GM::Instance()->gameState;
  if (state != GameState::Zoo && state != GameState::Transitioning) return nullptr;
  return activeZooAirship.get();
}

bool ZooAirshipManager::IsAirshipUnlocked(ZooAirshipType type) const {
  if (type == ZooAirshipType::REGULAR) return true;
  NotBuilt("ZooAirshipManager::IsAirshipUnlocked");
  return false;
}

Routine ZooAirshipManager::DownloadMissingBundles(ZooAirshipType) {
  NotBuilt("ZooAirshipManager::DownloadMissingBundles");
  missingBundleStatus = ContentDownloadStatus::complete;
  co_return;
}

void ZooAirshipManager::OnZooTransition() { NotBuilt("ZooAirshipManager::OnZooTransition"); }

OpenZooOnlineData& ZooAirshipManager::openZooOnlineData() {
  if (!_openZooOnlineData) {
    _openZooOnlineData = std::make_shared<OpenZooOnlineData>();
    _openZooOnlineData->Init();
  }
  return *_openZooOnlineData;
}

CloudInt& ZooAirshipManager::IAPTourOneCount() {
  if (!IAPTourOneCount_) IAPTourOneCount_.emplace("IAPTourOneCount", PersistenceType::Latest);
  return *IAPTourOneCount_;
}
CloudInt& ZooAirshipManager::IAPTourTwoCount() {
  if (!IAPTourTwoCount_) IAPTourTwoCount_.emplace("IAPTourTwoCount", PersistenceType::Latest);
  return *IAPTourTwoCount_;
}
CloudInt& ZooAirshipManager::IAPTourThreeCount() {
  if (!IAPTourThreeCount_) IAPTourThreeCount_.emplace("IAPTourThreeCount", PersistenceType::Latest);
  return *IAPTourThreeCount_;
}
CloudInt& ZooAirshipManager::currentPunterCount() {
  if (!currentPunterCount_)
    currentPunterCount_.emplace("currentPunterCount", PersistenceType::HighestAndLatest);
  return *currentPunterCount_;
}

bool ZooAirshipManager::IsAirshipLoaded() const {
  engine::NotBuilt("ZooAirshipManager::IsAirshipLoaded");
  return {};
}

int ZooAirshipManager::GetEnclosureBuiltCount(ZooAirshipType) const {
  engine::NotBuilt("ZooAirshipManager::GetEnclosureBuiltCount");
  return {};
}

Animator* ZooAirshipManager::zoo() {
  engine::NotBuilt("ZooAirshipManager::zoo");
  return {};
}

void ZooAirshipManager::OnPurchaseUnlockArea() {
  engine::NotBuilt("ZooAirshipManager::OnPurchaseUnlockArea");
}

void ZooAirshipManager::OnZooUpgrade() { engine::NotBuilt("ZooAirshipManager::OnZooUpgrade"); }

void ZooAirshipManager::OnSpaceAirshipUnlocked() {
  engine::NotBuilt("ZooAirshipManager::OnSpaceAirshipUnlocked");
}

void ZooAirshipManager::OnParksUnlocked() {
  engine::NotBuilt("ZooAirshipManager::OnParksUnlocked");
}

void ZooAirshipManager::OnBreedingPenUnlocked() {
  engine::NotBuilt("ZooAirshipManager::OnBreedingPenUnlocked");
}

void ZooAirshipManager::OnBadgeReward() { engine::NotBuilt("ZooAirshipManager::OnBadgeReward"); }

void ZooAirshipManager::UIResponse_WorldClick(PointerEvent&) {
  engine::NotBuilt("ZooAirshipManager::UIResponse_WorldClick");
}

void ZooAirshipManager::UIResponse_OnTouchDown(PointerEvent&) {
  engine::NotBuilt("ZooAirshipManager::UIResponse_OnTouchDown");
}

void ZooAirshipManager::UIResponse_OnTouchUp(PointerEvent&) {
  engine::NotBuilt("ZooAirshipManager::UIResponse_OnTouchUp");
}

void ZooAirshipManager::UIResponse_OnDrag(PointerEvent&) {
  engine::NotBuilt("ZooAirshipManager::UIResponse_OnDrag");
}

void ZooAirshipManager::UIResponse_OnEndDrag(PointerEvent&) {
  engine::NotBuilt("ZooAirshipManager::UIResponse_OnEndDrag");
}

void ZooAirshipManager::UIResponse_CycleEnclosure(bool) {
  engine::NotBuilt("ZooAirshipManager::UIResponse_CycleEnclosure");
}

void ZooAirshipManager::UIResponse_DeselectAll() {
  engine::NotBuilt("ZooAirshipManager::UIResponse_DeselectAll");
}

void ZooAirshipManager::UIResponse_RideAdultAnimal() {
  engine::NotBuilt("ZooAirshipManager::UIResponse_RideAdultAnimal");
}

void ZooAirshipManager::UIResponse_RideBabyAnimal() {
  engine::NotBuilt("ZooAirshipManager::UIResponse_RideBabyAnimal");
}

void ZooAirshipManager::UIResponse_UpgradeSelected() {
  engine::NotBuilt("ZooAirshipManager::UIResponse_UpgradeSelected");
}

void ZooAirshipManager::UIResponse_FinishCruiseSequence() {
  engine::NotBuilt("ZooAirshipManager::UIResponse_FinishCruiseSequence");
}

ZooAirshipType ZooAirshipManager::SetCruiseOrder() {
  engine::NotBuilt("ZooAirshipManager::SetCruiseOrder");
  return {};
}

void ZooAirshipManager::StartNextCruise(int) {
  engine::NotBuilt("ZooAirshipManager::StartNextCruise");
}

void ZooAirshipManager::PlayConfettiPfx(bool) {
  engine::NotBuilt("ZooAirshipManager::PlayConfettiPfx");
}

void ZooAirshipManager::SpawnCurrency() { engine::NotBuilt("ZooAirshipManager::SpawnCurrency"); }

void ZooAirshipManager::SetCruiseTicketValue(int) {
  engine::NotBuilt("ZooAirshipManager::SetCruiseTicketValue");
}

void ZooAirshipManager::ModifyCruiseTicketValue(int) {
  engine::NotBuilt("ZooAirshipManager::ModifyCruiseTicketValue");
}

void ZooAirshipManager::ShowFinaliseTicketValue() {
  engine::NotBuilt("ZooAirshipManager::ShowFinaliseTicketValue");
}

void ZooAirshipManager::SetTextValue(const Ref<Text>&, const std::string&, bool, bool) {
  engine::NotBuilt("ZooAirshipManager::SetTextValue");
}

void ZooAirshipManager::SetCruiseTicketText(const std::string&, bool) {
  engine::NotBuilt("ZooAirshipManager::SetCruiseTicketText");
}

void ZooAirshipManager::SetCruisePassengerText(const std::string&, bool) {
  engine::NotBuilt("ZooAirshipManager::SetCruisePassengerText");
}

void ZooAirshipManager::SetCruiseTotalCoinValueText(const std::string&, bool) {
  engine::NotBuilt("ZooAirshipManager::SetCruiseTotalCoinValueText");
}

void ZooAirshipManager::SetCruiseTotalEnergyValueText(const std::string&, bool) {
  engine::NotBuilt("ZooAirshipManager::SetCruiseTotalEnergyValueText");
}

void ZooAirshipManager::SetCruiseBoostedTicketValueText(const std::string&, bool) {
  engine::NotBuilt("ZooAirshipManager::SetCruiseBoostedTicketValueText");
}

void ZooAirshipManager::SetCruiseTotalBoostValueText(const std::string&, bool) {
  engine::NotBuilt("ZooAirshipManager::SetCruiseTotalBoostValueText");
}

void ZooAirshipManager::UpdatePassengerTimesText() {
  engine::NotBuilt("ZooAirshipManager::UpdatePassengerTimesText");
}

Text* ZooAirshipManager::parssengerTimesText() {
  engine::NotBuilt("ZooAirshipManager::parssengerTimesText");
  return {};
}

void ZooAirshipManager::OnStart() { engine::NotBuilt("ZooAirshipManager::OnStart"); }

Routine ZooAirshipManager::StartNextCruiseCoroutine() {
  engine::NotBuilt("ZooAirshipManager::StartNextCruiseCoroutine");
  co_return;
}

}  // namespace game
