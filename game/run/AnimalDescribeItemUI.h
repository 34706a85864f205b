#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

class AnimalPropertyData;
class AnimalVariantMetaBase;
struct PropertyData;

// One row of a VIP animal's properties: a sentence.
class AnimalDescribeItemUI : public Component {
  COMPONENT(AnimalDescribeItemUI, Component)
 public:
  void RefreshView(const AnimalVariantMetaBase& variant, const AnimalPropertyData& row,
                   const PropertyData& property);

 private:
  Needed<Text> text_stats;
};

}  // namespace game
