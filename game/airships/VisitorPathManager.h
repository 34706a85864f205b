#pragma once
#include <vector>

#include "game/airships/Punter.h"
#include "game/core/Singleton.h"

namespace game {

// The ways of the visitors onto the airship and off it.
class VisitorPathManager : public Singleton<VisitorPathManager> {
  COMPONENT(VisitorPathManager, Singleton<VisitorPathManager>)
 public:
  std::vector<Ref<Punter>> loudPunters;  // those that are heard
};

}  // namespace game
