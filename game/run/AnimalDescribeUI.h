#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class ScrollRect;
}

namespace game {

class AnimalPropertyData;
class AnimalVariantMetaBase;

// The panel that says what a VIP animal can do, a row for each property.
class AnimalDescribeUI : public Component {
  COMPONENT(AnimalDescribeUI, Component)
 public:
  void RefreshView(const AnimalVariantMetaBase* variant, const AnimalPropertyData* row);
  void Open();
  virtual void Hide();  // for good; the card of the animal comes back

 protected:
  // `last`: nothing follows below.
  void CreateAndRefreshItemUI(const AnimalVariantMetaBase& variant, const AnimalPropertyData& row,
                              bool last);
  void RefreshUpOn();  // the list swings into view

  Needed<SceneObject> content;
  Needed<ScrollRect> scrollRect;
  float scrollForce = 1500;     // canvas units a second
  float scrollDistance = 1000;  // how far above its place the list starts
};

}  // namespace game
