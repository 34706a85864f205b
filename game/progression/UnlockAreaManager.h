#pragma once
#include "game/core/Singleton.h"
#include "game/run/Area.h"

namespace game {

// Worlds that are bought, won, or reached early with unlock points.
class UnlockAreaManager : public Singleton<UnlockAreaManager> {
  COMPONENT(UnlockAreaManager, Singleton<UnlockAreaManager>)
 public:
  bool IsPurchasedUnlockArea(Area area) const;
  bool IsPurchasedAnyArea() const;

  void PurchaseSuccessUnlockArea(Area area, bool isTransition);
  void AddUnlockPoint(int value);  // and saves
  void OpenMapUI();
};

}  // namespace game
