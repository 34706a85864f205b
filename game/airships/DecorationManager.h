#pragma once
#include "game/core/Singleton.h"

namespace game {

class DecorationShipInfoUI;
// The airship's decorations.
class DecorationManager : public Singleton<DecorationManager> {
  COMPONENT(DecorationManager, Singleton<DecorationManager>)
 public:
  Ref<DecorationShipInfoUI> decorationShipInfoUI;
};

}  // namespace game
