/*
 * Renders sounds and tunes into speaker buffers on one worker thread and keeps them for later use.
 * Sound and Music hand out a clip at once, at first without buffers; Want queues it, Work makes
 * it, and `ready` tells that it is complete. The mutex guards the queue and `working`, while the
 * map of clips is used without it and so belongs to the callers' side.
 */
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

constexpr size_t kRoomForTunes = 72 << 20;  // bytes: the zoo's and that of a ride
constexpr double kUnused = 20;              // seconds

struct RecordingsState {
  // Both are borrowed from the caller of Start and have to live until Stop has joined the worker.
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
RecordingsState all;

void Make(Recording& clip) {
  const auto add = [&](Recording::Part& part, const std::vector<float>& samples, int channels) {
    part.buffers.push_back(Speaker::MakeBuffer(samples, channels));
    clip.bytes += samples.size() * 2;
  };
  if (!clip.isTune) {
    add(clip.parts[Composer::kLoop],
        Synth::Render(Synth::Resolve(*all.recipes, clip.name), {.take = clip.take}, clip.highPass),
        1);
  } else {
    // An unknown tune makes at() throw, which Work catches. After a stop the score is empty and
    // adds no buffers.
    const Composer::Score score = Composer::Play(all.tunes->at(clip.name), *all.recipes, all.stop);
    for (int part = 0; part < Composer::kParts; ++part)
      for (const Composer::Stem& stem : score.parts[part]) add(clip.parts[part], stem.samples, 2);
  }
}

void Work() {
  std::unique_lock lock(all.mutex);
  while (!all.stop) {
    if (all.queue.empty()) {
      all.working = false;
      all.changed.notify_all();
      all.changed.wait(lock);
      continue;
    }
    // Set under the same lock as the pop, so Finish cannot take an empty queue for the end while
    // the last clip is still being made.
    all.working = true;
    const std::shared_ptr<Recording> clip = all.queue.front();
    all.queue.pop_front();
    lock.unlock();
    try {
      Make(*clip);
      // Comes after the last buffer has been added. A clip cut short by a stop may lack some, so
      // it is not marked.
      if (!all.stop) clip->ready = true;
    } catch (...) {
      Log::Exception("sound " + clip->name);
    }
    lock.lock();
  }
}

std::shared_ptr<Recording> Get(const std::string& name, float highPass, int take, bool isTune) {
  // The key joins all that changes the result, as in "roar 200 take 2". The cutoff loses its
  // fraction, so 200.2 and 200.8 share a clip.
  std::shared_ptr<Recording>& clip =
      all.clips[(isTune ? "tune " : "") + name +
                (highPass > 0 ? " " + std::to_string(static_cast<int>(highPass)) : "") +
                (take > 0 ? " take " + std::to_string(take) : "")];
  if (!clip) {
    clip = std::make_shared<Recording>();
    clip->name = name;
    clip->highPass = highPass;
    clip->take = take;
    clip->isTune = isTune;
  }
  clip->lastUse = Clock::realtime();
  return clip;
}

}  // namespace

void Recordings::Start(const Recipes& recipes, const std::map<std::string, Tune>& tunes) {
  Stop();
  all.recipes = &recipes;
  all.tunes = &tunes;
  all.stop = false;
  all.working = true;
  all.worker = std::thread(Work);
}

void Recordings::Stop() {
  if (all.worker.joinable()) {
    {
      // Without the lock the worker could test `stop`, miss this call and then wait for good. It
      // is released before the join, because the worker needs it to leave its loop.
      const std::lock_guard lock(all.mutex);
      all.stop = true;
      all.queue.clear();
      all.changed.notify_all();
    }
    all.worker.join();
  }
  all.clips.clear();
}

std::shared_ptr<Recording> Recordings::Sound(const std::string& recipe, float highPass, int take) {
  return Get(recipe, highPass, take, false);
}
std::shared_ptr<Recording> Recordings::Music(const std::string& tune) {
  return Get(tune, 0, 0, true);
}

void Recordings::Want(const std::shared_ptr<Recording>& clip, bool urgent) {
  if (clip->ready || !all.worker.joinable()) return;
  const std::lock_guard lock(all.mutex);
  if (clip->queued) {
    // One that already waits moves to the front; one that is being made is found nowhere.
    const auto it = std::find(all.queue.begin(), all.queue.end(), clip);
    if (!urgent || it == all.queue.end() || it == all.queue.begin()) return;
    all.queue.erase(it);
  }
  clip->queued = true;
  urgent ? all.queue.push_front(clip) : all.queue.push_back(clip);
  all.changed.notify_all();
}

void Recordings::ForgetUnused() {
  size_t bytes = 0;
  for (const auto& [key, clip] : all.clips)
    if (clip->isTune && clip->ready) bytes += clip->bytes;
  for (auto it = all.clips.begin(); bytes > kRoomForTunes && it != all.clips.end();) {
    Recording& clip = *it->second;
    // A tune that is not ready may still be in the worker's hands. The walk follows the keys, not
    // the age, and ends once the rest fits.
    if (!clip.isTune || !clip.ready || Clock::realtime() - clip.lastUse < kUnused) {
      ++it;
      continue;
    }
    for (const Recording::Part& part : clip.parts) Speaker::FreeBuffers(part.buffers);
    bytes -= clip.bytes;
    it = all.clips.erase(it);
  }
}

void Recordings::Finish() {
  // Without a worker nobody would end the wait below.
  if (!all.worker.joinable()) return;
  std::unique_lock lock(all.mutex);
  all.changed.wait(lock, [] { return all.queue.empty() && !all.working; });
}

}  // namespace engine
