#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

// How many more coins a pack holds for the same money than the smallest one, at the shop's prices.
class PackAdvantage : public Component {
  COMPONENT(PackAdvantage, Component)
 protected:
  void OnCreate() override;
  void OnEnable() override { Refresh(); }

 private:
  void Refresh();
  std::string pack = "iap_pile_coins", smallest = "iap_few_coins";
  std::string term = "packAdvantage";  // {0}: percent
  Needed<Text> text;
};

}  // namespace game
