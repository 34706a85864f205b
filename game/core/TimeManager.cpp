#include "game/core/TimeManager.h"

#include <algorithm>

#include "engine/core/Clock.h"

namespace game {

FIELDS(TimeManager)
HANDLERS(TimeManager, Pause, Resume)

void TimeScale::ModifyScale(float scale) {
  if (scale == scale_) return;
  scale_ = scale;
  if (TimeManager::InstanceExists()) TimeManager::Instance()->OnScaleModified(this);
}

TimeScaleRef TimeManager::AddScale(float scale, bool setTimeScale) {
  currentScales_.push_back(std::make_shared<TimeScale>(scale));
  const TimeScaleRef added = currentScales_.back();
  if (setTimeScale) SetTimeScale();
  return added;
}

void TimeManager::RemoveScale(const TimeScaleRef& scale, bool setTimeScale) {
  if (std::erase(currentScales_, scale) > 0 && setTimeScale) SetTimeScale();
}

void TimeManager::ResetScales(bool setTimeScale) {
  for (const TimeScaleRef& scale : std::vector(currentScales_))
    if (std::ranges::find(holds_, scale) == holds_.end()) scale->ModifyScale(1);
  if (setTimeScale) SetTimeScale();
}

void TimeManager::SetTimeScale() {
  float total = 1;
  for (const TimeScaleRef& scale : currentScales_) total = std::min(total, scale->Scale());
  Clock::SetTimeScale(total);
}

void TimeManager::OnScaleModified(const TimeScale* scale) {
  const auto isIt = [&](const TimeScaleRef& known) { return known.get() == scale; };
  if (std::any_of(currentScales_.begin(), currentScales_.end(), isIt)) SetTimeScale();
}

void TimeManager::Pause() {
  if (pauseScale_)
    pauseScale_->ModifyScale(0);  // ResetScales may have let it run
  else
    pauseScale_ = AddScale(0);
}

void TimeManager::Resume() {
  if (pauseScale_) RemoveScale(std::exchange(pauseScale_, nullptr));
}

TimeScaleRef TimeManager::Hold() { return holds_.emplace_back(AddScale(0)); }

void TimeManager::Release(TimeScaleRef& hold) {
  std::erase(holds_, hold);
  RemoveScale(std::exchange(hold, nullptr));
}

void TimeManager::OnDisable() { Clock::SetTimeScale(1); }

}  // namespace game
