#pragma once
#include <string>

#include "engine/core/Names.h"
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class ShopRefresh;

NAMED_ENUM(EpicAnimalType, None, Dog, Cat, CatAndDog)

// The cat or the dog with its price, or both together for a player who has neither.
class EpicSelectItemUI : public Component {
  COMPONENT(EpicSelectItemUI, Component)
 public:
  void Refresh();
  void OnBuyClick();  // one of the price buttons, which pay by themselves

 private:
  void Tell(const char* what);

  EpicAnimalType epicAnimalType{};
  std::string purchaseId, salePurchaseId;  // the second while the store has it among its offers
  Needed<ShopRefresh> shopRefresh;
  Needed<SceneObject> purchased, discount;
};

}  // namespace game
