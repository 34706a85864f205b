#pragma once
#include "game/core/Singleton.h"

namespace game {

// Films a run with the phone's own recorder.
class RecordVideoManager : public Singleton<RecordVideoManager> {
  COMPONENT(RecordVideoManager, Singleton<RecordVideoManager>)
};

}  // namespace game
