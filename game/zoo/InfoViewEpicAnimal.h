#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/core/KaltoEventManager.h"

namespace game {

// On the card of an epic animal: the way to a finer form of it.
class InfoViewEpicAnimal : public Component {
  COMPONENT(InfoViewEpicAnimal, Component)
 public:
  void UpdateView(const EventData* shown);
  void RefreshStatus(const EventData* change);
  bool CheckAndShowUpgradeBtn() const;
  void OnUpgrade();

 protected:
  void OnCreate() override;

 private:
  Needed<Text> animalDescText;
  Needed<SceneObject> upgradeButton;
  std::string currentAnimalId;  // empty: the animal shown is no epic one
};

}  // namespace game
