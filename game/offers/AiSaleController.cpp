#include "game/offers/AiSaleController.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AiSaleController)

bool AiSaleController::IsCanPush() {
  engine::NotBuilt("AiSaleController::IsCanPush");
  return {};
}
Routine AiSaleController::OnZooTransition() {
  engine::NotBuilt("AiSaleController::OnZooTransition");
  co_return;
}
void AiSaleController::ResetPushCount() { engine::NotBuilt("AiSaleController::ResetPushCount"); }

}  // namespace game
