#pragma once
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// Runs in which rare skins come far more often. Each takes a ticket; players with the node
// progression find tickets from one of its nodes on.
class BoostedRunManager : public Singleton<BoostedRunManager> {
  COMPONENT(BoostedRunManager, Singleton<BoostedRunManager>)
 public:
  void Initialise() { isActive = true; }  // with the start, for players with nodes
  bool IsUnlocked() const;
  // More nodes are open than before. The first tickets come with them, in one save; the notice
  // follows with the zoo's other news.
  void GiveFirstTickets(int levelBefore, int npsUnlockLevel);
  void OnNPSUnlock();

  // ---- tickets
  int TicketCount() const { return boostedRunTicketCount; }
  CloudInt& CloudTicketCount() { return boostedRunTicketCount; }  // to take some back
  void EarnTickets(int count);  // and saves; nothing before they are unlocked
  bool CanEnableBoost() const { return TicketCount() > 0; }
  int ticketsFromZooTours = 0;  // of one cruise
  int ticketsFromMissions = 0;  // of one mission

  // ---- the switch; off again in the zoo
  void SetBoostState(bool boosted);  // of the next run
  bool IsBoostActive() const;        // never against a boss
  bool FirstBoostedRunSelected() const { return firstBoostedRunSelected; }

  // How many times as often rare skins come: in a boosted run, and in all runs once there are any.
  float RareAnimalSpawnChanceBoostedScale() const;
  float GlobalRareAnimalSpawnChanceScale() const;

  void OnPlayerReset();  // uses up a ticket; without one the run is a plain one
  void OnZooToGame() {}
  void OnGameToZoo() { SetBoostState(false); }

 private:
  float rareAnimalSpawnChanceBoostedScale = 1, globalRareAnimalSpawnChanceScale = 1;
  int unlockLevel = 0;  // open nodes that it takes

  bool isActive = false, isBoostActive = false, isNoticeDue = false;
  CloudInt boostedRunTicketCount{"boostedRunTicketCount", PersistenceType::Latest};
  CloudBool firstBoostedRunSelected{"firstBoostedRunSelected", PersistenceType::Latest};
};

}  // namespace game
