// The voices of the animals.
#include <algorithm>
#include <cctype>
#include <map>
#include <set>

#include "engine/app/DataCheck.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/sound/Sound.h"
#include "game/core/Auto.h"
#include "game/core/Table.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/run/GM.h"

namespace game {
namespace {

struct SkinVoice {
  std::string id, sound;
};
RECORD(SkinVoice, id, sound)

struct Voice {
  GenusName kind = GenusName::none;
  std::string sound;
  float pitch = 1;
  float babyPitch = 0;  // before babies' half more; 0: the same
  std::vector<SkinVoice> variants;
};
RECORD(Voice, kind, sound, pitch, babyPitch, variants)

constexpr const char* kVoices = "sound/Voices";
[[maybe_unused]] const bool voicesChecked = CheckTable<Voice>(kVoices);

// "BarkZebra"
std::string EventOf(const std::string& kind) {
  return "Bark" + std::string(1, static_cast<char>(std::toupper(kind[0]))) + kind.substr(1);
}

std::map<GenusName, Voice> Voices() {
  std::map<GenusName, Voice> voices;
  for (Voice& voice : ReadTable<Voice>(kVoices)) voices.emplace(voice.kind, std::move(voice));
  // All others sound like the event of their name.
  const std::vector<std::string> events = Sound::EventNames();
  for (const auto& [name, genus] : EntriesOf<GenusName>())
    if (const std::string event = EventOf(name);
        std::find(events.begin(), events.end(), event) != events.end())
      voices.try_emplace(static_cast<GenusName>(genus), Voice{.sound = event});
  return voices;
}

const Voice* VoiceOf(GenusName genus) {
  static const std::map<GenusName, Voice> voices = Voices();
  const auto found = voices.find(genus);
  return found == voices.end() ? nullptr : &found->second;
}
std::string SoundOf(const Voice& voice, const std::string& animalID) {
  for (const SkinVoice& own : voice.variants)
    if (own.id == animalID) return own.sound;
  return voice.sound;
}

[[maybe_unused]] const bool checked = DataCheck::AddCheck("voices of the animals", [] {
  using enum GenusName;
  static const std::set<GenusName> silent{human, nian, none};
  for (const auto& [name, genus] : EntriesOf<GenusName>())
    if (const auto kind = static_cast<GenusName>(genus); !silent.contains(kind) && !VoiceOf(kind))
      Log::Error("sound/events: there is no \"{}\", the voice of the {}", EventOf(name), name);
});

}  // namespace

std::string AudioGlobal::VipAnimalSound(const std::string& animalID) {
  const Voice* vips = VoiceOf(GenusName::vip);
  return vips ? SoundOf(*vips, animalID) : "";
}

void AudioGlobal::Bark(SceneObject* go, GenusName genus, const std::string& animalID,
                       float probability, bool isSad, bool isBaby) {
  if (genus == GenusName::human || !go) return;
  if (now.gameIsPaused && GM::Instance()->gameState != GameState::Zoo) return;
  // Equal numbers call too: 30 means 31 in 100.
  if (genus != GenusName::horse && probability < 100 &&
      probability < static_cast<float>(Random::Range(0, 100)))
    return;

  const Voice silent{.sound = "BarkEmpty"};
  const Voice* found = VoiceOf(genus);
  const Voice& voice = found ? *found : silent;
  std::string event = SoundOf(voice, animalID);
  if (genus == GenusName::epic && animalID == "buffalo6") {  // the cash cow jingles in any mood
    PlayOn(go, "FXCoinDropped");
    PlayOn(go, "CashCowCoins");
  }
  if (isSad) {
    static const std::set<std::string> canBeSad{"BarkOstrich", "BarkZebra", "BarkElephant",
                                                "BarkWolf",    "BarkBear",  "BarkVulture"};
    if (!canBeSad.contains(event)) return;
    event += "Sad";
  }
  if (event.empty()) return;
  const float babyPitch = (voice.babyPitch != 0 ? voice.babyPitch : voice.pitch) + 0.5f;
  Sound::SetPitch(event, isBaby ? babyPitch : voice.pitch);
  Sound::Post(event, go);
}

Routine AudioGlobal::BarkDelayed(float delayTime, Ref<SceneObject> go, GenusName genus,
                                 std::string animalID, float probability, bool isSad, bool isBaby) {
  co_await Auto::Wait(delayTime);
  if (go) Bark(go.get(), genus, animalID, probability, isSad, isBaby);
}

}  // namespace game
