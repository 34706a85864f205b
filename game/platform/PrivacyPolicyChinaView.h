#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Two links: to the privacy policy and to the terms of use.
class PrivacyPolicyChinaView : public Component {
  COMPONENT(PrivacyPolicyChinaView, Component)
 public:
  void OnPrivacyShowClick();
  void OnTermsOfUseClick();
};

}  // namespace game
