#pragma once
#include <atomic>
#include <memory>
#include <string>
#include <vector>

#include "engine/sound/Composer.h"

namespace engine {

// A sound or tune that the speaker can play, or will once it is ready.
struct Recording {
  struct Part {
    std::vector<unsigned> buffers;  // one a layer
  };
  std::string name;
  float highPass = 0;
  int take = 0;
  bool isTune = false;
  std::atomic<bool> ready = false, queued = false;
  Part parts[Composer::kParts];  // a sound has only the loop
  size_t bytes = 0;
  double lastUse = 0;  // by the real clock
};

// Makes clips ahead of time in a worker thread, so that no frame waits for one.
class Recordings {
 public:
  static void Start(const Recipes& recipes,
                    const std::map<std::string, Tune>& tunes);  // both must live on
  static void Stop();
  static std::shared_ptr<Recording> Sound(const std::string& recipe, float highPass = 0,
                                          int take = 0);
  static std::shared_ptr<Recording> Music(const std::string& tune);
  // Urgent ones are made before all others.
  static void Want(const std::shared_ptr<Recording>& clip, bool urgent);
  static void ForgetUnused();  // tunes that were not heard for a while, when they take much room
  static void Finish();        // waits until all wanted ones are ready
};

}  // namespace engine
