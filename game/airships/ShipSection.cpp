#include "game/airships/ShipSection.h"

#include "engine/core/Log.h"
#include "game/course/EffectsEvent.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/zoo/ZooEnclosureSection.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(ShipSection, leftEnclosure, rightEnclosure, addMoneyEffect, upgradeItems)

static void ShowMoney(ZooEnclosureSection* home) {
  if (!home) return;
  AnimalMeta* kind = home->animalMeta();
  if (!kind) return Log::Error("Animal meta is null");
  if (kind->enclosureBuilt().Value())
    home->ShowValuePopup();
  else if (ZooManager::Instance()->GetAnimalsTamedInGenusCount(home->genus) > 0)
    home->ShowZeroValuePopup();
}
void ShipSection::ShowLeft() { ShowMoney(leftEnclosure.get()); }
void ShipSection::ShowRight() { ShowMoney(rightEnclosure.get()); }
void ShipSection::ShowEnclosureMoney() {
  constexpr float kApart = 0.25f;  // seconds
  if (!leftEnclosure) return ShowRight();
  ShowLeft();
  if (rightEnclosure) CallLater("ShowRight", kApart, [this] { ShowRight(); });
}

}  // namespace game
