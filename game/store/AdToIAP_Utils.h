#pragma once
#include "game/core/Singleton.h"

namespace game {

// Sells what a rewarded video would give, in the Chinese editions.
class AdToIAP_Utils : public Singleton<AdToIAP_Utils> {
  COMPONENT(AdToIAP_Utils, Singleton<AdToIAP_Utils>)
};

}  // namespace game
