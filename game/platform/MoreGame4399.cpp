#include "game/platform/MoreGame4399.h"

#include "game/core/online/OnlineParameter.h"

namespace game {

FIELDS(MoreGame4399)

OnlineDataBase& MoreGame4399::online4399HandOutData() {
  static OnlineDataBase data = OnlineDataBase::Create(OnlineParameter::GetGameHandOut4399Data());
  return data;
}

}  // namespace game
