#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/sound/Recipe.h"

namespace engine {

// Texts where often one is enough: "a" or ["a", "b"].
struct Names {
  std::vector<std::string> list;
};
template <>
struct Field<Names> {
  static void Read(Names& v, const Json& j, const ReadContext& context);
};

// What a number that the game sets while the sound plays does to it.
struct SoundParameter {
  Vec2 range{0, 1};     // the numbers at both ends of the sweeps
  Sweep pitch, volume;  // factors
};
RECORD(SoundParameter, range, pitch, volume)

// What happens when the game posts a name. An event that plays nothing is silent on purpose.
struct SoundEvent {
  std::string bus = "sfx";
  Names play;                             // recipes, drawn by chance
  std::string music;                      // or a tune
  std::map<std::string, Names> switches;  // or recipes by the state that the game sets
  std::string state;                      // of the switch at first
  float volume = 0;                       // dB
  Vec2 pitch{1};                          // factor, drawn from this range
  int takes = 1;                          // so many recordings of each recipe take turns
  float hush = 0;  // dB by which the music steps back meanwhile; a fanfare ends another one
  // Metres. A reach makes it sound from the object that it is posted on.
  float near = 12, reach = 0;
  int most = 6;                       // at once; the oldest makes way
  float pause = 0.02f;                // seconds in which a second one is left out
  float fadeIn = 0, fadeOut = 0.06f;  // seconds
  std::map<std::string, SoundParameter> parameters;
  Names stops, posts;  // other events
  bool early = false;  // made ready while the game loads, before all others
};
RECORD(SoundEvent, bus, play, music, switches, state, volume, pitch, takes, hush, near, reach, most,
       pause, fadeIn, fadeOut, parameters, stops, posts, early)

}  // namespace engine
