#pragma once
#include <string>

#include "game/core/online/OnlineDataBase.h"

namespace game {

// Whether an advertisement stands in the zoo, and from which level of the player on: the online
// block "Admix_Data".
class AdmixOnlineData : public OnlineDataBase {
 public:
  static AdmixOnlineData Create();
  void Init(const std::string& text);
  int GetOpenNpsLevel() const { return openNpsLevel; }  // with the node progression
  int GetOpenLevel() const { return openLevel; }

 private:
  int openNpsLevel = 2, openLevel = 1;
};

}  // namespace game
