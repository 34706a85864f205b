/*
 * Plays sounds through OpenAL, either on a device or into memory. One shared state holds the
 * device, the free sources and the running voices. Open fills the list of sources, Prepare takes
 * one from it for a new voice, Start sets voices going together, and Update, which has to be
 * called regularly, carries out fades and gives the sources of finished voices back. Stop only
 * begins a fade, so a voice lives on until Update has counted it down.
 */
#include "engine/sound/Speaker.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <dlfcn.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <glm/geometric.hpp>
#include <map>

#include "engine/core/Log.h"
#include "engine/sound/Synth.h"

namespace engine {
namespace {

constexpr int kMostVoices = 64;

// A fade above 0 marks a voice that is being stopped: Change and Stop then leave it alone, and
// Update counts left down to 0.
struct PlayedVoice {
  ALuint source = 0, filter = 0;
  std::vector<unsigned> buffers;
  bool loop = false, started = false;
  float gain = 1;
  float fade = 0, left = 0;  // seconds, while it is being stopped
  float muffled = 1;
};

struct SpeakerState {
  ALCdevice* device = nullptr;
  ALCcontext* context = nullptr;
  std::map<int, PlayedVoice> voices;
  std::vector<ALuint> sources;  // free ones
  // Starts at 1 because Prepare returns 0 for "no voice".
  int next = 1;
  Vec3 listener{0};
  LPALGENFILTERS genFilters = nullptr;
  LPALDELETEFILTERS deleteFilters = nullptr;
  LPALFILTERI filteri = nullptr;
  LPALFILTERF filterf = nullptr;
  LPALCRENDERSAMPLESSOFT render = nullptr;
  LPALCDEVICEPAUSESOFT pause = nullptr;
  LPALCDEVICERESUMESOFT resume = nullptr;
};
SpeakerState speaker;

template <class F>
F Find(const char* name) {
  return reinterpret_cast<F>(alGetProcAddress(name));
}

// The device's space is right-handed.
void ToAl(Vec3 v, float out[3]) {
  // Turning z round makes the game's forward (0, 0, 1) into (0, 0, -1), which is OpenAL's own
  // forward.
  out[0] = v.x;
  out[1] = v.y;
  out[2] = -v.z;
}

// The libraries below tell a missing device in ten lines, which only a developer can read.
void TellNothing(const char*, int, const char*, int, const char*, ...) {}
void Hush() {
  // The last 0 keeps a level that the user has already set.
  setenv("ALSOFT_LOGLEVEL", "0", 0);
  void* alsa = dlopen("libasound.so.2", RTLD_LAZY);
  void* set = alsa ? dlsym(alsa, "snd_lib_error_set_handler") : nullptr;
  if (set) reinterpret_cast<int (*)(decltype(&TellNothing))>(set)(TellNothing);
}

// The source has to stop before its buffer can be taken off, and taking it off also empties a
// queue. The filter is detached before it is deleted. The caller still has to erase the voice from
// the map, or its source would have two owners.
void Free(PlayedVoice& v) {
  alSourceStop(v.source);
  alSourcei(v.source, AL_BUFFER, 0);
  alSourcei(v.source, AL_DIRECT_FILTER, AL_FILTER_NULL);
  if (v.filter) speaker.deleteFilters(1, &v.filter);
  speaker.sources.push_back(v.source);
}

}  // namespace

bool Speaker::Open(bool intoMemory) {
  if (speaker.device) return true;
  if (intoMemory) {
    if (!alcIsExtensionPresent(nullptr, "ALC_SOFT_loopback")) return false;
    const auto open = reinterpret_cast<LPALCLOOPBACKOPENDEVICESOFT>(
        alcGetProcAddress(nullptr, "alcLoopbackOpenDeviceSOFT"));
    speaker.device = open(nullptr);
    // Pairs of name and value, ended by 0. Float stereo is what Record makes room for: two floats
    // a frame.
    const ALCint form[] = {ALC_FORMAT_CHANNELS_SOFT,
                           ALC_STEREO_SOFT,
                           ALC_FORMAT_TYPE_SOFT,
                           ALC_FLOAT_SOFT,
                           ALC_FREQUENCY,
                           kSampleRate,
                           0};
    if (speaker.device) speaker.context = alcCreateContext(speaker.device, form);
  } else {
    if (!Log::verbose()) Hush();
    speaker.device = alcOpenDevice(nullptr);
    if (speaker.device) speaker.context = alcCreateContext(speaker.device, nullptr);
  }
  if (!speaker.context || !alcMakeContextCurrent(speaker.context)) {
    // Close copes with a device that has no context, and clears the state so that a later Open can
    // try again.
    Close();
    return false;
  }
  speaker.render = reinterpret_cast<LPALCRENDERSAMPLESSOFT>(
      alcGetProcAddress(speaker.device, "alcRenderSamplesSOFT"));
  if (alcIsExtensionPresent(speaker.device, "ALC_SOFT_pause_device")) {
    speaker.pause = reinterpret_cast<LPALCDEVICEPAUSESOFT>(
        alcGetProcAddress(speaker.device, "alcDevicePauseSOFT"));
    speaker.resume = reinterpret_cast<LPALCDEVICERESUMESOFT>(
        alcGetProcAddress(speaker.device, "alcDeviceResumeSOFT"));
  }
  // Without this extension genFilters stays null, and Change returns before it touches a filter.
  if (alcIsExtensionPresent(speaker.device, "ALC_EXT_EFX")) {
    speaker.genFilters = Find<LPALGENFILTERS>("alGenFilters");
    speaker.deleteFilters = Find<LPALDELETEFILTERS>("alDeleteFilters");
    speaker.filteri = Find<LPALFILTERI>("alFilteri");
    speaker.filterf = Find<LPALFILTERF>("alFilterf");
  }
  alDistanceModel(AL_NONE);  // near and reach of each sound settle it
  speaker.sources.resize(kMostVoices);
  // Clears an older error, so that the check in the loop tells only of alGenSources.
  alGetError();
  for (size_t i = 0; i < speaker.sources.size(); ++i) {
    alGenSources(1, &speaker.sources[i]);
    if (alGetError() != AL_NO_ERROR) {
      // Sources are made one at a time to find the limit: if the 33rd fails, the first 32 are
      // kept.
      speaker.sources.resize(i);
      break;
    }
  }
  return true;
}

void Speaker::Close() {
  if (speaker.context) {
    // Free puts the sources of running voices back into the list, so the next call deletes those
    // too. This needs the context to be still current.
    for (auto& [id, voice] : speaker.voices) Free(voice);
    alDeleteSources(static_cast<ALsizei>(speaker.sources.size()), speaker.sources.data());
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(speaker.context);
  }
  if (speaker.device) alcCloseDevice(speaker.device);
  const int next = speaker.next;  // old numbers never mean a new voice
  speaker = SpeakerState{};
  speaker.next = next;
}
bool Speaker::open() { return speaker.context != nullptr; }

std::vector<float> Speaker::Record(float seconds) {
  // Cuts off a part of a frame. The samples start as zeros, so without a device the caller gets
  // silence of the right length.
  const auto frames = static_cast<size_t>(seconds * kSampleRate);
  std::vector<float> samples(2 * frames);
  if (speaker.render && open())
    speaker.render(speaker.device, samples.data(), static_cast<ALCsizei>(frames));
  return samples;
}

void Speaker::Pause(bool pause) {
  if (open() && speaker.pause) (pause ? speaker.pause : speaker.resume)(speaker.device);
}

unsigned Speaker::MakeBuffer(const std::vector<float>& samples, int channels) {
  if (!open() || samples.empty()) return 0;
  std::vector<int16_t> data(samples.size());
  for (size_t i = 0; i < data.size(); ++i)
    data[i] = static_cast<int16_t>(std::lround(std::clamp(samples[i], -1.0f, 1.0f) * 32767));
  ALuint buffer = 0;
  alGenBuffers(1, &buffer);
  alBufferData(buffer, channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, data.data(),
               static_cast<ALsizei>(data.size() * sizeof(int16_t)), kSampleRate);
  return buffer;
}
void Speaker::FreeBuffers(const std::vector<unsigned>& buffers) {
  // OpenAL refuses to delete a buffer that a source still holds, so the voices that use these have
  // to be gone first.
  if (open()) alDeleteBuffers(static_cast<ALsizei>(buffers.size()), buffers.data());
}

float Speaker::Nearness(const Settings& settings) {
  if (!settings.placed) return 1;
  // Squaring makes the sound drop quickly at first and gently near its reach. With near 10 and
  // reach 60, a sound 35 away has left = 0.5 and keeps 0.25.
  const float away = glm::distance(settings.position, speaker.listener);
  const float left = 1 - InverseLerp(settings.near, settings.reach, away);
  return left * left;
}

int Speaker::Prepare(const std::vector<unsigned>& buffers, bool loop, const Settings& settings,
                     float from) {
  if (!open() || speaker.sources.empty() || buffers.empty()) return 0;
  PlayedVoice v;
  v.source = speaker.sources.back();
  speaker.sources.pop_back();
  v.buffers = buffers;
  v.loop = loop;
  // OpenAL would loop a whole queue, lead-in included. With several buffers looping therefore
  // stays off until Update has only the last one left.
  alSourcei(v.source, AL_LOOPING, loop && buffers.size() == 1);
  if (buffers.size() == 1)
    alSourcei(v.source, AL_BUFFER, static_cast<ALint>(buffers[0]));
  else
    alSourceQueueBuffers(v.source, static_cast<ALsizei>(buffers.size()), buffers.data());
  if (from > 0) alSourcef(v.source, AL_SEC_OFFSET, from);
  const int id = speaker.next++;
  // The voice has to be in the map before Change, which looks it up by its number.
  speaker.voices[id] = v;
  Change(id, settings);
  return id;
}

void Speaker::Start(const std::vector<int>& voices) {
  std::vector<ALuint> sources;
  for (int id : voices)
    if (const auto it = speaker.voices.find(id); it != speaker.voices.end()) {
      sources.push_back(it->second.source);
      it->second.started = true;
    }
  if (!sources.empty()) alSourcePlayv(static_cast<ALsizei>(sources.size()), sources.data());
}

void Speaker::Change(int voice, const Settings& settings) {
  const auto it = speaker.voices.find(voice);
  // A fading voice is left as it is, or the new gain would undo the fade.
  if (it == speaker.voices.end() || it->second.fade > 0) return;
  PlayedVoice& v = it->second;
  v.gain = settings.gain * Nearness(settings);
  alSourcef(v.source, AL_GAIN, std::clamp(v.gain, 0.0f, 1.0f));
  alSourcef(v.source, AL_PITCH, std::clamp(settings.pitch, 0.1f, 8.0f));
  float at[3] = {};
  if (settings.placed) ToAl(settings.position, at);
  // A sound without a place sits at zero relative to the listener, so it follows him and comes
  // from no side.
  alSourcei(v.source, AL_SOURCE_RELATIVE, !settings.placed);
  alSourcefv(v.source, AL_POSITION, at);
  if (!speaker.genFilters) return;
  // The device's filter says how much is left at 5000 Hz.
  const float ratio = std::min(1.0f, settings.lowPass / 9000);
  // A lowPass of 4500 gives a ratio of 0.5 and leaves 0.25. From 9000 up the result is 1, as a new
  // voice has it, so no filter is made for an open sound.
  const float muffled = std::max(0.0005f, ratio * ratio);
  if (std::fabs(muffled - v.muffled) < 0.0001f) return;
  v.muffled = muffled;
  if (!v.filter) {
    speaker.genFilters(1, &v.filter);
    speaker.filteri(v.filter, AL_FILTER_TYPE, AL_FILTER_LOWPASS);
  }
  speaker.filterf(v.filter, AL_LOWPASS_GAINHF, muffled);
  // OpenAL copies the filter's values when it is attached, so it is attached again after a change.
  alSourcei(v.source, AL_DIRECT_FILTER, static_cast<ALint>(v.filter));
}

void Speaker::Stop(int voice, float fadeSeconds) {
  const auto it = speaker.voices.find(voice);
  if (it == speaker.voices.end() || it->second.fade > 0) return;
  // At least 0.01 s, since a fade of 0 would mean that the voice is not being stopped.
  it->second.fade = it->second.left = std::max(0.01f, fadeSeconds);
}
bool Speaker::Playing(int voice) { return speaker.voices.contains(voice); }

void Speaker::SetListener(Vec3 position, Quat rotation) {
  // Kept even without a device, because Nearness measures from here.
  speaker.listener = position;
  if (!open()) return;
  float at[3], facing[6];
  ToAl(position, at);
  ToAl(rotation * Vec3(0, 0, 1), facing);
  ToAl(rotation * Vec3(0, 1, 0), facing + 3);
  alListenerfv(AL_POSITION, at);
  alListenerfv(AL_ORIENTATION, facing);
}

void Speaker::Update(float seconds) {
  for (auto it = speaker.voices.begin(); it != speaker.voices.end();) {
    PlayedVoice& v = it->second;
    ALint state = AL_PLAYING, done = 0;
    // A source taken from the free list may still say that it is stopped. Before Start its state
    // is therefore not asked, or the waiting voice would be removed.
    if (v.started) alGetSourcei(v.source, AL_SOURCE_STATE, &state);
    if (v.fade > 0) {
      v.left -= seconds;
      alSourcef(v.source, AL_GAIN,
                std::clamp(v.gain * std::max(0.0f, v.left) / v.fade, 0.0f, 1.0f));
    }
    if (state == AL_STOPPED || (v.fade > 0 && v.left <= 0)) {
      Free(v);
      it = speaker.voices.erase(it);
      continue;
    }
    if (v.loop && v.buffers.size() > 1) {
      // Once the lead-in is over only the loop stays.
      alGetSourcei(v.source, AL_BUFFERS_PROCESSED, &done);
      if (done > 0) {
        // The last buffer is never taken off, as it is the one to loop. This has to happen before
        // that buffer runs out, or the source stops and the voice ends.
        std::vector<ALuint> old(std::min(static_cast<size_t>(done), v.buffers.size() - 1));
        alSourceUnqueueBuffers(v.source, static_cast<ALsizei>(old.size()), old.data());
        v.buffers.erase(v.buffers.begin(),
                        v.buffers.begin() + static_cast<std::ptrdiff_t>(old.size()));
        if (v.buffers.size() == 1) alSourcei(v.source, AL_LOOPING, AL_TRUE);
      }
    }
    ++it;
  }
}

}  // namespace engine
