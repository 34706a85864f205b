#include "game/missions/UIMissionZoo.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(UIMissionZoo, settingView)

bool UIMissionZoo::IsShown() const {
  NotBuilt("UIMissionZoo::IsShown");
  return false;
}
void UIMissionZoo::Show() { NotBuilt("UIMissionZoo::Show"); }
void UIMissionZoo::Hide() { NotBuilt("UIMissionZoo::Hide"); }
void UIMissionZoo::OnGameTransition() { NotBuilt("UIMissionZoo::OnGameTransition"); }
void UIMissionZoo::OnZooTransition() { NotBuilt("UIMissionZoo::OnZooTransition"); }

}  // namespace game
