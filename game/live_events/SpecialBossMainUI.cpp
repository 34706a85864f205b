#include "game/live_events/SpecialBossMainUI.h"

#include <utility>

#include "engine/scene/World.h"
#include "game/live_events/SpecialBossCountDownUI.h"
#include "game/live_events/SpecialBossMainDescUI.h"

namespace game {

FIELDS(SpecialBossMainUI, specialBossDescUI, countDownUI)
HANDLERS(SpecialBossMainUI, DestroyUI)

void SpecialBossMainUI::RefreshView() {
  specialBossDescUI->RefreshView();
  if (!std::exchange(follows_, true))
    countDownUI->OnCountDownUpdate.Add(this, [this] { specialBossDescUI->RefreshBottomBtnView(); });
}
void SpecialBossMainUI::DestroyUI() { World::Destroy(object()); }

}  // namespace game
