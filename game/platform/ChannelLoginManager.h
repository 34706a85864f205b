#pragma once
#include "game/core/Singleton.h"

namespace game {

// Logs the player in at a Chinese shop.
class ChannelLoginManager : public Singleton<ChannelLoginManager> {
  COMPONENT(ChannelLoginManager, Singleton<ChannelLoginManager>)
 public:
  bool BackHandle();  // true: the back key was for it
  bool IsEnableLoginUI() const;
};

}  // namespace game
