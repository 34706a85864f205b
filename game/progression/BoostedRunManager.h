#pragma once
#include "game/core/Singleton.h"

namespace game {

// Runs that a ticket makes faster and richer.
class BoostedRunManager : public Singleton<BoostedRunManager> {
  COMPONENT(BoostedRunManager, Singleton<BoostedRunManager>)
 public:
  int TicketCount() const;
  bool IsUnlocked() const;
  bool IsBoostActive() const;
  void OnPlayerReset();  // uses up a ticket
};

}  // namespace game
