#pragma once
#include <array>
#include <deque>
#include <optional>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "engine/app/Screen.h"
#include "engine/core/Clock.h"
#include "engine/draw/Camera.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/airships/ZooAirshipSectionGroup.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/economy/EnergyManager.h"
#include "game/missions/MissionControllerBase.h"
#include "game/progression/BoostedRunManager.h"
#include "game/progression/npsUIAreaSelection.h"
#include "game/run/WorldMeta.h"
#include "game/screens/UIController.h"
#include "game/zoo/ZooEnclosureSection.h"
#include "tests/robot/Finger.h"
#include "tests/robot/Goals.h"

// What a player does in the zoo between the runs: opens it, gives homes to animals and makes them
// better, builds parks, buys the next stop of the map or the next node, flies to space and back,
// and once a visit looks at the missions, the trader, the decorations, the week's tasks and the
// badge shop, and tries on another hat.
class Keeper {
 public:
  explicit Keeper(Finger& finger) : finger_(&finger) {}
  // For money, and before all else.
  void Buy(unsigned choice) { purchase_ = choice; }

  // One touch. False when there is nothing to do but to ride on, or something lies over the zoo.
  bool Act() {
    if (purchase_) PlanPurchase(*std::exchange(purchase_, std::nullopt));
    if (finger_->Press({"Options/Equip", "openZoo/Open", "Ticket/Go"})) return true;
    if (IsMapOpen()) return UseMap();
    if (game::UIController::Instance()->NpsUIProgressionInstance())
      return finger_->Press({goals::IsShipReady(true) ? "Buttons/Build" : "Bottom/Back"});
    if (engine::World::FindFirst<game::npsUIAreaSelection>()) return ChooseArea();
    auto* airship = game::ZooAirshipManager::Instance()->GetAirship();
    const auto* selected = airship->selectedEnclosure.get();
    const bool inSpace = airship->airshipType == game::ZooAirshipType::SPACE;
    if (const auto* home = inSpace && !goals::Nodes() ? nullptr : Wish(*airship)) {
      if (selected == home && finger_->Press({"Unbuilt/Build", "Body/Upgrade", "Built/Upgrade"}))
        return true;
      if (!selected) return Reach(*home);
    }
    if (selected) return Run(finery_) || finger_->Press({"info/Close"});
    // While visitors come aboard the map is closed.
    if ((!inSpace || goals::Nodes()) && goals::IsShipReady(true))
      return finger_->Press({"bar_bot/Map"}) || IsInSight(kFree);
    if (Run(errands_)) return true;
    if (goals::Nodes()) {
      const double now = engine::Clock::unscaledTime();
      if (now < swappedAt_ + 60 || !goals::IsAnyOnOtherShip()) return false;
      swappedAt_ = now;
      return finger_->Press({"Panel/swapZoo"});
    }
    if (!inSpace && goals::WorldToRide() != goals::ChosenWorld() && finger_->Press({"bar_bot/Map"}))
      return true;
    // A short ride is no use: it waits until there is energy for a long one. A visit that begins on
    // the ship in space goes back at once: in short visits the energy would never end.
    constexpr int kEnough = 60, kLeast = 5;
    if (!cameToSpace_) cameToSpace_ = inSpace;
    const int energy = game::EnergyManager::Instance()->Energy().Value();
    if (!game::ZooAirshipManager::Instance()->IsAirshipUnlocked(game::ZooAirshipType::SPACE))
      return false;
    return (inSpace ? *cameToSpace_ || energy < kLeast : !*cameToSpace_ && energy >= kEnough) &&
           finger_->Press({"Panel/swapZoo"});
  }
  static bool IsMapOpen() { return game::ZooAirshipUpgradeManager::Instance()->ActiveUpgradeMap(); }

 private:
  // Only a running game knows its edition. The Chinese ones ask how one wants to pay.
  void PlanPurchase(unsigned choice) {
    constexpr std::pair<const char*, const char*> kGoods[] = {
        {"CoinsTab", "Small/Price"},  {"AnimalsTab", "CashCow/Price"},
        {"CoinsTab", "Large/Price"},  {"MapTab", "jurassic/Price"},
        {"CoinsTab", "Medium/Price"}, {"AnimalsTab", "MissionMule/Price"},
        {"MapTab", "olympus/Price"},  {"AnimalsTab", "LuckyLamb/Price"}};
    constexpr std::array kPages{"CoinsTab", "AnimalsTab",      "EnergyTab",
                                "MapTab",   "StoreTab(Clone)", "OffersTab"};
    const std::string way = choice / kPages.size() % 2 == 0 ? "Quick" : "Sms";
    const auto& [page, price] = kGoods[choice % std::size(kGoods)];
    std::vector<std::string> taps{"bar_bot/Shop", std::string("Tabs/") + page, price};
    if (game::KaltoLocalization::IsChinaChannel())
      taps = {"bar_bot/Shop",  std::string("Tabs/") + kPages[choice % kPages.size()],
              "Pay/" + way,    "Price/" + way,
              "Tabs/CoinsTab", "Small/Price"};
    errands_.insert(errands_.begin(), taps.begin(), taps.end());
  }

  static constexpr engine::Vec2 kFree{400, 700};  // where nothing but a window lies over the zoo

  // Buys the next stop, or rides where there is something to do.
  bool UseMap() {
    if (goals::IsShipReady(true)) return finger_->Press({"Buttons/Upgrade"});
    const game::Area wanted = goals::WorldToRide();
    if (wanted == goals::ChosenWorld() ||
        game::ZooAirshipManager::Instance()->lastAirshipLoaded == game::ZooAirshipType::SPACE)
      return finger_->Press({"Frame/Back"});
    // A notice may lie over the map.
    const std::string play = "Play" + engine::ToString(wanted);
    if (finger_->Press({play.c_str(), "Buttons/Back"})) return true;
    const float way = finger_->LiesHigher(play) ? -300 : 300;
    finger_->Slide({560, 700 - way / 2}, {560, 700 + way / 2});
    return true;
  }

  static const game::ZooEnclosureSection* Wish(const game::ZooAirshipBase& airship) {
    if (const game::AnimalMeta* kind = goals::Wish())
      return game::ZooManager::Instance()->GetEnclosureOfGenus(kind->genusName);
    const game::Area park = goals::IsShipReady(false) ? game::Area::None : goals::Park();
    if (park != game::Area::None)
      for (const auto& group : airship.sectionGroups)
        for (const auto& home : group->enclosures)
          if (home->IsPark() && home->areaNameEnum == park) return home.get();
    return nullptr;
  }

  // With nodes the player chooses before each run: where there is a mission, and boosted if it can.
  bool ChooseArea() {
    if (goals::IsShipReady(true) && finger_->Press({"Frame/Back"})) return true;
    const auto boosts = game::BoostedRunManager::Instance();
    if (boosts->CanEnableBoost() && !boosts->IsBoostActive() && finger_->Press({"Boost/Switch"}))
      return true;
    const auto* chosen = game::WorldManager::Instance()->GetSelectedWorld();
    const auto& missions =
        game::MissionManager::Instance()->GetActiveMissionController()->trackedMissions;
    const bool isWanted = std::any_of(missions.begin(), missions.end(), [&](const auto& progress) {
      return chosen && !progress->IsBossMission() &&  // it has a run of its own
             progress->missionInstance->areaReq == chosen->area;
    });
    // Now and then to the next mission's world: else one may wait there for weeks.
    constexpr double kMinutes = 5;
    const double now = engine::Clock::unscaledTime();
    if ((!isWanted || now > movedAt_ + 60 * kMinutes) && finger_->Press({"Go"})) {
      movedAt_ = now;
      return true;
    }
    return finger_->Press({"Frame/PlayBoosted"}) || finger_->Press({"Frame/Play"});
  }

  // Once a visit, button by button. What isn't there yet is left out.
  bool Run(std::deque<std::string>& errands) {
    while (!errands.empty()) {
      const std::string next = errands.front();
      errands.pop_front();
      if (next == "another hat") {
        const engine::Vec2 from(450, 250);
        const auto* front = engine::UiEvents::ElementAt(from * Finger::Pixels());
        // Not over an offer that has come meanwhile: a slide along its price would buy it.
        if (!front || front->Path().find("/HatRoot") == std::string::npos) continue;
        finger_->Slide(from, {270, 250});
        return true;
      }
      if (next == "another look") {  // the usual one comes first
        auto looks = engine::World::FindAll<engine::Button>();
        std::erase_if(looks,
                      [](auto* b) { return b->object()->name() != "DecorationItem(Clone)"; });
        std::reverse(looks.begin(), looks.end());
        for (const engine::Button* look : looks)
          if (finger_->Press(look)) return true;
        continue;
      }
      if (finger_->Press({next.c_str()})) return true;
    }
    return false;
  }

  // Taps it where no button lies over it, or moves the ship until it is in sight.
  bool Reach(const game::ZooEnclosureSection& home) {
    if (!IsInSight(kFree)) return false;
    const auto* view = engine::Camera::Main();
    for (const float aside : {0.0f, -5.0f, 5.0f})
      for (const float ahead : {0.0f, -4.0f, 4.0f}) {
        const engine::Vec3 seen =
            view->WorldToScreen(home.centerPosition() + engine::Vec3(aside, 0, ahead));
        const engine::Vec2 at = engine::Vec2(seen.x, seen.y) / Finger::Pixels();
        const float right = engine::Screen::width() / Finger::Pixels();
        if (seen.z < 0 || at.x < 20 || at.x > right - 20 || at.y < 300 || !IsInSight(at)) continue;
        if (!taps_.insert({&home, static_cast<int>(aside * 10 + ahead)}).second) continue;
        finger_->Touch(engine::TouchPhase::Began, at);
        return true;
      }
    taps_.clear();
    const engine::Vec3 seen = view->WorldToScreen(home.centerPosition());
    const engine::Vec2 way(0, seen.z > 0 && seen.y / Finger::Pixels() > kFree.y ? -250 : 250);
    finger_->Slide(kFree - way / 2.0f, kFree + way / 2.0f);
    return true;
  }
  // No button, and no window, lies over the zoo there.
  static bool IsInSight(engine::Vec2 at) {
    const engine::SceneObject* front = engine::UiEvents::ElementAt(at * Finger::Pixels());
    return front && front->name() == "World";
  }

  Finger* finger_;
  double swappedAt_ = 0, movedAt_ = 0;
  std::optional<bool> cameToSpace_;
  std::set<std::pair<const game::ZooEnclosureSection*, int>> taps_;  // places tried
  std::optional<unsigned> purchase_;
  std::deque<std::string> errands_{
      "Panel/missions", "SettingsView/Back", "Panel/hats", "SelectPanel(Clone)/Right",
      "another hat", "HatButtonPanel/Equip", "HatButtonPanel/Back", "Panel/trader",
      "activeRoot/Back",
      // What the season's missions have brought, and its own ride
      "EventButton(Clone)", "Get", "Get", "Get", "Get", "Get", "Run", "Cross",
      // The week's tasks, and what badges buy
      "VerticalLayoutGroup/Button(Clone)", "Reward", "Cross", "bar_bot/Shop", "Tabs/BadgeTab",
      "Price/Pay", "Tab/HatBtn", "Price/Pay", "Back",
      // A boss of the challenge
      "VerticalLayoutGroup/specialBoss", "Buttons/Catch",
      // There may be a free turn, or a gift for many of them.
      "luckDraw/Button"};
  std::deque<std::string> finery_{"Tabs/Decorations", "another look", "Actions/Exchange",
                                  "Actions/Replace"};
};
