#pragma once
#include <vector>

#include "engine/core/Math.h"

namespace engine {

// The sound device. Without one every call does nothing and no voice is ever given.
class Speaker {
 public:
  // Into memory: nothing is heard, and Record gives what would be.
  static bool Open(bool intoMemory = false);
  static void Close();
  static bool open();
  static std::vector<float> Record(float seconds);  // stereo
  static void Pause(bool pause);

  // May be called from the worker thread.
  static unsigned MakeBuffer(const std::vector<float>& samples, int channels);
  static void FreeBuffers(const std::vector<unsigned>& buffers);

  struct Settings {
    float gain = 1, pitch = 1;
    float lowPass = 22000;  // Hz
    bool placed = false;
    Vec3 position{0};
    float near = 10, reach = 60;  // metres: full volume up to, silent from
  };
  static float Nearness(const Settings& settings);  // what the distance leaves: 1 to 0
  static bool InReach(const Settings& settings) { return Nearness(settings) > 0; }
  // A voice plays its buffers one after the other and stays in the last one when it loops. 0 when
  // no voice is free. It is silent until Start, and then begins `from` seconds into the first.
  static int Prepare(const std::vector<unsigned>& buffers, bool loop, const Settings& settings,
                     float from = 0);
  static void Start(const std::vector<int>& voices);  // all in the same moment
  static void Change(int voice, const Settings& settings);
  static void Stop(int voice, float fadeSeconds);
  static bool Playing(int voice);
  static void SetListener(Vec3 position, Quat rotation);
  static void Update(float seconds);
};

}  // namespace engine
