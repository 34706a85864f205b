#pragma once
#include <optional>

#include "game/core/PersistentValue.h"
#include "game/core/Singleton.h"

namespace game {

// The lassos that the player can use, and what they do.
class LassoManager : public Singleton<LassoManager> {
  COMPONENT(LassoManager, Singleton<LassoManager>)
 public:
  bool IsEnable() const;          // there are lassos to choose from
  bool isInitLassoMadel = false;  // the screen where they are chosen is open
  CloudInt& playAllNumber();      // runs with any lasso
  void UpdateLassoGameData();     // a run begins
  void UpdateCurLasso();          // back in the zoo: one on trial may be used up

 private:
  std::optional<CloudInt> playAllNumber_;
};

}  // namespace game
