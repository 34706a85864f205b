/*
 * Turns posted event names into a list of playing instances, moves each through its parts by the
 * real clock and makes the speaker's voices follow. Post picks a clip, applies the event's limits
 * and appends an instance; the next Update advances it, works out how far music steps back, and
 * then starts or changes its voices. All of this shares the one `sound` state, which is filled
 * from the data on first use. That first use also hooks Update into the frame. Start opens the
 * device and starts the worker that makes the clips; without them the instances still advance.
 */
#include "engine/sound/Sound.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <set>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Recordings.h"
#include "engine/sound/SoundBook.h"
#include "engine/sound/Speaker.h"

// Instances say what plays, by the clock alone; they are the same with and without a device. Once a
// frame Update lets the speaker's voices follow them. So all that the game says within one frame
// (post, pitch, switch) is settled before anything is heard.
namespace engine {
namespace {

using Part = Composer::Part;

constexpr float kTooLate = 0.25f;    // seconds after which a sound that was not ready is left out
constexpr float kSwitchFade = 0.8f;  // seconds
constexpr float kLayerFade = 0.125f, kLayerLead = 0.2f;  // seconds; layers change before the bar
constexpr float kHushing = 60, kComingBack = 8;          // dB a second
constexpr float kThinnings[] = {200, 500, 1000, 1700};   // Hz; each makes clips of its own

// event and tune point into sound.book, so the book must not be loaded again while instances play.
struct Instance {
  int id = 0;
  std::string name;
  const SoundEvent* event = nullptr;
  const Tune* tune = nullptr;
  std::shared_ptr<Recording> clip;
  Ref<SceneObject> on;
  // hadObject stays true after the object is gone: a short sound then rings on from its last
  // place, while one that lasts ends.
  bool hadObject = false, lasts = false;
  Vec3 place{0};
  float pitch = 1, volume = 1;
  std::string state;
  std::map<std::string, float> parameters;

  Part part = Composer::kLoop;
  float length = 0, position = 0;  // seconds, of the part
  float fadeIn = 0;                // seconds
  int loops = 0, before = 0;       // rounds of this visit, and of those before
  bool ending = false;             // the outro comes with the next beat
  // While this is false, GoOn holds the position and LetSpeak still has to start voices. It is
  // also set when no device is open, so that time goes on in silence.
  bool begun = false;              // since the last change of part or clip
  float waited = 0, age = 0;
  std::vector<int> voices;  // one a layer
  // -1 marks a level that was not set yet; it jumps to its target instead of fading there.
  std::vector<float> layerLevels;
};

struct Place {
  float at = 0;   // seconds of a tune's loop
  int round = 0;  // how often that was heard before
};

struct Pending {
  int64_t frame;
  // Null fits whichever object is posted on next. The address is only compared, so the object may
  // be gone by then.
  const SceneObject* on;
  float factor;
};

struct Measure {
  float length;
  bool lasts;
};

struct SoundState {
  SoundBook book;
  bool loaded = false, suspended = false;
  std::vector<Instance> playing;
  std::map<std::string, Measure> measures;  // of recipes
  std::map<std::string, std::vector<Pending>> nextPitch, nextVolume;
  std::map<std::string, std::string> states;
  std::map<std::string, std::map<std::string, float>> parameters;
  std::map<std::string, double> lastPost;
  std::map<std::string, int> takes;     // by recipe, the last one
  std::map<std::string, Place> leftAt;  // by tune
  float hush = 0;                       // dB by which the music has stepped back
  std::set<std::string> unknown, posting;
  std::minstd_rand dice;  // not the game's chance: what is heard must not change how a run goes
  int next = 1;
  double time = 0;
};
SoundState sound;

// Equal ends give exactly that value, but still use up one draw.
float Dice(float from, float to) {
  return from + (to - from) * static_cast<float>(sound.dice()) /
                    static_cast<float>(std::minstd_rand::max());
}

// The flag is set before the work, so a call that comes back here while loading returns at once.
// Taking the time now keeps the first Update from seeing one huge step since zero.
void NeedSound() {
  if (sound.loaded) return;
  sound.loaded = true;
  sound.book.Load();
  if (Mixer::snapshot().empty()) Mixer::Load();  // else it keeps what was set already
  sound.time = Clock::realtime();
  World::AddPhase(World::kBeforeDrawing, "Sound", Sound::Update);
}

void WarnOnce(const std::string& text) {
  if (sound.unknown.insert(text).second) Log::Warning("{}", text);
}

const SoundEvent* Find(const std::string& name) {
  NeedSound();
  const auto it = sound.book.events.find(name);
  if (it != sound.book.events.end()) return &it->second;
  if (!name.empty())
    WarnOnce("sound/events: there is no event \"" + name + "\"" +
             DidYouMean(name, Sound::EventNames()));
  return nullptr;
}

// A null object matches every instance of the event. The call must not add or remove instances,
// since that would break the loop over sound.playing.
template <class F>
void ForEach(const std::string& event, const SceneObject* on, F&& call) {
  for (Instance& i : sound.playing)
    if (i.name == event && (!on || i.on.get() == on)) call(i);
}

// Resolving a recipe is done once for each name. The reference stays good when others are added,
// because a map does not move its entries.
const Measure& MeasureOf(const std::string& recipe) {
  auto it = sound.measures.find(recipe);
  if (it == sound.measures.end()) {
    const Recipe whole = Synth::Resolve(sound.book.recipes, recipe);
    it = sound.measures.emplace(recipe, Measure{Synth::Length(whole), whole.loop > 0}).first;
  }
  return it->second;
}

// Steps of light animals are thin: the nearest of a few filtered clips.
float Thinning(const SoundEvent& event) {
  // 0 competes with the listed steps. At 90 Hz it wins, being 90 away while 200 is 110 away; at
  // 120 Hz the clip for 200 is taken.
  const float hz = Mixer::Of(Mixer::Bus(event.bus)).highPass;
  float best = 0;
  for (float step : kThinnings)
    if (std::fabs(step - hz) < std::fabs(best - hz)) best = step;
  return best;
}

// A state without an entry of its own falls back to the event's plain list.
const Names& RecipesOf(const SoundEvent& event, const std::string& state) {
  const auto it = event.switches.find(state);
  return it != event.switches.end() ? it->second : event.play;
}

// Clearing begun makes the next LetSpeak start voices afresh, from whatever clip and part the
// instance has by then.
void StopVoices(Instance& i, float fade) {
  for (int voice : i.voices) Speaker::Stop(voice, fade);
  i.voices.clear();
  i.begun = false;
}

// The next take, when it is ready; it is made once the first was heard.
std::shared_ptr<Recording> TakeOf(const SoundEvent& event, const std::string& recipe) {
  const float thinning = Thinning(event);
  if (event.takes > 1) {
    // With three takes the count gives 1, 2, 0, 1 and so on. It moves on even if that take is not
    // ready and take 0 stands in below.
    const int take = ++sound.takes[recipe] % event.takes;
    const auto clip = Recordings::Sound(recipe, thinning, take);
    if (clip->ready) return clip;
    Recordings::Want(clip, false);
  }
  return Recordings::Sound(recipe, thinning);
}

void ChooseRecipe(Instance& i) {
  const auto& list = RecipesOf(*i.event, i.state).list;
  // The clip stays as it was: null for a new instance, which makes Post return 0.
  if (list.empty()) return;
  const std::string& recipe = list[sound.dice() % list.size()];
  i.clip = TakeOf(*i.event, recipe);
  const Measure& measure = MeasureOf(recipe);
  i.length = measure.length;
  i.lasts = measure.lasts;
}

// Players come and go every minute, and would only ever know how a tune begins: it goes on with its
// next phrase.
Place NextPhrase(const std::string& tune, float length) {
  // With a loop of 16 s, a tune left at 5 s gives 1.25 phrases, rounded up to 2, and goes on at 8
  // s. Left at 13 s it gives 4, which is the start of the next round. A tune not heard yet has
  // place 0 and begins there.
  constexpr float kPhrases = 4;
  const Place left = sound.leftAt[tune];
  const float phrase = std::ceil(left.at / length * kPhrases);
  if (phrase < kPhrases) return {phrase / kPhrases * length, left.round};
  return {0, left.round + 1};
}
void RememberPlace(const Instance& i) {
  if (i.tune && i.lasts && i.part == Composer::kLoop)
    sound.leftAt[i.event->music] = {i.position, i.before + i.loops};
}

// For tunes only. The place must be remembered before part, position and loops are overwritten.
// The finished rounds move into before, so the sum of both stays the same.
void GoTo(Instance& i, Part part) {
  RememberPlace(i);
  StopVoices(i, 0.25f);
  i.part = part;
  i.length = Composer::Length(*i.tune, part);
  i.position = 0;
  i.before += std::exchange(i.loops, 0);
  i.ending = false;
}

// Entries from earlier frames are dropped first. Of those that fit, the last one set wins and all
// are used up; entries for other objects stay for their own posts.
float TakePending(std::map<std::string, std::vector<Pending>>& all, const std::string& event,
                  const SceneObject* on) {
  float factor = 1;
  const auto it = all.find(event);
  if (it == all.end()) return factor;
  std::vector<Pending>& list = it->second;
  std::erase_if(list, [](const Pending& p) { return p.frame != Clock::frame(); });
  for (size_t i = 0; i < list.size(); ++i)
    if (!list[i].on || list[i].on == on) {
      factor = list[i].factor;
      // The index steps back because the next entry slides into this slot. At 0 it wraps round,
      // and the loop's increment brings it back to 0.
      list.erase(list.begin() + static_cast<std::ptrdiff_t>(i--));
    }
  return factor;
}

// With an object, the factor replaces the one of the instance outright, including what Post drew
// from the pitch range. Otherwise it waits for a post in this frame, even if the event plays
// already.
void SetFactor(std::map<std::string, std::vector<Pending>>& next, float Instance::*field,
               const std::string& event, float factor, const SceneObject* on) {
  if (!Find(event)) return;
  bool found = false;
  if (on)
    ForEach(event, on, [&](Instance& i) {
      i.*field = factor;
      found = true;
    });
  if (!found) next[event].push_back({Clock::frame(), on, factor});
}

// Where the parameters have brought the pitch or the volume.
float Bent(const Instance& i, Sweep SoundParameter::*which) {
  // A parameter that was not set counts as the low end of its range. With a range of 0 to 10, the
  // value 5 reads the sweep at its middle; the factors of several parameters multiply.
  float factor = 1;
  for (const auto& [name, p] : i.event->parameters) {
    if ((p.*which).empty()) continue;
    const auto it = i.parameters.find(name);
    const float value = it == i.parameters.end() ? p.range.x : it->second;
    factor *= (p.*which).At(InverseLerp(p.range.x, p.range.y, value));
  }
  return factor;
}

// GoOn moves the position by this same factor, so the clock's idea of the place keeps up with what
// the voice plays.
float PitchOf(const Instance& i) { return i.pitch * Bent(i, &SoundParameter::pitch); }

float GainOf(const Instance& i) {
  float gain = FromDecibels(i.event->volume) * i.volume * Bent(i, &SoundParameter::volume);
  // Age counts only once the instance has begun, so waiting for a clip does not eat up the fade.
  // With a fade of 2 s, an age of 0.5 s gives a quarter of the gain.
  if (i.fadeIn > 0) gain *= Clamp01(i.age / i.fadeIn);
  return gain;
}

Speaker::Settings SettingsFor(const Instance& i, float gain, const std::string& bus) {
  const Mixer::Level level = Mixer::Of(Mixer::Bus(bus));
  return {gain * level.gain, PitchOf(i),    level.lowPass, i.event->reach > 0 && i.hadObject,
          i.place,           i.event->near, i.event->reach};
}

// The settings of each voice: one for a sound, one a layer for a tune.
std::vector<Speaker::Settings> VoiceSettings(Instance& i, float dt) {
  // Only music that loops steps back. A tune without a loop, such as a fanfare, keeps its level,
  // or it would be lowered by its own hush.
  const float gain = GainOf(i) * (i.tune && i.lasts ? FromDecibels(-sound.hush) : 1);
  if (!i.tune) return {SettingsFor(i, gain, i.event->bus)};
  std::vector<Speaker::Settings> list;
  const auto layers = Composer::Layers(*i.tune);
  i.layerLevels.resize(layers.size(), -1);
  // Layers turn to the coming round a little early: in a loop of 16 s they change from 15.8 s on,
  // and the fade is over at about 15.93 s, before the new round begins.
  const bool isNext = i.position > i.length - kLayerLead;
  const int round = i.loops + (i.part == Composer::kLoop && isNext ? 1 : 0);
  for (size_t l = 0; l < layers.size(); ++l) {
    const TuneLayer layer = i.tune->Layer(layers[l]);
    float& level = i.layerLevels[l];
    if (i.part == Composer::kOutro) {
      // It keeps what the loop had reached.
      if (level < 0 || !layer.turns.empty()) level = 1;
    } else {
      // An intro has one melody, whosever turn comes after it.
      const bool plays = (i.part == Composer::kIntro && !isNext && !layer.turns.empty()) ||
                         layer.PlaysIn(round, i.before);
      const float target = plays ? 1.0f : 0.0f;
      level = level < 0 ? target : MoveTowards(level, target, dt / kLayerFade);
    }
    list.push_back(SettingsFor(i, gain * level, layer.bus.empty() ? i.event->bus : layer.bus));
  }
  return list;
}

// Gives the instance its voices once its clip is ready, and keeps them as they should be.
void LetSpeak(Instance& i, float dt) {
  // This comes before the checks for a device, because it also moves the layer levels, which must
  // keep up in silence too.
  const auto settings = VoiceSettings(i, dt);
  i.clip->lastUse = Clock::realtime();
  const bool comesAndGoes = i.lasts && !i.tune;  // has a voice only while it is in reach
  if (!Speaker::open() || (comesAndGoes && !Speaker::InReach(settings[0]))) {
    StopVoices(i, 0.1f);
    // StopVoices has just cleared this. Setting it again lets the position run on while nothing is
    // heard.
    i.begun = true;
    return;
  }
  // A lasting sound without a voice passes on although it has begun: it was out of reach or got no
  // voice, and tries again each frame.
  if (i.begun && !(comesAndGoes && i.voices.empty())) {
    for (size_t v = 0; v < i.voices.size() && v < settings.size(); ++v)
      Speaker::Change(i.voices[v], settings[v]);
    return;
  }
  if (!i.clip->ready) {
    Recordings::Want(i.clip, true);
    return;
  }
  const auto& loop = i.clip->parts[Composer::kLoop].buffers;
  const auto& first = i.clip->parts[i.part].buffers;
  for (size_t v = 0; v < first.size() && v < settings.size(); ++v) {
    std::vector<unsigned> buffers{first[v]};
    // The loop is handed over together with the intro, which is why GoOn can pass from one to the
    // other without stopping or starting voices.
    if (i.part == Composer::kIntro && v < loop.size()) buffers.push_back(loop[v]);
    // A tune starts at its own position, since it may enter in mid-loop; other sounds start at the
    // beginning of their clip.
    i.voices.push_back(Speaker::Prepare(buffers, i.lasts && i.part != Composer::kOutro, settings[v],
                                        i.tune ? i.position : 0));
  }
  Speaker::Start(i.voices);
  if (comesAndGoes && i.voices[0] == 0) i.voices.clear();  // all were taken: tries again
  i.begun = true;
}

// False when the instance is over.
bool GoOn(Instance& i, float dt) {
  if (i.hadObject) {
    if (i.on && i.on->activeInHierarchy())
      i.place = i.on->transform()->position();
    else if (i.lasts)
      return false;
  }
  // The limit is tested before this frame's time is added. If the first frame took 0.4 s, waited
  // is still 0 here, so LetSpeak gets one more try before the sound is dropped.
  if (!i.begun) {
    // The frame in which it was posted may have been a long one, as when a page opens.
    const bool isTooLate = i.waited > kTooLate;
    i.waited += dt;
    return i.lasts || i.tune || !isTooLate;
  }
  i.age += dt;
  const float before = i.position;
  i.position += dt * PitchOf(i);
  if (i.ending) {
    const float beat = Composer::BeatLength(*i.tune);
    // The outro waits for the position to cross a beat: with beats of 0.5 s, a step from 1.4 to
    // 1.52 goes from beat 2 to beat 3 and switches.
    if (std::floor(before / beat) != std::floor(i.position / beat)) GoTo(i, Composer::kOutro);
    return true;
  }
  if (i.position < i.length) return true;
  if (!i.lasts || i.part == Composer::kOutro) return false;
  // Keeps what ran over, so that the rhythm does not slip: 16.05 s in a part of 16 s becomes 0.05
  // s of the next. The lower bound avoids a division by zero.
  i.position = std::fmod(i.position, std::max(i.length, 0.01f));
  if (i.part == Composer::kIntro) {
    i.part = Composer::kLoop;
    i.length = Composer::Length(*i.tune, i.part);
  } else {
    ++i.loops;
  }
  return true;
}

// The outro is only marked here and GoOn starts it; asking for the loop before that beat takes the
// mark back. Without an outro the request changes nothing.
void SwitchTune(Instance& i, const std::string& state) {
  const bool hasOutro = Composer::Bars(*i.tune, Composer::kOutro) > 0;
  i.state = state;
  if (state == "Intro") {
    // Music that plays already goes on.
    const bool fresh = i.part == Composer::kLoop && i.loops == 0 && i.position < 0.1f;
    if (fresh && Composer::Bars(*i.tune, Composer::kIntro) > 0) GoTo(i, Composer::kIntro);
  } else if (state == "Loop") {
    i.ending = false;
    if (i.part == Composer::kOutro && i.lasts) GoTo(i, Composer::kLoop);
  } else if (state == "Outro") {
    if (i.part != Composer::kOutro) i.ending = hasOutro;
  } else {
    WarnOnce(i.name + " has no part \"" + state + "\"; a tune has Intro, Loop and Outro");
  }
}

// Leaves the instance in sound.playing; the caller must erase it.
void EndInstance(Instance& i) {
  RememberPlace(i);
  StopVoices(i, i.event->fadeOut);
}

template <class F>
void StopWhere(F&& which) {
  std::erase_if(sound.playing, [&](Instance& i) {
    if (!which(i)) return false;
    EndInstance(i);
    return true;
  });
}

// What the instance plays: the event's tune, or one of its recipes.
void ChooseClip(Instance& i) {
  const auto tune = sound.book.tunes.find(i.event->music);
  if (tune == sound.book.tunes.end()) return ChooseRecipe(i);
  i.tune = &tune->second;
  i.lasts = Composer::Bars(*i.tune, Composer::kLoop) > 0;
  i.part = i.lasts ? Composer::kLoop : Composer::kOutro;
  i.length = Composer::Length(*i.tune, i.part);
  i.clip = Recordings::Music(i.event->music);
}

// Whether the event sounded a moment ago.
bool IsTooSoon(const Instance& i) {
  const auto last = sound.lastPost.find(i.name);
  const double now = Clock::realtime();
  if (last != sound.lastPost.end() && now >= last->second && now - last->second < i.event->pause)
    return true;
  // Refused posts do not renew the time. With a pause of 0.02 s and posts at 0, 0.015 and 0.025 s,
  // the second is left out and the third is heard.
  sound.lastPost[i.name] = now;
  return false;
}

void MakeRoomFor(const Instance& i) {
  // Post has already returned if the same sound goes on there, so what the first test still finds
  // is on its way out.
  if (i.lasts)
    StopWhere([&](const Instance& other) {
      return (other.name == i.name && other.on.get() == i.on.get()) ||
             (i.tune && other.tune && other.lasts);
    });
  const auto isSame = [&](const Instance& other) { return other.name == i.name; };
  if (std::count_if(sound.playing.begin(), sound.playing.end(), isSame) >= i.event->most) {
    // Post appends and erasing keeps the order, so the first match is the oldest.
    const auto oldest = std::find_if(sound.playing.begin(), sound.playing.end(), isSame);
    EndInstance(*oldest);
    sound.playing.erase(oldest);
  }
  // Two fanfares at once would be in two keys.
  if (i.tune && i.event->hush > 0)
    StopWhere([](const Instance& other) { return other.tune && other.event->hush > 0; });
}

void BeginWithNextPhrase(Instance& i) {
  constexpr float kLeadIn = 0.1f;  // seconds: fades in what rings on from the phrase before
  const Place next = NextPhrase(i.event->music, i.length);
  i.before = next.round;
  if (next.at <= 0) return;
  // A phrase at 8 s is entered at 7.9 s, and the fade is over when it begins.
  i.position = next.at - kLeadIn;
  i.fadeIn = std::max(i.fadeIn, kLeadIn);
}

}  // namespace

// The exit handler is registered once, after `sound` was built, and so runs before `sound` is
// destroyed. Early events are queued in a first pass; the second leaves out tunes, which are then
// made when they are prepared or posted.
void Sound::Start(bool intoMemory) {
  NeedSound();
  if (Clock::stepped() && !intoMemory) return;  // time runs faster than any device plays
  if (!Speaker::Open(intoMemory)) return;
  // The worker must not outlive the data.
  [[maybe_unused]] static const int atEnd = std::atexit([] { Sound::Stop(); });
  Recordings::Start(sound.book.recipes, sound.book.tunes);
  for (const bool early : {true, false})
    for (const auto& [name, event] : sound.book.events)
      if (event.early == early && (early || event.music.empty())) Prepare(name);
}

void Sound::Stop() {
  // Must come before leftAt is cleared, since ending a tune writes its place there.
  StopAll();
  sound.leftAt.clear();
  Recordings::Stop();
  Speaker::Close();
}

void Sound::Prepare(const std::string& name) {
  const SoundEvent* event = Find(name);
  if (!event || !Speaker::open()) return;
  if (!event->music.empty() && sound.book.tunes.contains(event->music))
    Recordings::Want(Recordings::Music(event->music), false);
  for (const std::string& recipe : event->play.list)
    Recordings::Want(Recordings::Sound(recipe, Thinning(*event)), false);
  for (const auto& [state, list] : event->switches)
    for (const std::string& recipe : list.list) Recordings::Want(Recordings::Sound(recipe), false);
}

void Sound::SetSuspended(bool suspended) {
  sound.suspended = suspended;
  sound.time = Clock::realtime();  // nothing went on meanwhile
  Speaker::Pause(suspended);
}

// The pending factors are taken first, so they are used up even if nothing plays in the end. Stops
// and posts of other events also take effect when this one is silent or too soon. The new instance
// stays a local until the last step, because nested posts change sound.playing.
int Sound::Post(const std::string& name, SceneObject* on) {
  const SoundEvent* event = Find(name);
  if (!event) return 0;
  const float pitch = TakePending(sound.nextPitch, name, on),
              volume = TakePending(sound.nextVolume, name, on);
  for (const std::string& other : event->stops.list) StopEvent(other);
  // If A posts B and B posts A, the inner A finds its name here and goes on to its own sound
  // without posting B again.
  if (sound.posting.insert(name).second) {  // events that post each other end here
    for (const std::string& other : event->posts.list) Post(other, on);
    sound.posting.erase(name);
  }

  Instance i;
  i.name = name;
  i.event = event;
  i.on = on;
  const auto state = sound.states.find(name);
  i.state = state != sound.states.end() ? state->second : event->state;
  ChooseClip(i);
  if (!i.clip) return 0;
  if (i.lasts) {
    int there = 0;
    ForEach(name, nullptr, [&](const Instance& other) {
      // Here a null object means exactly "on no object", unlike in ForEach, where it means all.
      if (other.on.get() == on && other.part != Composer::kOutro && !other.ending) there = other.id;
    });
    if (there) return there;
  } else if (IsTooSoon(i)) {
    return 0;
  }
  MakeRoomFor(i);

  i.id = sound.next++;
  i.hadObject = on != nullptr;
  if (on) i.place = on->transform()->position();
  i.pitch = pitch * Dice(event->pitch.x, event->pitch.y);
  i.volume = volume;
  i.parameters = sound.parameters[name];
  i.fadeIn = event->fadeIn;
  // Needs the event's fadeIn in place, as it may lengthen it.
  if (i.tune && i.lasts) BeginWithNextPhrase(i);
  sound.playing.push_back(std::move(i));
  return sound.playing.back().id;
}

void Sound::StopEvent(const std::string& event, SceneObject* on) {
  if (Find(event))
    StopWhere([&](const Instance& i) { return i.name == event && (!on || i.on.get() == on); });
}
void Sound::StopAllOn(SceneObject* object) {
  // Without the check, null would stop all sounds that were posted on no object.
  StopWhere([&](const Instance& i) { return object && i.on.get() == object; });
}
void Sound::StopAll() {
  StopWhere([](const Instance&) { return true; });
}

bool Sound::IsActive(const std::string& event, SceneObject* on) {
  bool active = false;
  ForEach(event, on, [&](const Instance&) { active = true; });
  return active;
}

void Sound::SetSwitch(const std::string& name, const std::string& state, SceneObject* on) {
  const SoundEvent* event = Find(name);
  if (!event) return;
  if (!event->switches.empty()) {
    if (!event->switches.contains(state))
      return WarnOnce(name + " has no switch state \"" + state + "\"");
    if (!on) sound.states[name] = state;
  }
  // For recipes the old voices fade out while the next LetSpeak starts the new clip, so the two
  // overlap. An instance already in that state is left alone, or it would start over.
  ForEach(name, on, [&](Instance& i) {
    if (i.tune) return SwitchTune(i, state);
    if (event->switches.empty() || i.state == state) return;
    i.state = state;
    StopVoices(i, kSwitchFade);
    ChooseRecipe(i);
  });
}

void Sound::SetPitch(const std::string& event, float factor, SceneObject* on) {
  SetFactor(sound.nextPitch, &Instance::pitch, event, factor, on);
}
void Sound::SetVolume(const std::string& event, float factor, SceneObject* on) {
  SetFactor(sound.nextVolume, &Instance::volume, event, factor, on);
}

void Sound::SetParameter(const std::string& name, const std::string& parameter, float value,
                         SceneObject* on) {
  const SoundEvent* event = Find(name);
  if (!event) return;
  if (!event->parameters.contains(parameter))
    return WarnOnce(name + " has no parameter \"" + parameter + "\"");
  if (!on) sound.parameters[name][parameter] = value;
  ForEach(name, on, [&](Instance& i) { i.parameters[parameter] = value; });
}

void Sound::SetListener(const Transform* place) {
  Speaker::SetListener(place->position(), place->rotation());
}

// The order matters: the mixer's levels and the instances' places must be current before the hush
// is worked out, and the hush before LetSpeak uses it. The time is stored even while suspended, so
// no leap follows.
void Sound::Update() {
  const double now = Clock::realtime();
  const auto dt = static_cast<float>(std::max(0.0, now - sound.time));
  sound.time = now;
  if (sound.suspended) return;
  Mixer::Update(dt);
  std::erase_if(sound.playing, [&](Instance& i) {
    if (GoOn(i, dt)) return false;
    if (i.lasts && i.part != Composer::kOutro) EndInstance(i);  // others ring out by themselves
    return true;
  });
  float hush = 0;
  for (const Instance& i : sound.playing) {
    // A tune stops hushing while its last notes still ring. The strongest hush counts, not the
    // sum, and a bus without gain causes none.
    const float end = i.length - (i.tune ? Composer::kOutroRing : 0);
    if (i.position < end && Mixer::Of(Mixer::Bus(i.event->bus)).gain > 0)
      hush = std::max(hush, i.event->hush);
  }
  // A hush of 12 dB is reached in 0.2 s and takes 1.5 s to go away.
  sound.hush = MoveTowards(sound.hush, hush, dt * (hush > sound.hush ? kHushing : kComingBack));
  for (Instance& i : sound.playing) LetSpeak(i, dt);
  Speaker::Update(dt);
  Recordings::ForgetUnused();
}

std::vector<Sound::Playing> Sound::ActiveInstances() {
  std::vector<Playing> list;
  for (const Instance& i : sound.playing) {
    std::string state = i.state;
    // For a tune this is the part it is in, not the one last asked for.
    if (i.tune)
      state = i.part == Composer::kIntro ? "Intro" : i.part == Composer::kLoop ? "Loop" : "Outro";
    const Speaker::Settings settings = SettingsFor(i, GainOf(i), i.event->bus);
    const float gain = settings.gain * Speaker::Nearness(settings);
    const bool heard = std::any_of(i.voices.begin(), i.voices.end(), Speaker::Playing);
    list.push_back({i.id, i.name, state, i.on, i.position, PitchOf(i), gain, heard});
  }
  return list;
}

std::vector<std::string> Sound::EventNames() {
  NeedSound();
  std::vector<std::string> names;
  for (const auto& [name, event] : sound.book.events) names.push_back(name);
  return names;
}

// Loads into a book of its own, so the pointers of playing instances stay good. Errors logged
// meanwhile are found by their counts: a text logged twice before and three times now is a problem
// of this load.
std::vector<std::string> Sound::CheckData() {
  const auto before = Log::Counts(LogLevel::Error);
  SoundBook book;
  book.Load();
  std::vector<std::string> problems = Mixer::CheckData();
  for (const auto& [text, n] : Log::Counts(LogLevel::Error)) {
    const auto it = before.find(text);
    if (it == before.end() || it->second < n) problems.push_back(text);
  }
  for (std::string& problem : book.Check()) problems.push_back(std::move(problem));
  return problems;
}

}  // namespace engine
