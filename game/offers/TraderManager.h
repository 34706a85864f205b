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

  void OnPurchaseComplete(const std::string& purchaseID);  // shows the new animal
  void AddAnimalByAnimalId(const std::string& animalId);   // silently
};

}  // namespace game
