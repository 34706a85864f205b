#pragma once
#include "game/platform/AndroidCaller.h"
#include "phone/Recorder.h"

namespace game {

// The phone's own recorder. Its service only begins films: each ends with its ride, or when the
// player stops it. It says itself where the film lies.
struct KaltoNxoRecordVideo {
  static bool IsCaptureSupported() {
    return KaltoNxoAccountForAndroid.Call<bool>("isCaptureSupported");
  }
  static void BeginRecordVideo() { KaltoNxoAccountForAndroid.Call("showRecordVideo"); }
  static void StopRecordVideo() { phone::Recorder::End(); }
  static void ShowRecordVideo() {}
};

}  // namespace game
