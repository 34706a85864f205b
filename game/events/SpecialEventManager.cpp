#include "game/events/SpecialEventManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SpecialEventManager)

void SpecialEventManager::CheckStartGameUIToShow() {
  if (activeEvent) NotBuilt("SpecialEventManager::CheckStartGameUIToShow");
}
SceneObject* SpecialEventManager::GetReplacementLevelObject(SceneObject* original) {
  NotBuilt("SpecialEventManager::GetReplacementLevelObject");
  return original;
}
bool SpecialEventManager::IsReplaceFlagReplacement() const {
  NotBuilt("SpecialEventManager::IsReplaceFlagReplacement");
  return false;
}
void SpecialEventManager::AddEventGreeblesToObstacles(Obstacle*, bool, bool) {}
void SpecialEventManager::RecycleGreebles(Obstacle*) {
  NotBuilt("SpecialEventManager::RecycleGreebles");
}
void SpecialEventManager::CreatePools() { NotBuilt("SpecialEventManager::CreatePools"); }
void SpecialEventManager::DestroyPools(bool) { NotBuilt("SpecialEventManager::DestroyPools"); }
void SpecialEventManager::OnRide(Animal*) {
  if (activeEvent) NotBuilt("SpecialEventManager::OnRide");
}
void SpecialEventManager::OnCapture(Animal*) {
  if (activeEvent) NotBuilt("SpecialEventManager::OnCapture");
}
bool SpecialEventManager::CanCaptureAnimal(const Animal*, bool& handled) const {
  if (activeEvent) NotBuilt("SpecialEventManager::CanCaptureAnimal");
  return handled = false;
}
void SpecialEventManager::UpdateMissionData(int, bool,
                                            const std::vector<SpecialEventMissionType>&) {
  if (activeEvent) NotBuilt("SpecialEventManager::UpdateMissionData");
}

void SpecialEventManager::SetupLights(bool) { NotBuilt("SpecialEventManager::SetupLights"); }
bool SpecialEventManager::IsAnimalSpecial(const Animal*) const {
  NotBuilt("SpecialEventManager::IsAnimalSpecial");
  return false;
}
void SpecialEventManager::OnSpawnAnimal(Animal*) { NotBuilt("SpecialEventManager::OnSpawnAnimal"); }
void SpecialEventManager::OnRecycleAnimal(Animal*) {
  NotBuilt("SpecialEventManager::OnRecycleAnimal");
}
void SpecialEventManager::OnPickupCollected(Pickup*) {
  NotBuilt("SpecialEventManager::OnPickupCollected");
}
AnimalVariantMetaBase* SpecialEventManager::AnimalSpawnOverride() const {
  NotBuilt("SpecialEventManager::AnimalSpawnOverride");
  return nullptr;
}
std::string SpecialEventManager::GetGameMusicId() const {
  NotBuilt("SpecialEventManager::GetGameMusicId");
  return {};
}

void SpecialEventManager::OnGamePaused() { NotBuilt("SpecialEventManager::OnGamePaused"); }
void SpecialEventManager::OnGameResumed() { NotBuilt("SpecialEventManager::OnGameResumed"); }
void SpecialEventManager::OnGameTransition() { NotBuilt("SpecialEventManager::OnGameTransition"); }
void SpecialEventManager::OnZooTransition() { NotBuilt("SpecialEventManager::OnZooTransition"); }
void SpecialEventManager::OnGameEnd() { NotBuilt("SpecialEventManager::OnGameEnd"); }
void SpecialEventManager::OnGameRetry() { NotBuilt("SpecialEventManager::OnGameRetry"); }
void SpecialEventManager::ShowGameUI() { NotBuilt("SpecialEventManager::ShowGameUI"); }
void SpecialEventManager::HideGameUI() { NotBuilt("SpecialEventManager::HideGameUI"); }
void SpecialEventManager::AnalyticTokensCollect() {
  NotBuilt("SpecialEventManager::AnalyticTokensCollect");
}
void SpecialEventManager::Deactivate() { NotBuilt("SpecialEventManager::Deactivate"); }

Routine SpecialEventManager::EndGameCoroutine(Ref<SceneObject>, Ref<SceneObject>) {
  engine::NotBuilt("SpecialEventManager::EndGameCoroutine");
  co_return;
}
bool SpecialEventManager::EndRunDoubleCoinsAdBar() const {
  engine::NotBuilt("SpecialEventManager::EndRunDoubleCoinsAdBar");
  return {};
}
void SpecialEventManager::ShowMenuUI(const std::string&) {
  engine::NotBuilt("SpecialEventManager::ShowMenuUI");
}
void SpecialEventManager::HideMenuUI() { engine::NotBuilt("SpecialEventManager::HideMenuUI"); }

void SpecialEventManager::AddSpecialAirshipElement(Transform*, Transform*, Transform*, Transform*) {
  engine::NotBuilt("SpecialEventManager::AddSpecialAirshipElement");
}

std::vector<OfferBarProposal> SpecialEventManager::GetOfferBarProposals() const {
  NotBuilt("SpecialEventManager::GetOfferBarProposals");
  return {};
}

void SpecialEventManager::EarnEventTokens(int) {
  engine::NotBuilt("SpecialEventManager::EarnEventTokens");
}

}  // namespace game
