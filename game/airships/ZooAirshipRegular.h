#pragma once
#include "game/airships/ZooAirshipBase.h"

namespace game {

class ZooBreedingEnclosure;
class ZooSpecialEnclosure;

// The airship that every player begins with. It also carries the breeding pen, the parks and the
// enclosures of animals that were bought or lent.
class ZooAirshipRegular : public ZooAirshipBase {
  COMPONENT(ZooAirshipRegular, ZooAirshipBase)
 public:
  void OnAirshipLoaded(ZooTransitionReason reason) override;
  void PostConstruct() override;
  void Construct_SectionsAndEnclosures() override;
  void Construct_Cannon() override;
  ZooEnclosureSection* ConstructEnclosure(AnimalMeta* kind) override;
  ZooEnclosureSection* GetEnclosureForAnimalMeta(AnimalMeta* kind) override;
  void SelectEnclosure(ZooEnclosureSection* enclosure) override;
  void OnAirshipUpgraded(int currentLevel) override;
  Routine OnAirshipTransitionInCompleteCoroutine() override;
  int ShipVisualLevel(int shipLevel) override;

  ZooEnclosureSection* ConstructBreedingEnclosure();  // null while it is locked
  void RelinkSpecialEnclosure();
  void OnSpecialEnclosureBuilt();  // it becomes the first of the chain
  void ReconstructCannon();
  void AddSectionGroup(ZooAirshipSectionGroup* group);      // at the stern
  void AddSectionGroupBack(ZooAirshipSectionGroup* group);  // at the bow
  void npsUnlockBreedingEnclosure();
  void npsUnlockParkEnclosure();
  void CheckIsUseLowQualityFence();

  Ref<ZooBreedingEnclosure> breedingEnclosurePrefab;
  Ref<ZooSpecialEnclosure> epicEnclosure;
  Ref<ZooAirshipCannon> anniversaryCannonPrefab;
  Ref<ZooBreedingEnclosure> breedingEnclosure;  // once it is built
  // What seasonal events hang on the ship stands here.
  Ref<Transform> shipFrontGRPTrans, shipBackGRPTrans, punterBusTrans, shipBackShopTrans;
};

}  // namespace game
