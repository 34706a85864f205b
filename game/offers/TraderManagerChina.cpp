#include "game/offers/TraderManagerChina.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(TraderManagerChina)

bool TraderManagerChina::IsFreeBuyAnimalWithPurchaseId(const std::string&) const {
  NotBuilt("TraderManagerChina::IsFreeBuyAnimalWithPurchaseId");
  return false;
}

void TraderManagerChina::ShowWarning() { engine::NotBuilt("TraderManagerChina::ShowWarning"); }

}  // namespace game
