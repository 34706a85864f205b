#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/core/Fields.h"

namespace engine {

// Numbers spread evenly over the length of something: 440 stays, [440, 880] rises.
struct Sweep {
  std::vector<float> points;
  bool empty() const { return points.empty(); }
  float At(float t) const;       // t: 0 to 1
  float PitchAt(float t) const;  // even steps for the ear; all points above 0
};
template <>
struct Field<Sweep> {
  static void Read(Sweep& v, const Json& j, const ReadContext& context);
};

// Voice is a throat: give it a mouth. Pluck is a string.
NAMED_ENUM(Wave, Sine, Triangle, Saw, Square, Noise, Voice, Pluck);

// One tone, hiss or cry of a sound.
struct Tone {
  Wave wave = Wave::Sine;
  Sweep pitch{{261.63f}};  // Hz
  Sweep volume{{1}};
  float at = 0;                            // seconds after the start of the sound
  float length = 0.2f;                     // seconds; 0: as long as the note or the loop
  float attack = 0.003f, release = 0.03f;  // seconds; the release follows the length
  float decay = 0;                         // seconds until a struck tone has died away; 0: it holds
  Vec2 vibrato{0};                         // times a second, semitones
  Vec2 tremolo{0};                         // times a second, share of the volume
  Vec2 bell{0};       // a second wave bends the first: its pitch as a factor, its strength
  float rough = 0;    // 0 to 1: a growl
  float breath = 0;   // 0 to 1: air beside the tone
  std::string mouth;  // vowels that the mouth goes through: "uao"
  float size = 1;     // of the throat
  Sweep lowPass, highPass, bandPass;  // Hz
  float sharp = 0.7f;                 // resonance of these filters
  float drive = 0;                    // 0 to 1: distortion
  int repeat = 1;                     // how often it sounds,
  float every = 0.1f;                 // seconds apart,
  float step = 0;                     // semitones higher and
  float fade = 1;                     // by this factor louder each time,
  float scatter = 0;                  // 0 to 1: how uneven
};
RECORD(Tone, wave, pitch, volume, at, length, attack, release, decay, vibrato, tremolo, bell, rough,
       breath, mouth, size, lowPass, highPass, bandPass, sharp, drive, repeat, every, step, fade,
       scatter)

// How a sound is made. A recipe can start from another and change its pitch, pace and throat.
struct Recipe {
  std::string like;
  float pitch = 1, pace = 1, size = 1;  // factors on all tones
  std::vector<Tone> tones;
  Vec2 echo{0};        // seconds, share that comes back
  float room = 0;      // 0 to 1: reverberation
  float loop = 0;      // seconds after which it starts over; 0: it ends
  bool tuned = false;  // an instrument, written at middle C, that tunes play at any pitch
};
RECORD(Recipe, like, pitch, pace, size, tones, echo, room, loop, tuned)

// One voice of a tune. Bars are separated by |, the signs of a bar share its time: a number is a
// step of the scale or of the chord (1 its root), ' and , are octaves, # and b half steps, + joins
// notes, ! is loud, ? soft, x a beat, - holds, . is a rest, % repeats the bar before. Bars repeat
// until the section is full.
struct Track {
  std::string instrument;  // a recipe
  std::string layer = "base";
  bool chords = false;  // steps count from the chord's root instead of the key's
  int octave = 0;
  float volume = 0;  // dB
  float pan = 0;     // -1 left, 1 right
  float room = 0.15f;
  std::string Intro, Loop, Outro;
};
RECORD(Track, instrument, layer, chords, octave, volume, pan, room, Intro, Loop, Outro)

// Layers of a tune sound together and have volumes of their own.
struct TuneLayer {
  std::string bus;    // empty: that of the event
  int after = 0;      // times that the loop is heard before this layer joins in
  std::string turns;  // "x." plays every other time, and in the outro; empty: see below
  // A loop is heard a hundred times an hour. Layers that have joined in rest by turns, so that it
  // is a while until it sounds the same again. `before`: rounds of earlier visits, after which the
  // turns go on.
  bool PlaysIn(int round, int before = 0) const {
    const int heard = round - after;
    if (heard < 0) return false;
    return turns.empty() ? after == 0 || heard % (after + 2) <= after
                         : turns[static_cast<size_t>(before + round) % turns.size()] == 'x';
  }
};
RECORD(TuneLayer, bus, after, turns)

// The chords of each part as steps of the scale, one a bar or "4/5" for two.
struct TuneChords {
  std::string Intro, Loop, Outro;
};
RECORD(TuneChords, Intro, Loop, Outro)

NAMED_ENUM(Mode, Major, Minor, Dorian, Mixolydian, Phrygian, HarmonicMinor, Lydian);

// Music as written by a composer. The intro leads into the loop; the outro ends it. A tune without
// a loop is a fanfare.
struct Tune {
  float tempo = 120;  // beats a minute
  int beats = 4;      // in a bar
  float swing = 0;    // 0 to 1: how late every second half of a beat comes
  int key = 0;        // semitones above C
  Mode mode = Mode::Major;
  TuneChords chords;
  std::map<std::string, TuneLayer> layers;  // those that differ from a plain one
  std::vector<Track> tracks;
  TuneLayer Layer(const std::string& name) const {
    const auto it = layers.find(name);
    return it == layers.end() ? TuneLayer{} : it->second;
  }
};
RECORD(Tune, tempo, beats, swing, key, mode, chords, layers, tracks)

}  // namespace engine
