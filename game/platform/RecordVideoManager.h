#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Toggle.h"
#include "game/core/Singleton.h"

namespace game {

// Films the next run with the phone's own recorder, if the player has asked for it in the zoo, or
// before a run that begins again.
class RecordVideoManager : public Singleton<RecordVideoManager> {
  COMPONENT(RecordVideoManager, Singleton<RecordVideoManager>)
 public:
  static bool supportRecorderVideo();
  void ShowRecordVideoButton(bool show);
  void startRecordVideo();
  void stopScreenRecorder();
  static void showScreenRecorder();
  void showRecordVideoThumbnail(bool) {}  // the recorder shows its films itself

 protected:
  void OnStart() override;

 private:
  void ShowZooButton();
  static void googleStartScreenRecorder();
  Ref<SceneObject> RecordVideoButton;
  Ref<Transform> zooPlace_, startPlace_;
  Ref<Toggle> toggle;
};

}  // namespace game
