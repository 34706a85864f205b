#pragma once
#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Asks for the consent to the privacy policy. It stays until the player agrees.
class PrivacyPolicyView : public Component {
  COMPONENT(PrivacyPolicyView, Component)
 public:
  void SetCallBack(std::function<void()> call) { callback = std::move(call); }
  void OnClickAgree();
  void OnClickNoThanks();
  void OnPrivacyShowClick();
  void OnUserAgreementShowClick();

 private:
  std::function<void()> callback;
  std::string cnPrivacyPolicyUrl, enPrivacyPolicyUrl;
};

}  // namespace game
