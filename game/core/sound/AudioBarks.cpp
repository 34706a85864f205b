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
#include "game/core/sound/AudioGlobal.h"
#include "game/run/GM.h"

namespace game {
namespace {

struct Voice {
  std::string event;
  float pitch = 1;
  float babyPitch = 0;                               // before babies' half more; 0: the same
  std::map<std::string, const char*> variants = {};  // with voices of their own
};

// "BarkZebra"
std::string EventOf(const std::string& kind) {
  return "Bark" + std::string(1, static_cast<char>(std::toupper(kind[0]))) + kind.substr(1);
}

std::map<GenusName, Voice> Voices() {
  using G = GenusName;
  std::map<GenusName, Voice> voices{
      {G::ostrich,
       {"BarkOstrich", 1, 0, {{"ostrich3", "BarkOstrichKnight"}, {"ostrich2", "BarkOstrichGlam"}}}},
      {G::zebra, {"BarkZebra", 1.083f, 0, {{"zebra5", "BarkZebraTron"}}}},
      {G::elephant, {"BarkElephant", 1.16f, 1.41f, {{"elephant4", "BarkElephantTrumpet"}}}},
      {G::lion, {"BarkLion", 1.25f, 1.5f}},
      {G::vulture, {"BarkVulture", 1.083f}},
      {G::buffalo, {"BarkBuffalo", 0.75f, 1}},
      {G::alligator, {"BarkGator", 1, 1.25f}},
      {G::boar, {"BarkBoar", 1.083f}},
      {G::hippo, {"BarkHippo", 1, 1.25f}},
      {G::gorilla, {"BarkGorilla", 0.8333f, 1.0833f}},
      {G::toucan, {"BarkToucan", 1, 0, {{"toucan6", "BarkToucanKazoo"}}}},
      {G::tiger, {"BarkLion", 1, 1.25f, {{"tiger4", "BarkLionXeno"}}}},
      {G::rhino, {"BarkRhino", 1, 1.25f}},
      {G::bear, {"BarkBear", 1, 1.25f}},
      {G::moose, {"BarkMoose", 1, 1.25f}},
      {G::yak, {"BarkYak", 1, 1.25f}},
      {G::sheep, {"BarkSheep", 1.1666f, 1.4166f}},
      {G::kangaroo, {"BarkKangaroo", 1.25f}},
      {G::dropbear, {"BarkDropBear", 1.416f}},
      {G::emu, {"BarkEmu", 1.25f}},
      {G::camel, {"BarkCamel", 1.1666f, 1.4166f}},
      {G::wombat, {"BarkWombat", 1.1666f}},
      {G::flyingfox, {"BarkFlyingFox", 1.0833f}},
      {G::reindeer, {"BarkReindeer", 1.25f}},
      {G::epic,
       {"BarkEmpty",
        1,
        0,
        {{"buffalo6", "BarkBuffalo"},
         {"zebra6", "BarkHorse"},
         {"reviveBird", "FXReviveRooster"},
         {"luckyLamb", "BarkSheep"},
         {"cat", "BarkCat"},
         {"dog", "BarkWolf"}}}},
      {G::rabbit, {"BarkRabbit", 1.25f}},
      {G::owl, {"BarkOwl", 0.75f}},
      {G::fox, {"BarkFox", 1.333f}},
      {G::polarbear, {"BarkPolarBear", 0.666f, 0.916f}},
      {G::parasaurolophus, {"BarkParasaurolophus", 1.25f}},
      {G::raptor, {"BarkRaptor", 1.1f}},
      {G::trex, {"BarkTRex", 1.2f, 0, {{"trex7", "BarkTRexMech"}}}},
      {G::pterodactyl, {"BarkPterodactyl", 1.33f}},
      {G::ankylosaurus, {"BarkAnkylosaurus", 1.2f}},
      {G::deer, {"BarkDeer", 1.3f}},
      {G::turtle, {"BarkTurtle", 0.75f}},
      {G::pillbug, {"BarkPillbug", 1.3f}},
      {G::spider, {"BarkSpider", 0.85f}},
      {G::butterfly, {"BarkButterfly", 0.7f}},
      {G::monkey, {"BarkMonkey", 1.1f}},
      {G::crane, {"BarkCrane", 0.85f}},
      {G::pegasus, {"BarkHorse"}},
      {G::chinesehorse, {"BarkHorse"}},
      {G::chinesedragon, {"BarkDragon"}},
      {G::greekdragon, {"BarkDragonGreek"}},
  };
  // All others sound like the event of their name.
  const std::vector<std::string> events = Sound::EventNames();
  for (const auto& [name, genus] : EntriesOf<GenusName>())
    if (const std::string event = EventOf(name);
        std::find(events.begin(), events.end(), event) != events.end())
      voices.try_emplace(static_cast<GenusName>(genus), Voice{event});
  return voices;
}

const Voice* VoiceOf(GenusName genus) {
  static const std::map<GenusName, Voice> voices = Voices();
  const auto found = voices.find(genus);
  return found == voices.end() ? nullptr : &found->second;
}

[[maybe_unused]] const bool checked = DataCheck::AddCheck("voices of the animals", [] {
  using enum GenusName;
  static const std::set<GenusName> silent{human, nian, vip, none};
  for (const auto& [name, genus] : EntriesOf<GenusName>())
    if (const auto kind = static_cast<GenusName>(genus); !silent.contains(kind) && !VoiceOf(kind))
      Log::Error("sound/events: there is no \"{}\", the voice of the {}", EventOf(name), name);
});

}  // namespace

std::string AudioGlobal::VipAnimalSound(const std::string& animalID) {
  static const std::map<std::string, const char*> sounds{
      {"yakVIP0", "BarkYak"},           {"elephantVIP0", "BarkElephant"},
      {"pangolinVIP0", "BarkPangolin"}, {"boarVIP0", "BarkBoar"},
      {"griffinVIP0", "BarkGriffin"},   {"trexVIP0", "BarkTRex"},
      {"pillbugVIP0", "BarkPillbug"},   {"wombatVIP0", "BarkWombat"},
      {"pandaVIP0", "BarkPanda"},       {"minotaurVIP0", "BarkMinotaur"},
      {"owlVIP0", "BarkOwl"},           {"craneVIP0", "BarkCrane"}};
  const auto found = sounds.find(animalID);
  return found == sounds.end() ? "" : found->second;
}

void AudioGlobal::Bark(SceneObject* go, GenusName genus, const std::string& animalID,
                       float probability, bool isSad, bool isBaby) {
  if (genus == GenusName::human || !go) return;
  if (now.gameIsPaused && GM::Instance()->gameState != GameState::Zoo) return;
  // Equal numbers call too: 30 means 31 in 100.
  if (genus != GenusName::horse && probability < 100 &&
      probability < static_cast<float>(Random::Range(0, 100)))
    return;

  const Voice silent{"BarkEmpty"};
  const Voice* found = VoiceOf(genus);
  const Voice& voice = found ? *found : silent;
  std::string event = voice.event;
  if (genus == GenusName::vip)
    event = VipAnimalSound(animalID);
  else if (const auto own = voice.variants.find(animalID); own != voice.variants.end())
    event = own->second;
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
