#pragma once
#include <vector>

#include "game/airships/ZooAirshipSectionGroup.h"

namespace game {

class WorldMeta;

// The enclosures of one world's kinds: small ones in pairs, then each big one alone, then the park.
class ZooAirshipWorldSectionGroup : public ZooAirshipSectionGroup {
  COMPONENT(ZooAirshipWorldSectionGroup, ZooAirshipSectionGroup)
 public:
  using ZooAirshipSectionGroup::Initialise;
  virtual void Initialise(ZooAirshipBase* airship, WorldMeta* world);
  void ConstructAllEnclosures() override;
  ZooEnclosureSection* ConstructEnclosure(AnimalMeta* kind) override;
  void ConstructParkEnclosure() override;
  Vec3 MiddleOfNext(const AnimalMeta* kind) const;  // where its home will stand

  std::vector<AnimalMeta*> GetUnlockedAnimalsSorted();
  static bool HasHome(AnimalMeta& kind);                                         // on the ship
  static int SortUnlockedAnimals(const AnimalMeta* lhs, const AnimalMeta* rhs);  // -1, 0 or 1
  WorldMeta* worldMeta() const;

 private:
  struct Place {
    int home;                                 // among the enclosures
    int row;                                  // among the sections
    Ref<ZooAirshipEnclosureSection> section;  // null: a new one has to come there
  };
  Place PlaceFor(const AnimalMeta* kind) const;

  Ref<WorldMeta> _worldMeta;
};

}  // namespace game
