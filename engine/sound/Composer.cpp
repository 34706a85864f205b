/*
 * Turns a tune written as text into stereo samples, one stem per layer for each part that has
 * chords. ReadTrack expands a track's bars into notes counted in beats, PlayNote gives them pitch,
 * start and strength, and a Mix sums them and adds the hall. Instruments live for the whole of
 * Play, so a note made for the intro serves the loop as well. Balance has to wait for the last
 * part, since one factor scales them all. Check reads the text with the same functions that Play
 * uses.
 */
#include "engine/sound/Composer.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <sstream>

namespace engine {
namespace {

constexpr float kLoudest = 0.9f, kTarget = 0.17f;

constexpr int kSteps[][7] = {{0, 2, 4, 5, 7, 9, 11},  // in the order of Mode
                             {0, 2, 3, 5, 7, 8, 10}, {0, 2, 3, 5, 7, 9, 10},
                             {0, 2, 4, 5, 7, 9, 10}, {0, 1, 3, 5, 7, 8, 10},
                             {0, 2, 3, 5, 7, 8, 11}, {0, 2, 4, 6, 7, 9, 11}};

// Empty text gives an empty list. An empty piece between two separators is kept, but a separator
// at the end adds none: "a||b|" gives three pieces.
std::vector<std::string> Split(const std::string& text, char at) {
  std::vector<std::string> list;
  std::stringstream in(text);
  for (std::string part; std::getline(in, part, at);) list.push_back(part);
  return list;
}
std::vector<std::string> Words(const std::string& text) {
  std::vector<std::string> list;
  std::stringstream in(text);
  for (std::string word; in >> word;) list.push_back(word);
  return list;
}

const std::string& ChordsOf(const Tune& t, Composer::Part part) {
  return part == Composer::kIntro  ? t.chords.Intro
         : part == Composer::kLoop ? t.chords.Loop
                                   : t.chords.Outro;
}
const std::string& TextOf(const Track& t, Composer::Part part) {
  return part == Composer::kIntro ? t.Intro : part == Composer::kLoop ? t.Loop : t.Outro;
}

struct Sign {
  int step = 0, half = 0;  // step from 1; half steps up or down
  float strength = 0.8f;
  bool beat = false, good = true;
};
// Marks may stand in any order and add up: "10b," is step 10 with -1 - 12 = -13 half steps. Of
// several ! and ? the last one counts.
Sign ReadSign(const std::string& text) {
  Sign s;
  for (char c : text) {
    if (c >= '0' && c <= '9')
      s.step = s.step * 10 + (c - '0');
    else if (c == 'x')
      s.beat = true;
    else if (c == '#')
      ++s.half;
    else if (c == 'b')
      --s.half;
    else if (c == '\'')
      s.half += 12;
    else if (c == ',')
      s.half -= 12;
    else if (c == '!')
      s.strength = 1.15f;
    else if (c == '?')
      s.strength = 0.45f;
    else
      s.good = false;
  }
  // A sign is either a beat or a step: "x" and "3" pass; "x3", "0" and a lone "#" do not.
  s.good &= s.beat != (s.step > 0);
  return s;
}

struct Written {
  float beat, beats;
  std::string signs;
  int chord;  // step of the scale
};
// The notes of one track in one part, in beats.
std::vector<Written> ReadTrack(const Tune& tune, const Track& track, Composer::Part part) {
  std::vector<Written> notes;
  std::vector<std::string> bars = Split(TextOf(track, part), '|');
  if (bars.empty()) return notes;
  // Goes forward, so a row of % hands the same bar on: "1 3|%|%" becomes three equal bars.
  for (size_t i = 1; i < bars.size(); ++i)
    if (Words(bars[i]) == std::vector<std::string>{"%"}) bars[i] = bars[i - 1];
  const auto chords = Words(ChordsOf(tune, part));
  const auto beats = static_cast<float>(tune.beats);
  // The chords decide how many bars there are: 2 written bars under 8 chords are read four times
  // over.
  for (size_t bar = 0; bar < chords.size(); ++bar) {
    const auto halves = Split(chords[bar], '/');
    const auto words = Words(bars[bar % bars.size()]);
    for (size_t i = 0; i < words.size(); ++i) {
      const float share = static_cast<float>(i) / static_cast<float>(words.size());
      const float length = beats / static_cast<float>(words.size());
      if (words[i] == ".") continue;
      if (words[i] == "-") {
        if (!notes.empty()) notes.back().beats += length;
        continue;
      }
      // Picks the chord that sounds when the word starts. Under "4/5", four words have shares of
      // 0, 0.25, 0.5 and 0.75, which times 2 are cut to 0, 0, 1, 1.
      const auto half = std::min(halves.size() - 1,
                                 static_cast<size_t>(share * static_cast<float>(halves.size())));
      notes.push_back({beats * (static_cast<float>(bar) + share), length, words[i],
                       std::atoi(halves[half].c_str())});
    }
  }
  return notes;
}

float HalfSteps(const Tune& tune, int step) {  // of a step from 1 on
  // Integer division cuts towards zero, so steps below 1 need a formula of their own. In C major,
  // step 9 has octave 1 and entry 1: 12 + 2 = 14. Step 0 has octave -1 and entry 6: -12 + 11 = -1.
  const int i = step - 1, octave = i >= 0 ? i / 7 : -((6 - i) / 7);
  return static_cast<float>(tune.key + 12 * octave +
                            kSteps[static_cast<int>(tune.mode)][i - 7 * octave]);
}

// After so many all layers have joined in and taken their turns.
int Rounds(const Tune& tune, Composer::Part part) {
  int after = 0, turns = 1;
  for (const auto& [name, layer] : tune.layers) {
    after = std::max(after, layer.after);
    turns = std::max(turns, static_cast<int>(layer.turns.size()));
  }
  // If one layer joins in after 2 rounds and another has the turns "x.", Balance listens to 2 + 2
  // = 4 rounds.
  return part == Composer::kLoop ? after + turns : 1;
}

// A played instrument: notes that come again are made once.
struct Instrument {
  Recipe recipe;
  std::map<std::pair<int, int>, std::vector<float>> played;
  const std::vector<float>& Note(float halfSteps, float seconds) {
    // Lengths are rounded to a fiftieth of a second: 0.46 and 0.465 both give 23 and share the
    // samples that were made first.
    const auto key = std::pair(static_cast<int>(std::lround(halfSteps)),
                               static_cast<int>(std::lround(seconds * 50)));
    auto it = played.find(key);
    if (it == played.end())
      it = played.emplace(key, Synth::Render(recipe, {std::exp2(halfSteps / 12), seconds})).first;
    return it->second;
  }
};

// What a layer sounds like while its tracks are added.
class Mix {
 public:
  Mix(size_t frames, bool isLoop) : dry_(2 * frames), send_(frames), isLoop_(isLoop) {}

  void Add(const std::vector<float>& note, size_t at, float strength, const Track& track) {
    // The squares of both add up to 1, so the power stays the same at every pan: -1 gives 1 and 0,
    // the middle 0.707 each.
    const float left = std::cos((track.pan + 1) * kPi / 4),
                right = std::sin((track.pan + 1) * kPi / 4);
    for (const float sample : note) {
      // Tested before each write, so a note longer than the loop goes round more than once. Play
      // makes no Mix without frames, so there is a divisor.
      if (at >= send_.size()) {
        if (!isLoop_) return;
        at %= send_.size();  // what rings past the end is heard at the start
      }
      const float x = sample * strength;
      dry_[2 * at] += x * left;
      dry_[2 * at + 1] += x * right;
      send_[at++] += x * track.room;
    }
  }

  std::vector<float> InRoom() {
    Room room;
    float l = 0, r = 0;
    const size_t frames = send_.size();
    // The result of this first pass, up to 4 seconds long, is thrown away. What counts is the
    // sound it leaves in the room for the real pass.
    if (isLoop_)  // fills the hall with the end of the loop
      for (size_t i = frames - std::min<size_t>(frames, 4 * kSampleRate); i < frames; ++i)
        room.Process(send_[i], l, r);
    for (size_t i = 0; i < frames; ++i) {
      room.Process(send_[i], l, r);
      dry_[2 * i] += l;
      dry_[2 * i + 1] += r;
    }
    return std::move(dry_);
  }

 private:
  std::vector<float> dry_, send_;  // stereo; for the hall
  bool isLoop_;
};

void PlayNote(const Tune& tune, const Track& track, const Written& note, Instrument& instrument,
              Mix& mix) {
  const float beat = Composer::BeatLength(tune);
  const float inBeat = note.beat - std::floor(note.beat);
  // A note on the second half of a beat comes up to a sixth of a beat late: swing 1 moves it from
  // 0.5 to 0.667. The tolerance allows for shares that a division left slightly off.
  const float late = std::fabs(inBeat - 0.5f) < 0.01f ? tune.swing / 6 : 0;
  const auto start = static_cast<size_t>((note.beat + late) * beat * kSampleRate);
  for (const std::string& text : Split(note.signs, '+')) {
    const Sign sign = ReadSign(text);
    float halfSteps = 0;
    // Both steps count from 1, so one is taken off: step 3 over chord 4 is step 6 of the scale.
    // Beats and untuned instruments stay at the recipe's own pitch.
    if (instrument.recipe.tuned && !sign.beat)
      halfSteps = HalfSteps(tune, sign.step + (track.chords ? note.chord - 1 : 0)) +
                  static_cast<float>(sign.half + 12 * track.octave);
    // Asks for 92 % of the written time: a beat at tempo 120 is 0.5 s and gets 0.46 s.
    mix.Add(instrument.Note(halfSteps, note.beats * beat * 0.92f), start,
            FromDecibels(track.volume) * sign.strength, track);
  }
}

// As loud as the loudest round of the loudest part: layers that take turns are never heard
// together.
void Balance(const Tune& tune, Composer::Score& score) {
  float peak = 0, loud = 0;
  for (const Composer::Part part : {Composer::kIntro, Composer::kLoop, Composer::kOutro}) {
    const std::vector<Composer::Stem>& stems = score.parts[part];
    // Stem l belongs to score.layers[l], and the stems of one part are equally long, so the first
    // gives the length of the sum.
    for (int round = 0; !stems.empty() && round < Rounds(tune, part); ++round) {
      std::vector<float> all(stems[0].samples.size());
      for (size_t l = 0; l < stems.size(); ++l)
        if (part != Composer::kLoop || tune.Layer(score.layers[l]).PlaysIn(round))
          for (size_t i = 0; i < all.size(); ++i) all[i] += stems[l].samples[i];
      peak = std::max(peak, Peak(all));
      loud = std::max(loud, Loudness(all, 2));
    }
  }
  if (peak <= 0) return;
  // One factor for the whole score keeps parts and layers in proportion. With loud 0.34 and peak 3
  // the choice is between 0.5 and 0.3; the smaller one holds the peak at 0.9.
  const float factor = std::min(kTarget / loud, kLoudest / peak);
  for (auto& part : score.parts)
    for (Composer::Stem& stem : part)
      for (float& s : stem.samples) s *= factor;
}

}  // namespace

std::vector<std::string> Composer::Layers(const Tune& tune) {
  std::vector<std::string> layers;
  for (const Track& t : tune.tracks)
    if (std::find(layers.begin(), layers.end(), t.layer) == layers.end()) layers.push_back(t.layer);
  return layers;
}
int Composer::Bars(const Tune& tune, Part part) {
  return static_cast<int>(Words(ChordsOf(tune, part)).size());
}
float Composer::Length(const Tune& tune, Part part) {
  const int bars = Bars(tune, part);
  if (bars == 0) return 0;
  return static_cast<float>(bars * tune.beats) * BeatLength(tune) +
         (part == kOutro ? Composer::kOutroRing : 0);
}

Composer::Score Composer::Play(const Tune& tune, const Recipes& recipes,
                               const std::atomic<bool>& stop) {
  Score score;
  score.layers = Layers(tune);
  std::map<std::string, Instrument> instruments;
  for (const Part part : {kIntro, kLoop, kOutro}) {
    const auto frames = static_cast<size_t>(Length(tune, part) * kSampleRate);
    if (frames == 0) continue;
    for (const std::string& layer : score.layers) {
      Mix mix(frames, part == kLoop);
      for (const Track& track : tune.tracks) {
        if (track.layer != layer) continue;
        Instrument& instrument = instruments[track.instrument];
        // A fresh entry of the map has no tones, which marks its recipe as not yet resolved.
        if (instrument.recipe.tones.empty())
          instrument.recipe = Synth::Resolve(recipes, track.instrument);
        for (const Written& note : ReadTrack(tune, track, part)) {
          if (stop) return {};
          PlayNote(tune, track, note, instrument, mix);
        }
      }
      // Pushed even when the layer has no note in this part, or stems and layers would no longer
      // match by index.
      score.parts[part].push_back({mix.InRoom()});
    }
  }
  Balance(tune, score);
  for (Stem& stem : score.parts[kOutro]) {  // no click where it ends
    // Left and right alternate, so half of kSampleRate values last a quarter of a second. The
    // value at i = 0 is the very last one and becomes 0.
    const size_t n = stem.samples.size(), fade = std::min<size_t>(n, kSampleRate / 2);
    for (size_t i = 0; i < fade; ++i)
      stem.samples[n - 1 - i] *= static_cast<float>(i) / static_cast<float>(fade);
  }
  return score;
}

std::vector<std::string> Composer::Check(const Tune& tune, const Recipes& recipes) {
  std::vector<std::string> problems;
  const auto layers = Layers(tune);
  for (const auto& [name, layer] : tune.layers)
    if (std::find(layers.begin(), layers.end(), name) == layers.end())
      problems.push_back("no track is in the layer \"" + name + "\"");
    else if (layer.turns.find_first_not_of("x.") != std::string::npos)
      problems.push_back("the turns of the layer \"" + name + "\" are no row of x and .");
  if (Bars(tune, kLoop) + Bars(tune, kOutro) == 0) problems.push_back("has neither loop nor outro");
  for (const Track& track : tune.tracks) {
    const auto recipe = recipes.find(track.instrument);
    if (recipe == recipes.end()) {
      problems.push_back("there is no recipe \"" + track.instrument + "\"");
      continue;
    }
    const bool tuned = Synth::Resolve(recipes, track.instrument).tuned;
    for (const Part part : {kIntro, kLoop, kOutro}) {
      if (!TextOf(track, part).empty() && Bars(tune, part) == 0)
        problems.push_back(track.instrument + " plays in a part that has no chords");
      // The bars have to come out even: 2 fit into 8, 3 do not. Without chords the remainder is 0,
      // which leaves just the message above.
      if (const size_t bars = Split(TextOf(track, part), '|').size();
          bars > 0 && Bars(tune, part) % static_cast<int>(bars) != 0)
        problems.push_back(track.instrument + ": " + std::to_string(bars) +
                           " bars do not fill the " + std::to_string(Bars(tune, part)) +
                           " of the part");
      for (const Written& note : ReadTrack(tune, track, part)) {
        if (note.chord < 1) problems.push_back("a chord is no step of the scale");
        // Tuned instruments take steps and the others beats, so a `beat` equal to `tuned` is the
        // wrong kind of sign.
        for (const std::string& text : Split(note.signs, '+'))
          if (const Sign sign = ReadSign(text); !sign.good || sign.beat == tuned)
            problems.push_back(track.instrument + " cannot play \"" + text + "\"");
      }
    }
  }
  // Repeated bars repeat their mistakes. Sorting puts equal messages side by side, as std::unique
  // needs.
  std::sort(problems.begin(), problems.end());
  problems.erase(std::unique(problems.begin(), problems.end()), problems.end());
  return problems;
}

}  // namespace engine
