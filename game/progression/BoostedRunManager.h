#pragma once
#include "game/core/Singleton.h"

namespace game {

// Runs that a ticket makes faster and richer.
class BoostedRunManager : public Singleton<BoostedRunManager> {
  COMPONENT(BoostedRunManager, Singleton<BoostedRunManager>)
 public:
  void Initialise();
  void SetBoostState(bool boosted);  // of the next run
  int TicketCount() const;
  void EarnTickets(int count);  // and saves; nothing before they are unlocked
  int ticketsFromZooTours = 0;  // of one cruise
  bool IsUnlocked() const;
  bool IsBoostActive() const;
  // Times which rare skins come: in a boosted run, and for all who have boosted runs.
  float RareAnimalSpawnChanceBoostedScale() const;
  float GlobalRareAnimalSpawnChanceScale() const;
  void OnPlayerReset();  // uses up a ticket
  void OnZooToGame() {}
  void OnGameToZoo();  // the boost is off
};

}  // namespace game
