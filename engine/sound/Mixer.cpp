/*
 * Works out the gain and filters of a bus from the data in sound/mixer, the numbers that the game
 * has set and the snapshot fade under way. FadeTo decides where the levels go, Update moves `now`
 * between `from` and `to`, and Of combines the levels along the path from a bus to the last one.
 * All this shares one State, which Need loads on first use; its three lists run parallel to
 * data.buses.
 */
#include "engine/sound/Mixer.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/core/Assets.h"
#include "engine/core/Fields.h"
#include "engine/core/Log.h"
#include "engine/sound/Synth.h"

namespace engine {

NAMED_ENUM(MixerTarget, Volume, HighPass);

struct MixerBus {
  std::string name;
  std::string into;  // empty for the last one
  float volume = 0;  // dB
};
RECORD(MixerBus, name, into, volume)

struct MixerNumber {
  std::string bus;
  MixerTarget sets = MixerTarget::Volume;
  float start = 0;
  float share = 1;  // how much of the number reaches the bus
};
RECORD(MixerNumber, bus, sets, start, share)

struct SnapshotBus {
  float volume = 0;       // dB
  float lowPass = 22000;  // Hz
};
RECORD(SnapshotBus, volume, lowPass)

struct MixerData {
  std::vector<MixerBus> buses;
  std::map<std::string, MixerNumber> numbers;
  std::map<std::string, std::map<std::string, SnapshotBus>> snapshots;
  std::string start;  // snapshot
};
RECORD(MixerData, buses, numbers, snapshots, start)

namespace {

struct State {
  MixerData data;
  std::map<std::string, float> values;
  std::vector<SnapshotBus> from, now, to;  // by bus
  std::string snapshot;
  float passed = 0, fade = 0;
  bool loaded = false;
  std::set<std::string> unknown;
};
State s;

void Unknown(const char* what, const std::string& name) {
  // Each name is reported once, so a call repeated every frame does not flood the log. Load
  // forgets the names again.
  if (s.unknown.insert(name).second) Log::Warning("The mixer has no {} \"{}\"", what, name);
}
void Need() {
  if (!s.loaded) Mixer::Load();
}

}  // namespace

void Mixer::Load() {
  s = State{};
  // Set this early because FadeTo below calls Need, which would otherwise load again without end.
  // It also stays set when there is no data, so reading is not tried at every call.
  s.loaded = true;
  const auto json = Assets::ReadJson("sound/mixer");
  if (!json) return;
  Field<MixerData>::Read(s.data, *json, ReadContext(nullptr, nullptr, "sound/mixer", ""));
  for (const auto& [name, number] : s.data.numbers) s.values[name] = number.start;
  // Sized before FadeTo, which copies `now`. An unknown start snapshot leaves all buses at 0 dB
  // with the low pass at 22000 Hz.
  s.from = s.now = s.to = std::vector<SnapshotBus>(s.data.buses.size());
  FadeTo(s.data.start, 0);
}

void Mixer::Set(const std::string& number, float value) {
  Need();
  const auto it = s.values.find(number);
  if (it == s.values.end()) return Unknown("number", number);
  it->second = value;
}
float Mixer::Get(const std::string& number) {
  Need();
  const auto it = s.values.find(number);
  if (it != s.values.end()) return it->second;
  Unknown("number", number);
  return 0;
}

void Mixer::FadeTo(const std::string& snapshot, float seconds) {
  Need();
  const auto it = s.data.snapshots.find(snapshot);
  if (it == s.data.snapshots.end()) return Unknown("snapshot", snapshot);
  s.snapshot = snapshot;
  // Starts from the levels of this moment, so a fade that interrupts another one does not jump.
  s.from = s.now;
  // Buses that the snapshot leaves out go to the defaults of SnapshotBus instead of staying where
  // they are.
  s.to.assign(s.data.buses.size(), {});
  for (const auto& [bus, level] : it->second)
    if (const int i = Bus(bus); i >= 0) s.to[static_cast<size_t>(i)] = level;
  s.passed = 0;
  s.fade = seconds;
  if (seconds <= 0) s.now = s.to;
}
const std::string& Mixer::snapshot() { return s.snapshot; }

void Mixer::Update(float seconds) {
  // Also keeps a fade of 0 seconds away from the division below.
  if (s.passed >= s.fade) return;
  s.passed += seconds;
  const float t = Clamp01(s.passed / s.fade);
  for (size_t i = 0; i < s.now.size(); ++i) {
    const SnapshotBus &a = s.from[i], &b = s.to[i];
    s.now[i].volume = Lerp(a.volume, b.volume, t);
    // The filter moves by equal factors, as the ear hears pitch: halfway from 22000 to 220 is
    // 2200, not 11110. At the end the target is taken as it is, without rounding.
    s.now[i].lowPass = t >= 1 ? b.lowPass : a.lowPass * std::pow(b.lowPass / a.lowPass, t);
  }
}

int Mixer::Bus(const std::string& name) {
  Need();
  for (size_t i = 0; i < s.data.buses.size(); ++i)
    if (s.data.buses[i].name == name) return static_cast<int>(i);
  return -1;
}

Mixer::Level Mixer::Of(int bus) {
  Level level;
  // A bus flows into one named before it, so the walk ends.
  while (bus >= 0 && bus < static_cast<int>(s.data.buses.size())) {
    const auto i = static_cast<size_t>(bus);
    const MixerBus& b = s.data.buses[i];
    // Decibels add up: a bus at -6, a snapshot at 0 and a number at -10 with share 0.5 make -11.
    float volume = b.volume + s.now[i].volume;
    bool silent = s.now[i].volume <= -80;
    for (const auto& [name, number] : s.data.numbers) {
      if (number.bus != b.name) continue;
      const float value = s.values[name];
      if (number.sets == MixerTarget::HighPass) {
        level.highPass = std::max(level.highPass, value * number.share);
      } else {
        volume += value * number.share;
        // Judged by the number itself, before its share: -80 silences the bus even if half of it
        // would count.
        silent |= value <= -80;
      }
    }
    level.gain *= silent ? 0 : FromDecibels(volume);
    level.lowPass = std::min(level.lowPass, s.now[i].lowPass);
    const int next = b.into.empty() ? -1 : Bus(b.into);
    bus = next < bus ? next : -1;
  }
  return level;
}

std::vector<std::string> Mixer::CheckData() {
  // Starts afresh, so numbers set before and a fade under way are lost.
  Load();
  std::vector<std::string> problems;
  if (s.data.buses.empty()) problems.push_back("sound/mixer: has no buses");
  // The bus at index i may flow into those from 0 to i - 1; Of ends its walk at anything else.
  for (size_t i = 0; i < s.data.buses.size(); ++i)
    if (const MixerBus& b = s.data.buses[i];
        !b.into.empty() && (Bus(b.into) < 0 || Bus(b.into) >= static_cast<int>(i)))
      problems.push_back("sound/mixer: " + b.name + " flows into \"" + b.into +
                         "\", which is not named before it");
  for (const auto& [name, number] : s.data.numbers)
    if (Bus(number.bus) < 0)
      problems.push_back("sound/mixer: " + name + " sets an unknown bus \"" + number.bus + "\"");
  for (const auto& [name, buses] : s.data.snapshots)
    for (const auto& [bus, level] : buses)
      if (Bus(bus) < 0)
        problems.push_back("sound/mixer: " + name + " names an unknown bus \"" + bus + "\"");
  if (!s.data.snapshots.contains(s.data.start))
    problems.push_back("sound/mixer: there is no snapshot \"" + s.data.start + "\" to start with");
  return problems;
}

}  // namespace engine
