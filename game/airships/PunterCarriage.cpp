#include "game/airships/PunterCarriage.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(PunterCarriage)

void PunterCarriage::Init(int, Vec3, const std::vector<Ref<VisitorPathNode>>*) {
  engine::NotBuilt("PunterCarriage::Init");
}

void PunterCarriage::ChangeTarget() { engine::NotBuilt("PunterCarriage::ChangeTarget"); }

Vec3 PunterCarriage::GetDirectionVector(int) {
  engine::NotBuilt("PunterCarriage::GetDirectionVector");
  return {};
}

void PunterCarriage::OnUpdate() { engine::NotBuilt("PunterCarriage::OnUpdate"); }

}  // namespace game
