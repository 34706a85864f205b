#pragma once
#include <array>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

class AnimalVariantMeta;

// Sells animals that the player has not tamed: up to three, drawn anew each day. Other rooms also
// ask it to bring an animal that the player has bought or won.
class TraderManager : public Singleton<TraderManager> {
  COMPONENT(TraderManager, Singleton<TraderManager>)
 public:
  static constexpr const char* kProduct = "iap_animal_";    // and the animal's id
  static std::string ProductOf(const std::string& animal);  // also takes a product, as it is

  void Initialise();
  bool IsTraderUnlocked() const;
  static bool IsAway();  // the edition of one mobile network has no way to him
  void OnZooTransition();
  void OnZooUpgrade();   // perhaps the trader moves in
  void OnTimeElapsed();  // a new day
  std::vector<AnimalVariantMeta*> GetAnimalsOnOffer() const;
  // With checkOwn only what the player has a place for and lacks.
  std::vector<AnimalVariantMeta*> GetPossibleAnimals(bool checkOwn) const;

  // "iap_animal_lion4_sale" sells lion4. Null: the product sells no animal.
  static AnimalVariantMeta* VariantOf(const std::string& product);
  // Gives the animal that the product names, and shows it once the player is in the zoo. False: it
  // names none. An animal that the player has already does not come again.
  bool OnPurchaseComplete(const std::string& purchaseID);
  void AddAnimalByAnimalId(const std::string& animalId);  // silently

  int unlockShipLevel = 3;                       // of the airship
  Ref<SceneObject> traderButton;                 // of the zoo
  Ref<SceneObject> animalDisplayPlatformPrefab;  // turns by its animator what stands on it
  void UpdateTraderButton();                     // and its mark
  CloudBool CanAnalytic{"mCanAnalytic", PersistenceType::Latest};  // these offers are still unseen

 private:
  void GenerateAnimalsOnOffer();

  std::vector<std::string> variantExceptions;  // are never sold
  std::array<CloudString, 3> offerIDs{{{"traderOffer0", PersistenceType::Latest},
                                       {"traderOffer1", PersistenceType::Latest},
                                       {"traderOffer2", PersistenceType::Latest}}};
  std::optional<CloudBool> TraderPopupShown;
};

}  // namespace game
