#pragma once
#include "game/platform/AndroidCaller.h"

namespace game {

// The phone's own recorder. It has a screen where the player stops it and looks at the video, so
// the other two have nothing to do here.
struct KaltoNxoRecordVideo {
  static bool IsCaptureSupported() {
    return KaltoNxoAccountForAndroid.Call<bool>("isCaptureSupported");
  }
  static void BeginRecordVideo() { KaltoNxoAccountForAndroid.Call("showRecordVideo"); }
  static void StopRecordVideo() {}
  static void ShowRecordVideo() {}
};

}  // namespace game
