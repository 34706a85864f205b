#include "game/course/WorldLightGroup.h"

#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "game/course/WorldLight.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_Halloween.h"
#include "game/events/SpecialEvent_Winter.h"

namespace game {

FIELDS(WorldLightGroup, area, airshipType, normal, halloween, christmas)

void WorldLightGroup::TurnOff() {
  for (const auto* rig : {&normal, &halloween, &christmas})
    if (*rig) (*rig)->object()->SetActive(false);
  object()->SetActive(false);
  activeLight = nullptr;
}

void WorldLightGroup::TurnOn() {
  TurnOff();
  const auto events = SpecialEventManager::Instance();
  Ref<WorldLight> target = normal;
  if (halloween && events->IsActiveEvent<SpecialEvent_Halloween>())
    target = halloween;
  else if (christmas && events->IsActiveEvent<SpecialEvent_Winter>())
    target = christmas;
  if (!target) return Log::Warning("No Target Light Found");
  object()->SetActive(true);
  target->object()->SetActive(true);
  target->TurnOn();
  activeLight = target;
}

}  // namespace game
