#pragma once
#include "game/core/Singleton.h"

namespace game {

// Films a run with the phone's own recorder.
class RecordVideoManager : public Singleton<RecordVideoManager> {
  COMPONENT(RecordVideoManager, Singleton<RecordVideoManager>)
 public:
  void startRecordVideo();
  void ShowRecordVideoButton(bool show);
  void stopScreenRecorder();
  void showRecordVideoThumbnail(bool) {}
};

}  // namespace game
