#pragma once
#include "game/core/Singleton.h"

namespace game {

// Tells once what an update has brought.
class UpdateNoticeManager : public Singleton<UpdateNoticeManager> {
  COMPONENT(UpdateNoticeManager, Singleton<UpdateNoticeManager>)
};

}  // namespace game
