#include "game/zoo/ZooShop.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooShop)

void ZooShop::OnSelected() { engine::NotBuilt("ZooShop::OnSelected"); }

}  // namespace game
