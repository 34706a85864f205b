#pragma once
#include <optional>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// How the rider looks: hat, clothes, skin, lasso.
class PlayerCustomizer : public Singleton<PlayerCustomizer> {
  COMPONENT(PlayerCustomizer, Singleton<PlayerCustomizer>)
 public:
  CloudInt& hatIndex();      // in HatManager's list
  bool randomHatIsActive();  // a new hat for every run
  void RandomHatChange();

 private:
  std::optional<CloudInt> hatIndex_;
};

}  // namespace game
