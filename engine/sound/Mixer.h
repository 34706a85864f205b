#pragma once
#include <string>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

// The buses that all sound flows through, as assets/sound/mixer.json lays them out. Their volumes
// and filters follow named numbers that the game sets, and snapshots that it fades to in real time.
class Mixer {
 public:
  static void Set(const std::string& number, float value);  // dB or Hz
  static float Get(const std::string& number);
  static void FadeTo(const std::string& snapshot, float seconds);
  static const std::string& snapshot();  // the one last asked for

  struct Level {
    float gain = 1;
    float lowPass = 22000;  // Hz; what lies above is muffled
    float highPass = 0;     // Hz; what lies below is missing
  };
  static int Bus(const std::string& name);  // -1 when there is none
  static Level Of(int bus);                 // with the buses that it flows into

  static void Load();
  static void Update(float seconds);
  static std::vector<std::string> CheckData();
};

}  // namespace engine
