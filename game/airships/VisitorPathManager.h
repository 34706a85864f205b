#pragma once
#include <vector>

#include "game/airships/Punter.h"
#include "game/airships/VisitorPathNode.h"
#include "game/core/Singleton.h"

namespace game {

// The ways of the visitors onto the airship, round its decks and off it.
class VisitorPathManager : public Singleton<VisitorPathManager> {
  COMPONENT(VisitorPathManager, Singleton<VisitorPathManager>)
 public:
  void SetupPunters(int numberOfPunters);                            // all on deck at once
  Routine SetupPuntersCoroutine(int numberOfPunters, int tourType);  // through the gate
  void PackupPunters(bool fadeOut);
  void RebuildPath();
  void SpawnCarriages();
  void SpawnPunters(int numberOfPunters, int tourtype);
  Routine SpawnPuntersCoroutine(int numberOfPunters, int tourType);
  bool GetSpecialTourActive() const;
  void SpawnCurrency();  // fireworks, every other time

  std::vector<Ref<PunterCarriage>> availableCarriageList;
  std::vector<Ref<Punter>> punterList;                          // those with a carriage
  std::vector<Ref<VisitorPathNode>> pathList, reversePathList;  // the two ways round
  std::vector<Ref<Punter>> loudPunters;                         // those that are heard
  Ref<Punter> punterPrefab, bodyGuardPrefab, celebPrefab;
  float carriageSpacing = 0;  // metres

 private:
  Ref<VisitorPathNode> pathNodePrefab;
  Ref<PunterCarriage> carriagePrefab;
};

}  // namespace game
