#pragma once
#include <string>

#include "engine/draw/Model.h"
#include "engine/scene/SceneObject.h"
#include "game/customisation/HatCategory.h"

namespace game {

// A hat with its costume, on a template of its own. The object's name is the key of its text and
// names it as goods.
class HatDef : public Component {
  COMPONENT(HatDef, Component)
 public:
  std::string hatName() const;  // as players read it
  // Before (-1), with (0) or behind (1) another one of HatManager's list in the carousel.
  int CompareTo(const HatDef* other) const;

  HatCategory category = HatCategory::standard;
  int rarity = 0;  // grade: colours the name, and random hats are more often rare ones
  // Parts of the costume, for the rider's body.
  Ref<SceneObject> chestObject, hipObject, leftHandObject, rightHandObject, leftFootObject,
      rightFootObject;
  bool stayOnHead = false;         // sits on the second anchor
  bool overridesPonytail = false;  // which is hidden then
  bool capeActivated = false, skirtActivated = false;
  bool useCustomClothes = false;                         // the costume has clothes of its own:
  ModelColors customClothes;                             // colours of the rider's model
  bool isCrossPromoIOS = false, isCrossPromoGP = false;  // promotes another game
  std::string linkIOS, linkGP;                           // its page in the store
};

}  // namespace game
