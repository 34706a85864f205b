#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"

namespace game {

// Sells animals that the player has not tamed.
class TraderManager : public Singleton<TraderManager> {
  COMPONENT(TraderManager, Singleton<TraderManager>)
 public:
  void Initialise();
  bool IsTraderUnlocked() const;
  Ref<SceneObject> traderButton;                 // of the zoo
  Ref<SceneObject> animalDisplayPlatformPrefab;  // turns by its animator what stands on it
  void OnZooTransition();
  void OnZooUpgrade();

  // Gives the animal that the product names, and shows it. False when it names none.
  bool OnPurchaseComplete(const std::string& purchaseID);
  void AddAnimalByAnimalId(const std::string& animalId);   // silently
};

}  // namespace game
