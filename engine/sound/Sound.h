#pragma once
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace engine {

// All that is heard, by the names in assets/sound/events.json. The game posts a name, alone or on
// an object that the sound then follows. A sound ends by itself, is stopped, or, when it lasts,
// stops with its object. Without a device everything goes on in silence. A name that nobody wrote
// is silent too and logged once.
class Sound {
 public:
  static void Start(bool intoMemory = false);  // opens the device and begins to make the sounds
  static void Stop();
  // Makes an event's sound ready: for tunes that will soon be needed.
  static void Prepare(const std::string& event);
  static void SetSuspended(bool suspended);  // the program is in the background

  // The number of the sound that plays; 0 when none does. One that lasts and plays there already
  // stays.
  static int Post(const std::string& event, SceneObject* on = nullptr);
  // Without an object: everywhere.
  static void StopEvent(const std::string& event, SceneObject* on = nullptr);
  static void StopAllOn(SceneObject* object);
  static void StopAll();
  static bool IsActive(const std::string& event, SceneObject* on = nullptr);

  // A tune goes through "Intro", "Loop" and "Outro": the intro leads into the loop by itself, the
  // outro begins with the next beat and ends it. Other events keep the state for their next sounds.
  static void SetSwitch(const std::string& event, const std::string& state,
                        SceneObject* on = nullptr);
  // With an object: of the sound that plays on it. Without one, or when none plays there: of the
  // next one only, which must be posted in the same frame.
  static void SetPitch(const std::string& event, float factor, SceneObject* on = nullptr);
  static void SetVolume(const std::string& event, float factor, SceneObject* on = nullptr);
  // A number that the data gives a meaning. Without an object it holds for later sounds too.
  static void SetParameter(const std::string& event, const std::string& name, float value,
                           SceneObject* on = nullptr);

  static void SetListener(const Transform* place);
  static void Update();  // once a frame, hooked in by itself

  struct Playing {
    int id;
    std::string event, state;
    Ref<SceneObject> on;
    float position;       // seconds within its part
    float pitch, volume;  // factors, the volume with that of its bus and the distance
    bool heard;           // a voice of the device plays it
  };
  static std::vector<Playing> ActiveInstances();
  static std::vector<std::string> EventNames();
  // What is wrong with the data, each with the place in its file.
  static std::vector<std::string> CheckData();
};

}  // namespace engine
