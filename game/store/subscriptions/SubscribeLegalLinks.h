#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

struct LegalPages {
  std::string language;  // empty: for all others
  std::string privacy, terms;
};
RECORD(LegalPages, language, privacy, terms)

// The publisher's pages that belong to a subscription.
class SubscribeLegalLinks : public Component {
  COMPONENT(SubscribeLegalLinks, Component)
 public:
  void OnPrivacyShowClick();
  void OnTermsOfUseClick();

 private:
  LegalPages Pages() const;
  std::vector<LegalPages> pages;  // the first that fits
};

}  // namespace game
