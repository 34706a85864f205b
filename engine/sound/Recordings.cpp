#include "engine/sound/Recordings.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/sound/Speaker.h"

namespace engine {
namespace {

constexpr size_t kRoomForTunes = 60 << 20;  // bytes
constexpr double kUnused = 20;              // seconds

struct State {
  const Recipes* recipes = nullptr;
  const std::map<std::string, Tune>* tunes = nullptr;
  std::map<std::string, std::shared_ptr<Recording>> clips;
  std::thread worker;
  std::mutex mutex;
  std::condition_variable changed;
  std::deque<std::shared_ptr<Recording>> queue;
  bool working = false;
  std::atomic<bool> stop = false;
};
State s;

void Make(Recording& clip) {
  const auto add = [&](Recording::Part& part, const std::vector<float>& samples, int channels) {
    part.buffers.push_back(Speaker::MakeBuffer(samples, channels));
    clip.bytes += samples.size() * 2;
  };
  if (!clip.isTune) {
    add(clip.parts[Composer::kLoop],
        Synth::Render(Synth::Resolve(*s.recipes, clip.name), {}, clip.highPass), 1);
  } else {
    const Composer::Score score = Composer::Play(s.tunes->at(clip.name), *s.recipes, s.stop);
    for (int part = 0; part < Composer::kParts; ++part)
      for (const Composer::Stem& stem : score.parts[part]) add(clip.parts[part], stem.samples, 2);
  }
}

void Work() {
  std::unique_lock lock(s.mutex);
  while (!s.stop) {
    if (s.queue.empty()) {
      s.working = false;
      s.changed.notify_all();
      s.changed.wait(lock);
      continue;
    }
    s.working = true;
    const std::shared_ptr<Recording> clip = s.queue.front();
    s.queue.pop_front();
    lock.unlock();
    try {
      Make(*clip);
      if (!s.stop) clip->ready = true;
    } catch (...) {
      Log::Exception("sound " + clip->name);
    }
    lock.lock();
  }
}

std::shared_ptr<Recording> Get(const std::string& name, float highPass, bool isTune) {
  std::shared_ptr<Recording>& clip =
      s.clips[(isTune ? "tune " : "") + name +
              (highPass > 0 ? " " + std::to_string(static_cast<int>(highPass)) : "")];
  if (!clip) {
    clip = std::make_shared<Recording>();
    clip->name = name;
    clip->highPass = highPass;
    clip->isTune = isTune;
  }
  clip->lastUse = Clock::realtime();
  return clip;
}

}  // namespace

void Recordings::Start(const Recipes& recipes, const std::map<std::string, Tune>& tunes) {
  Stop();
  s.recipes = &recipes;
  s.tunes = &tunes;
  s.stop = false;
  s.working = true;
  s.worker = std::thread(Work);
}

void Recordings::Stop() {
  if (s.worker.joinable()) {
    {
      const std::lock_guard lock(s.mutex);
      s.stop = true;
      s.queue.clear();
      s.changed.notify_all();
    }
    s.worker.join();
  }
  s.clips.clear();
}

std::shared_ptr<Recording> Recordings::Sound(const std::string& recipe, float highPass) {
  return Get(recipe, highPass, false);
}
std::shared_ptr<Recording> Recordings::Music(const std::string& tune) { return Get(tune, 0, true); }

void Recordings::Want(const std::shared_ptr<Recording>& clip, bool urgent) {
  if (clip->ready || !s.worker.joinable()) return;
  const std::lock_guard lock(s.mutex);
  if (clip->queued) {
    // One that already waits moves to the front; one that is being made is found nowhere.
    const auto it = std::find(s.queue.begin(), s.queue.end(), clip);
    if (!urgent || it == s.queue.end() || it == s.queue.begin()) return;
    s.queue.erase(it);
  }
  clip->queued = true;
  urgent ? s.queue.push_front(clip) : s.queue.push_back(clip);
  s.changed.notify_all();
}

void Recordings::ForgetUnused() {
  size_t bytes = 0;
  for (const auto& [key, clip] : s.clips)
    if (clip->isTune && clip->ready) bytes += clip->bytes;
  for (auto it = s.clips.begin(); bytes > kRoomForTunes && it != s.clips.end();) {
    Recording& clip = *it->second;
    if (!clip.isTune || !clip.ready || Clock::realtime() - clip.lastUse < kUnused) {
      ++it;
      continue;
    }
    for (const Recording::Part& part : clip.parts) Speaker::FreeBuffers(part.buffers);
    bytes -= clip.bytes;
    it = s.clips.erase(it);
  }
}

void Recordings::Finish() {
  if (!s.worker.joinable()) return;
  std::unique_lock lock(s.mutex);
  s.changed.wait(lock, [] { return s.queue.empty() && !s.working; });
}

}  // namespace engine
