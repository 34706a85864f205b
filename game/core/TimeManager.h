#pragma once
#include <memory>
#include <vector>

#include "game/core/Singleton.h"

namespace game {

// One feature's wish for how fast game time runs. Only that feature changes and removes it.
class TimeScale {
 public:
  explicit TimeScale(float scale) : scale_(scale) {}
  float Scale() const { return scale_; }
  void ModifyScale(float scale);  // takes effect at once while it is registered

 private:
  float scale_;
};
using TimeScaleRef = std::shared_ptr<TimeScale>;

// Game time runs at the smallest registered scale, never faster than real time.
class TimeManager : public Singleton<TimeManager> {
  COMPONENT(TimeManager, Singleton<TimeManager>)
 public:
  static constexpr int Minute = 60, Hour = 3600, Day = 86400, Week = 604800;  // seconds

  TimeScaleRef AddScale(float scale, bool setTimeScale = true);
  void RemoveScale(const TimeScaleRef& scale, bool setTimeScale = true);
  // All to 1; they stay registered. A screen's Hold lasts until its Release.
  void ResetScales(bool setTimeScale = true);
  void SetTimeScale();
  void OnScaleModified(const TimeScale* scale);

  void Pause();
  void Resume();
  // A screen's own pause: time stands until all screens have released theirs.
  TimeScaleRef Hold();
  void Release(TimeScaleRef& hold);
  bool Paused() const { return pauseScale_ || IsHeld(); }
  bool IsHeld() const { return !holds_.empty(); }

 protected:
  void OnDisable() override;

 private:
  std::vector<TimeScaleRef> currentScales_;
  TimeScaleRef pauseScale_;
  std::vector<TimeScaleRef> holds_;
};

}  // namespace game
