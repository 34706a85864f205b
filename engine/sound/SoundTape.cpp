/*
 * Keeps two records of a running game: the sound itself in stereo, and a list of what was heard.
 * Open has to come first. Record then moves the clock, notes the active sounds and renders as much
 * sound as the clock is ahead, while the list is written only on destruction.
 */
#include "engine/sound/SoundTape.h"

#include <fmt/format.h>

#include <algorithm>
#include <filesystem>

#include "engine/scene/SceneObject.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Recordings.h"
#include "engine/sound/Sound.h"
#include "engine/sound/Speaker.h"
#include "engine/sound/Synth.h"

namespace engine {

bool SoundTape::Open(const std::string& file) {
  list_.open(std::filesystem::path(file).replace_extension(".txt"));
  return wave_.Open(file, 2) && list_ && Speaker::open();
}

void SoundTape::Record(float seconds) {
  if (!list_.is_open()) return;
  time_ += seconds;
  if (Mixer::snapshot() != mix_) {
    mix_ = Mixer::snapshot();
    heard_.push_back({"-- " + mix_, "", time_, time_, 1, 1});
  }
  for (const Sound::Playing& p : Sound::ActiveInstances()) {
    // An index stays good when heard_ grows and moves. For a known id the size given here is
    // ignored.
    const auto [place, isNew] = places_.try_emplace(p.id, heard_.size());
    if (isNew) heard_.push_back({p.event, p.on ? p.on->name() : "", time_, time_, 0, p.pitch});
    Heard& heard = heard_[place->second];
    heard.to = time_;
    heard.volume = std::max(heard.volume, p.volume);
  }
  Recordings::Finish();  // a device has the time that this clock does not take
  const auto left = static_cast<float>(time_ - written_);
  const std::vector<float> heard = Speaker::Record(left);
  wave_.Add(heard);
  // Counts what was really rendered, so a fraction of a frame cut off now is made up next time.
  written_ += static_cast<double>(heard.size()) / 2 / kSampleRate;
}

SoundTape::~SoundTape() {
  for (const Heard& h : heard_)
    list_ << fmt::format("{:8.2f} s {:24} {:6.2f} s {:5.1f} dB  pitch {:.2f}  {}\n", h.from,
                         h.event, h.to - h.from, ToDecibels(h.volume), h.pitch, h.on);
}

}  // namespace engine
