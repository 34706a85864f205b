#include "game/course/ZoneTransition.h"

#include "engine/core/Localisation.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Text.h"
#include "game/course/LevelSpawner.h"
#include "game/course/WorldDef.h"
#include "game/run/CameraController.h"
#include "game/run/Player.h"

namespace game {

FIELDS(ZoneTransition, newGround, oldGround, transitionText, newZoneDef)

void ZoneTransition::Between(const WorldDef& world, const ZoneDef* ending) {
  const auto& zones = world.activeZones;
  for (size_t i = 0; i + 1 < zones.size(); ++i) {
    if (zones[i].get() != ending) continue;
    newZoneDef = static_cast<int>(i + 1);
    if (oldGround) oldGround->SetSharedMaterials({ending->groundMaterial});
    if (!newGround || !zones[i + 1]) continue;
    for (Renderer* r : newGround->GetAllInChildren<Renderer>(true))
      r->SetSharedMaterials({zones[i + 1]->groundMaterial});
  }
}

const ZoneDef* ZoneTransition::ZoneAt(int index) const {
  const Ref<LevelSpawner> course = LevelSpawner::Instance();
  const WorldDef* world = course ? course->currentWorld.get() : nullptr;
  const auto at = static_cast<size_t>(index);
  return world && at < world->activeZones.size() ? world->activeZones[at].get() : nullptr;
}

void ZoneTransition::OnEnable() {
  hasBeenPassed = false;
  const ZoneDef* zone = ZoneAt(newZoneDef);
  if (!transitionText || !zone) return;
  std::string& text = transitionText->text;
  text = Localisation::Term(zone->title);
  const std::string again = "   " + text;
  for (int i = 1; i < 5; ++i) text += again;
  if (transitionText->transform()->worldScale().x < 0) {
    Vec3 scale = transitionText->transform()->localScale();
    scale.x = 1;
    transitionText->transform()->SetLocalScale(scale);
  }
}

void ZoneTransition::OnUpdate() {
  const Ref<Player> player = Player::Instance();
  if (!player) return;
  if (hasBeenPassed || player->transform()->position().z - transform()->position().z <= -20) return;
  hasBeenPassed = true;
  if (const ZoneDef* zone = ZoneAt(newZoneDef))
    CameraController::Instance()->SwitchBackgroundMaterial(zone->groundMaterial);
  ++player->currentZone;
  LevelSpawner::Instance()->CalculateHerdChanceCount(false);
}

}  // namespace game
