#include "game/platform/RecordVideoManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(RecordVideoManager)

void RecordVideoManager::startRecordVideo() { NotBuilt("RecordVideoManager::startRecordVideo"); }
void RecordVideoManager::ShowRecordVideoButton(bool) {
  NotBuilt("RecordVideoManager::ShowRecordVideoButton");
}

void RecordVideoManager::stopScreenRecorder() {
  NotBuilt("RecordVideoManager::stopScreenRecorder");
}

}  // namespace game
