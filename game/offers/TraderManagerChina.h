#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// Animals that the trader gives away: two gift packs of the Chinese editions bring that.
class TraderManagerChina : public KaltoSingleton<TraderManagerChina> {
  COMPONENT(TraderManagerChina, KaltoSingleton<TraderManagerChina>)
 public:
  void ShowWarning();                                         // the airship is still too low
  void SetRareAnimalFree() { OpenFreeGetRareAnimal = true; }  // the caller saves
  void SetAllAnimalFree() { OpenFreeGetAllAnimal = true; }
  bool IsFreeBuyAnimalWithPurchaseId(const std::string& purchaseId) const;
  bool GivesAway(const std::string& token) const;            // see GiftReward::animals
  static bool IsNormalAnimal(const std::string& animalIap);  // "iap_animal_zebra4", not "...5"

 private:
  CloudBool OpenFreeGetRareAnimal{"_openFreeGetRareAnimal", PersistenceType::Highest};
  CloudBool OpenFreeGetAllAnimal{"_openFreeGetAllAnimal", PersistenceType::Highest};
};

}  // namespace game
