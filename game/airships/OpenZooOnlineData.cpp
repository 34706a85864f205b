#include "game/airships/OpenZooOnlineData.h"

#include "engine/core/Log.h"
namespace game {

void OpenZooOnlineData::Init() { engine::NotBuilt("OpenZooOnlineData::Init"); }

void OpenZooOnlineData::UpdateParamByDict(const Json&) {
  engine::NotBuilt("OpenZooOnlineData::UpdateParamByDict");
}

}  // namespace game
