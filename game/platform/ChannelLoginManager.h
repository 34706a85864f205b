#pragma once
#include "game/core/Singleton.h"

namespace game {

// Logs the player in at a Chinese shop.
class ChannelLoginManager : public Singleton<ChannelLoginManager> {
  COMPONENT(ChannelLoginManager, Singleton<ChannelLoginManager>)
};

}  // namespace game
