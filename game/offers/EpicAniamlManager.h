#pragma once
#include "game/core/Singleton.h"

namespace game {

// The offer of the epic cat and dog.
class EpicAniamlManager : public Singleton<EpicAniamlManager> {
  COMPONENT(EpicAniamlManager, Singleton<EpicAniamlManager>)
 public:
  bool IsShowHomeUI() const { return false; }
};

}  // namespace game
