#pragma once
#include "game/core/Singleton.h"

namespace game {

// Decides which windows open by themselves in the zoo, one after the other.
class PopupManager : public Singleton<PopupManager> {
  COMPONENT(PopupManager, Singleton<PopupManager>)
};

}  // namespace game
