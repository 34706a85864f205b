#include "game/live_events/SpecialBossManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SpecialBossManager)

bool SpecialBossManager::bossMissionActivated() const {
  NotBuilt("SpecialBossManager::bossMissionActivated");
  return false;
}
int SpecialBossManager::bossMissionLevelID() const {
  NotBuilt("SpecialBossManager::bossMissionLevelID");
  return -1;
}
Area SpecialBossManager::bossMissionWorld() const {
  NotBuilt("SpecialBossManager::bossMissionWorld");
  return Area::Savannah;
}
std::string SpecialBossManager::GetActiveAnimalId() const {
  NotBuilt("SpecialBossManager::GetActiveAnimalId");
  return {};
}

std::string SpecialBossManager::GetActiveStartAnimalId() const {
  NotBuilt("SpecialBossManager::GetActiveStartAnimalId");
  return {};
}

bool SpecialBossManager::HasEnoughChallengeCount() const {
  NotBuilt("SpecialBossManager::HasEnoughChallengeCount");
  return {};
}
void SpecialBossManager::UsePlayTimes() { NotBuilt("SpecialBossManager::UsePlayTimes"); }
void SpecialBossManager::OnCaptureUIUpdate() { NotBuilt("SpecialBossManager::OnCaptureUIUpdate"); }
void SpecialBossManager::DeactivateSpecialBossMission() {
  NotBuilt("SpecialBossManager::DeactivateSpecialBossMission");
}
void SpecialBossManager::OnGameTransition() { NotBuilt("SpecialBossManager::OnGameTransition"); }
void SpecialBossManager::OnGameRetry() { NotBuilt("SpecialBossManager::OnGameRetry"); }
void SpecialBossManager::ShowGameUI() { NotBuilt("SpecialBossManager::ShowGameUI"); }
void SpecialBossManager::HideGameUI() { NotBuilt("SpecialBossManager::HideGameUI"); }
void SpecialBossManager::OnCapture(Animal*) {
  if (bossMissionActivated()) NotBuilt("SpecialBossManager::OnCapture");
}
AnimalVariantMetaBase* SpecialBossManager::GetAnimalVariant() const {
  NotBuilt("SpecialBossManager::GetAnimalVariant");
  return {};
}
bool SpecialBossManager::CanCaptureAnimal(const Animal*, bool& handled) const {
  if (bossMissionActivated()) NotBuilt("SpecialBossManager::CanCaptureAnimal");
  return handled = false;
}

void SpecialBossManager::AddPresent(int, bool) { NotBuilt("SpecialBossManager::AddPresent"); }
void SpecialBossManager::OpenExchangeUI() { NotBuilt("SpecialBossManager::OpenExchangeUI"); }

void SpecialBossManager::OnEndGame() { engine::NotBuilt("SpecialBossManager::OnEndGame"); }
void SpecialBossManager::Notification() { engine::NotBuilt("SpecialBossManager::Notification"); }
bool SpecialBossManager::IsActiveEndDoublePresent() const {
  engine::NotBuilt("SpecialBossManager::IsActiveEndDoublePresent");
  return {};
}
Routine SpecialBossManager::OnZooTransition() {
  engine::NotBuilt("SpecialBossManager::OnZooTransition");
  co_return;
}

bool SpecialBossManager::IsEnable() const {
  engine::NotBuilt("SpecialBossManager::IsEnable");
  return {};
}

std::vector<OfferBarProposal> SpecialBossManager::GetOfferBarProposals() const {
  NotBuilt("SpecialBossManager::GetOfferBarProposals");
  return {};
}
void SpecialBossManager::RewardVideoDoubleTokens(UIMissionViewOfferPage*) {
  NotBuilt("SpecialBossManager::RewardVideoDoubleTokens");
}

}  // namespace game
