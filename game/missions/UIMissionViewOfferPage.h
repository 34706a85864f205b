#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// A page of the results that offers something.
class UIMissionViewOfferPage : public Component {
  COMPONENT(UIMissionViewOfferPage, Component)
 public:
  Ref<Text> normalText;
  Ref<Button> actionButton;
};

}  // namespace game
