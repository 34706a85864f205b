#pragma once
#include "game/core/Singleton.h"
#include "game/run/Area.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class AnimalVariantMetaBase;
class OnlineNpsData;

// The node progression: another way to unlock worlds and animals, for some of the players.
class npsManager : public Singleton<npsManager> {
  COMPONENT(npsManager, Singleton<npsManager>)
 public:
  void Initialise();
  bool UnlockRequirementsMet(bool checkCost) const;  // of the next node
  bool IsAreaUnlocked(Area area) const;
  static bool IsActive();                 // for this player
  static OnlineNpsData& onlineNpsData();  // read once in each run of the program
  bool IsAnimalUnlocked(GenusName genus) const;
  int GetAreaLevel(Area area) const;
  bool IsAnimalVariantUnlocked(const AnimalVariantMetaBase* variant) const;

  float crateValueMultiplier = 0;  // of an average visit's worth
};

}  // namespace game
