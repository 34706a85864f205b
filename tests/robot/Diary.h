#pragma once
#include <cstdio>
#include <fstream>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <sstream>
#include <string>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/scene/World.h"
#include "game/airships/DecorationData.h"
#include "game/airships/DecorationManager.h"
#include "game/course/LevelSpawner.h"
#include "game/customisation/HatDef.h"
#include "game/customisation/HatManager.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/missions/MissionManager.h"
#include "game/run/GM.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/zoo/BreedingManager.h"
#include "tests/robot/Goals.h"

// What has come of a player's days. It lies in a file of its own from one visit to the next; so it
// also knows whether the game has lost something in between.
class Diary {
 public:
  explicit Diary(std::string file) : file_(std::move(file)) {
    std::ifstream in(file_);
    if (in) all_ = nlohmann::json::parse(in, nullptr, false);
    if (!all_.is_object())
      all_ = {{"played", 0.0}, {"goal", 0.0}, {"noGoal", 0.0}, {"runs", 0}, {"days", 0}};
    for (const char* table : {"earned", "spent", "new", "still", "tried"})
      if (!all_.contains(table)) all_[table] = nlohmann::json::object();
    before_ = all_["played"];
  }
  void Write() {
    all_["played"] = Minutes();
    std::ofstream(file_) << all_.dump(1);
  }
  double Minutes() const { return before_ + engine::Clock::unscaledTime() / 60; }
  void CountRun() {
    all_["runs"] = all_["runs"].get<int>() + 1;
    nlohmann::json& tried = all_["tried"];  // runs in the world of each mission until it was done
    for (const auto& mission : OpenMissions())
      if (const std::string name = mission->localizedDesc();
          mission->status == game::MissionStatus::complete)
        tried.erase(name);
      else if (mission->areaReq == game::LevelSpawner::Instance()->LoadedArea())
        tried[name] = tried.value(name, 0) + 1;
  }

  // With each frame.
  void Look() {
    if (++frames_ < 10) return;  // all have started
    const auto coins = game::EconomyManager::Instance()->CurrentMoney();
    if (frames_ == 10) {
      coins_ = all_.value("coins", int64_t{0});
      if (coins < coins_) Lost("coins", std::to_string(coins_ - coins));
      visits_ = Visits();
      missions_ = Missions();
    }
    if (coins > coins_) Add("earned", Source(), coins - coins_);
    const bool paid = coins < coins_;
    if ((frames_ % 60 == 10 || paid) && Controller()) {  // a login loads the scene anew
      const size_t known = Known();
      LookForNews();
      if (paid) Add("spent", Known() > known ? last_ : "other", coins_ - coins);
      if (goals::IsAnyInReach()) {
        all_["noGoal"] =
            std::max(all_["noGoal"].get<double>(), Minutes() - all_["goal"].get<double>());
        all_["goal"] = Minutes();
      }
    }
    coins_ = coins;
    all_["coins"] = coins;
    if (const auto event = game::SpecialEventManager::Instance()->activeEvent) {
      const int tokens = event->TokenCount();
      if (tokens > tokens_ && tokens_ >= 0)
        all_["tokens"] = all_.value("tokens", 0) + tokens - tokens_;
      tokens_ = tokens;
    }
  }
  int days() const { return all_["days"]; }  // before this one
  void EndDay() { all_["days"] = days() + 1; }
  // How many things it has seen.
  size_t Known() const {
    size_t count = 0;
    if (all_.contains("new"))
      for (const auto& list : all_["new"]) count += list.size();
    return count;
  }
  bool hasLost() const { return lost_; }

  // What has not grown for ten hours of play and isn't full, and missions that so many rides have
  // not done.
  void FindStandstill() {
    constexpr double kPatience = 600;
    constexpr int kRides = 60;
    for (const auto& [what, most] : Most()) {
      if (!all_["new"].contains(what)) continue;
      const auto& list = all_["new"][what];
      double last = 0;
      for (const auto& [name, minute] : list.items()) last = std::max(last, minute.get<double>());
      if (last > 0 && list.size() < most && Minutes() > last + kPatience)
        all_["still"][what + " " + std::to_string(list.size()) + " of " + std::to_string(most)] =
            last;
    }
    for (const auto& mission : OpenMissions())
      if (all_["tried"].value(mission->localizedDesc(), 0) > kRides)
        all_["still"][mission->localizedDescToGo()] = Minutes();
  }
  bool hasStoodStill() const { return !all_["still"].empty(); }

  // One line a visit.
  void TellVisit(const char* when) {
    std::printf("day %d, %s: %5.1f min, %d runs", days() + 1, when, Minutes(),
                all_["runs"].get<int>());
    constexpr std::pair<const char*, const char*> kWords[] = {
        {"world", "worlds"}, {"ship", "more stops"},  {"animal", "animals"},
        {"home", "homes"},   {"upgrade", "upgrades"}, {"hat", "hats"},
        {"baby", "babies"},  {"mission", "missions"}, {"node", "nodes"},
        {"park", "parks"},   {"look", "decorations"}};
    for (const auto& [what, words] : kWords)
      if (const size_t count = all_["new"][what].size()) std::printf(", %zu %s", count, words);
    if (all_.contains("tokens")) std::printf(", %d tokens", all_["tokens"].get<int>());
    if (tokens_ >= 0) std::printf(", %d of them left", tokens_);
    std::printf("; %d coins%s\n", static_cast<int>(coins_), goals::NextStop().c_str());
  }
  void Report(bool each) const {
    const auto sum = [&](const char* which) {
      double total = 0;
      for (const auto& [what, coins] : all_[which].items()) total += coins.get<double>();
      std::printf("%s %.0f coins:", which, total);
      for (const auto& [what, coins] : all_[which].items())
        std::printf(" %s %.0f %%", what.c_str(), 100 * coins.get<double>() / total);
      std::printf("\n");
    };
    sum("earned");
    sum("spent");
    std::vector<std::pair<double, std::string>> news;
    for (const auto& [what, list] : all_["new"].items())
      for (const auto& [name, minute] : list.items())
        if (what != "mission") news.emplace_back(minute.get<double>(), what + " " + name);
    std::sort(news.begin(), news.end());
    if (each)
      for (const auto& [minute, name] : news) std::printf("%7.1f min  %s\n", minute, name.c_str());
    const auto tellWait = [&](const char* whatFor, double until,
                              bool (*counts)(const std::string&)) {
      double last = 0, longest = 0, at = 0;
      const double end = std::min(until, before_);
      for (const auto& [minute, name] : news) {
        if (minute > end) break;
        if (!counts(name)) continue;
        if (minute - last > longest) longest = minute - last, at = last;
        last = minute;
      }
      if (end - last > longest) longest = end - last, at = last;
      std::printf("%s for %.1f min at most in the first %.0f, from %.0f on\n", whatFor, longest,
                  end, at);
    };
    for (const double until : {60.0, 600.0})
      tellWait("nothing new", until, [](const std::string&) { return true; });
    if (!goals::Nodes()) tellWait("no new stop of the first airship", before_, IsStop);
    for (const auto& [minute, name] : news)
      if (name.starts_with("world")) std::printf("%s after %.0f min\n", name.c_str(), minute);
    std::printf("no goal in reach for %.1f min at most\n", all_["noGoal"].get<double>());
    for (const auto& [what, minute] : all_["still"].items())
      std::printf("stood still from %.0f min on: %s\n", minute.get<double>(), what.c_str());
  }

 private:
  void Lost(const std::string& what, const std::string& which) {
    std::printf("lost since the last visit: %s %s\n", what.c_str(), which.c_str());
    lost_ = true;
  }
  void Add(const char* table, const std::string& what, int64_t coins) {
    all_[table][what] = all_[table].value(what, int64_t{0}) + coins;
  }
  static int Visits() { return game::ZooManager::Instance()->cruiseCount.Value(); }
  // Those that pay coins.
  static int Missions() { return Controller() ? Controller()->missionCount().Value() : 0; }
  static game::MissionControllerBase* Controller() {
    return game::MissionManager::Instance()->GetMissionController(game::ZooAirshipType::REGULAR);
  }
  std::string Source() {
    const bool mission = std::exchange(missions_, Missions()) != missions_;
    const bool cruise = std::exchange(visits_, Visits()) != visits_;
    return mission                                                   ? "missions"
           : cruise                                                  ? "cruises"
           : game::GM::Instance()->gameState == game::GameState::Zoo ? "zoo"
                                                                     : "runs";
  }

  // "ship alpine 2" or "world alpine"; those in space come without coins.
  static bool IsStop(const std::string& news) {
    std::istringstream words(news);
    std::string what, area;
    words >> what >> area;
    return (what == "ship" || what == "world") &&
           !game::IsSpaceArea(engine::Parse<game::Area>(area).value_or(game::Area::None));
  }

  static std::vector<std::shared_ptr<game::Mission>> OpenMissions() {
    std::vector<std::shared_ptr<game::Mission>> open;
    for (const game::MissionControllerBase* ship :
         game::MissionManager::Instance()->GetMissionControllers())
      for (const auto& progress : ship->trackedMissions)
        if (!progress->IsComplete() && !progress->IsBossMission())
          open.push_back(progress->missionInstance);
    return open;
  }

  // How much there is to collect without paying.
  static std::map<std::string, size_t> Most() {
    std::map<std::string, size_t> most;
    for (const game::AnimalMeta* kind : game::AnimalManager::Instance()->GetAnimalsMeta())
      if (kind && kind->isRegularAnimal()) {
        ++most["home"];
        most["upgrade"] += kind->upgradeModifiers.size();
        most["animal"] +=
            static_cast<size_t>(kind->GetVariantCountWithoutDoNotCountUnlessCapturedAnimal(false));
      }
    most["baby"] =
        static_cast<size_t>(game::BreedingManager::Instance()->GetTotalPossibleBabyCount());
    for (const auto& hat : game::HatManager::Instance()->hatList)
      most["hat"] += hat->category == game::HatCategory::standard;
    if (const auto* nodes = goals::Nodes())
      most["node"] = nodes->nodes.size();
    else
      for (const auto type : {game::ZooAirshipType::REGULAR, game::ZooAirshipType::SPACE})
        for (const game::Area area : goals::Ship(type)->areaUnlockOrder)
          if (area >= game::Area::Savannah)
            most["ship"] += static_cast<size_t>(goals::Ship(type)->GetAreaMaxUpgradeLevel(area));
    return most;
  }

  // What there is, by sort and name. What is in the diary already must still be there.
  void LookForNews() {
    std::map<std::string, std::set<std::string>> now;
    const auto number = [&](const char* what, int count) {
      for (int i = 1; i <= count; ++i) now[what].insert(std::to_string(i));
    };
    const auto zoo = game::ZooManager::Instance();
    if (const auto* nodes = goals::Nodes())
      for (const game::Area area : nodes->unlockedAreas)
        now["world"].insert(engine::ToString(area));
    for (const auto type : {game::ZooAirshipType::REGULAR, game::ZooAirshipType::SPACE})
      if (auto* ship = goals::Nodes() ? nullptr : goals::Ship(type))
        for (const game::Area area : ship->areaUnlockOrder) {
          if (area < game::Area::Savannah || !ship->IsAreaUnlocked(area)) continue;
          now["world"].insert(engine::ToString(area));
          for (int i = 1; i <= ship->GetAreaUpgradeLevel(area); ++i)
            now["ship"].insert(engine::ToString(area) + " " + std::to_string(i));
        }
    for (game::AnimalMeta* kind : game::AnimalManager::Instance()->GetAnimalsMeta()) {
      if (!kind || kind->genusName == game::GenusName::epic) continue;
      for (const auto* variant : kind->GetVariants())
        if (variant && zoo->IsAnimalTamed(variant)) now["animal"].insert(variant->id);
      if (!kind->enclosureBuilt().Value()) continue;
      now["home"].insert(engine::ToString(kind->genusName));
      for (int i = zoo->GetGenusUpgradeLevel(kind->genusName); i > 0; --i)
        now["upgrade"].insert(engine::ToString(kind->genusName) + " " + std::to_string(i));
    }
    number("hat", game::HatManager::Instance()->numberOfUnlockedHats());
    number("baby", game::BreedingManager::Instance()->GetBabyCollectionCount());
    int missions = 0;
    for (game::MissionControllerBase* ship :
         game::MissionManager::Instance()->GetMissionControllers())
      missions += ship->TotalMissionCount();
    number("mission", missions);
    if (const auto* nodes = goals::Nodes()) number("node", nodes->UnlockLevel());
    for (const auto& [area, value] : engine::EntriesOf<game::Area>())
      for (int i = game::ParkManager::Instance()->GetParkLevel(static_cast<game::Area>(value));
           i >= 0; --i)
        now["park"].insert(area + " " + std::to_string(i + 1));
    for (const auto* look : game::DecorationManager::Instance()->GetExchangeDecorations())
      if (look->IsUnlock()) now["look"].insert(look->Ids());
    for (const auto& [what, names] : now)
      for (const std::string& name : names)
        if (!all_["new"][what].contains(name)) {
          all_["new"][what][name] = Minutes();
          last_ = what;
        }
    for (const auto& [what, list] : all_["new"].items())
      for (const auto& [name, minute] : list.items())
        if (!lost_ && !now[what].contains(name)) Lost(what, name);
  }

  std::string file_, last_;
  nlohmann::json all_;
  double before_ = 0;  // minutes of earlier visits
  int64_t coins_ = 0;
  int tokens_ = -1;  // of the season; below 0: not seen yet
  int frames_ = 0, visits_ = 0, missions_ = 0;
  bool lost_ = false;
};
