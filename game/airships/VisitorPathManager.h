#pragma once
#include <vector>

#include "game/airships/Punter.h"
#include "game/airships/VisitorPathNode.h"
#include "game/core/Singleton.h"

namespace game {

// The visitors of the zoo. Two closed ways wind round the decks between the enclosures, one in each
// sense. Places move along them, the "carriages", evenly spread; each visitor keeps to one.
class VisitorPathManager : public Singleton<VisitorPathManager> {
  COMPONENT(VisitorPathManager, Singleton<VisitorPathManager>)
 public:
  void SetupPunters(int numberOfPunters);                            // all on deck at once
  Routine SetupPuntersCoroutine(int numberOfPunters, int tourType);  // through the gate
  void PackupPunters(bool fadeOut);                                  // fadeOut: in a second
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

 protected:
  void OnStart() override;

 private:
  Routine PackupPuntersCoroutine(bool fadeOut);
  void RecycleAll();
  void SpawnCarriagesOn(const std::vector<Ref<VisitorPathNode>>& path);
  Punter* SpawnPunter(const Ref<Punter>& prefab, bool enterFromShip, bool extraSpeedBoost,
                      int tourType);

  Ref<VisitorPathNode> pathNodePrefab;
  Ref<PunterCarriage> carriagePrefab;
};

}  // namespace game
