#pragma once
#include <string>
#include <vector>

#include "game/airships/ZooAirshipType.h"
#include "game/core/Singleton.h"
#include "game/run/Area.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class AnimalMeta;
class AnimalVariantMeta;
class AnimalVariantMetaBase;
class WorldAnimalMeta;

// Finds every animal kind by its genus and every variant by its id.
class AnimalManager : public Singleton<AnimalManager> {
  COMPONENT(AnimalManager, Singleton<AnimalManager>)
 public:
  AnimalMeta* GetAnimalMeta(GenusName genus) const;  // null, and a warning, if missing
  AnimalVariantMeta* GetAnimalVariant(const std::string& id) const;  // null if missing; no bosses
  std::vector<AnimalMeta*> GetAnimalsMeta() const;                   // worlds first, in their order
  int GetAnimalMetaCount() const { return static_cast<int>(animals_.size()); }

  const std::vector<Ref<WorldAnimalMeta>>& WorldAnimalsMetas() const;
  WorldAnimalMeta* GetWorldAnimalMeta(Area area) const;  // null if missing
  bool IsStandaloneAnimal(const AnimalMeta* kind) const;
  ZooAirshipType GetAnimalAirshipType(const AnimalMeta* kind) const;
  ZooAirshipType GetAnimalAirshipType(const AnimalVariantMetaBase* variant) const;
  ZooAirshipType GetAnimalAirshipTypeById(const std::string& id) const;

  void ApplyPassiveBabyUpgrades();              // of all that was ever bred; once a start
  void UpdateAnimalMetaInfo(AnimalMeta* kind);  // takes the place of the one with its genus

  static std::string GetAnimalIdByPurchaseId(const std::string& purchaseId);
  bool IsEpicAnimal(const std::string& id) const;
  bool ShouldLoadStandalone(const AnimalMeta* kind) const;  // for the coming run
  bool IsAnimalLocked(const std::string& id) const;
  std::string GetAnimalUnlockedDesc(const std::string& id) const;  // how the player gets it

 protected:
  void OnCreate() override;

 private:
  void Add(AnimalMeta* kind, WorldAnimalMeta* world);

  // The second list of worlds counts with the node progression.
  std::vector<Ref<WorldAnimalMeta>> worldAnimalsMeta, npsWorldAnimalsMeta;
  std::vector<Ref<AnimalMeta>> standaloneAnimalsMeta;
  std::vector<Ref<AnimalMeta>> animals_;  // as registered
};

}  // namespace game
