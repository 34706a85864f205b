#include "engine/app/FrameReport.h"

#include <sys/resource.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <fstream>
#include <functional>
#include <nlohmann/json.hpp>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"

namespace engine {

static constexpr double kStep = 1.01, kSmallest = 0.1;

void FrameReport::Add(const World::Cost& c, double processor) {
  ++frames_;
  if (processor > hardest_.back().processor) {
    const std::chrono::duration<double> clock = std::chrono::steady_clock::now().time_since_epoch();
    hardest_.back() = {processor, Clock::unscaledTime(), clock.count()};
    std::ranges::sort(hardest_, std::greater(), &Hard::processor);
  }
  const double parts[kParts] = {c.update, c.physics, c.animation, c.drawing, c.total, processor};
  for (int i = 0; i < kParts; ++i) {
    const double step =
        parts[i] <= kSmallest ? 0 : std::log(parts[i] / kSmallest) / std::log(kStep);
    ++counts_[i][static_cast<size_t>(std::min<double>(step, kSteps - 1))];
  }
}

double FrameReport::Percentile(int part, double share) const {
  const auto wanted = static_cast<int64_t>(std::ceil(static_cast<double>(frames_) * share));
  int64_t passed = 0;
  for (int i = 0; i < kSteps; ++i) {
    passed += counts_[part][i];
    if (passed >= wanted && passed > 0)
      return i == 0 ? 0 : std::round(kSmallest * std::pow(kStep, i + 0.5)) / 1000;
  }
  return 0;
}

bool FrameReport::Write(const std::string& file) const {
  Json report;
  report["frames"] = frames_;
  report["gameSeconds"] = std::round(Clock::unscaledTime() * 1000) / 1000;
  report["secondsToFirstFrame"] = startSeconds_;
  static const char* const names[kParts] = {"update",  "physics", "animation",
                                            "drawing", "total",   "processor"};
  for (int i = 0; i < kParts; ++i)
    report["milliseconds"][names[i]] = {{"median", Percentile(i, 0.5)},
                                        {"percentile99", Percentile(i, 0.99)}};
  for (const Hard& frame : hardest_)
    if (frame.processor > 0)
      report["hardestFrames"].push_back(
          {{"processorMilliseconds", std::round(frame.processor) / 1000},
           {"gameSecond", std::round(frame.second * 1000) / 1000},
           {"endedAtClock", frame.clock}});
  rusage usage{};
  getrusage(RUSAGE_SELF, &usage);
  report["peakMemoryMegabytes"] = static_cast<double>(usage.ru_maxrss) / 1024;
  report["sceneObjects"] = World::objectCount();
  report["errors"] = Log::Counts(LogLevel::Error);
  report["warnings"] = Log::Counts(LogLevel::Warning);
  std::ofstream out(file);
  out << WriteJson(report, 2) << "\n";
  out.close();
  if (!out) Log::Error("The report {} cannot be written", file);
  return static_cast<bool>(out);
}

}  // namespace engine
