// Hunts for what spoils a ride: the robot rides, and RideRules looks after every frame at all that
// must always hold.
#include <algorithm>
#include <array>
#include <cstdio>
#include <cstdlib>
#include <random>
#include <string>
#include <utility>
#include <vector>

// Runs the robot's whole program with two steps added to each frame: Prepare sets the ride up as
// the options want before the robot takes its turn, and Look shows the result to RideRules before
// drawing. Both steps share the flag begun_, which Prepare sets on the first riding frame of a run
// and clears while the player waits for the start. main takes the hunt's own options out of the
// command line, adds the two steps and hands the rest to PlayRobot. The #undef has to stand before
// this program's own main, or that would be renamed as well. A broken rule turns the exit status
// into 1.
#define main PlayRobot  // its whole program is a part of this one
#include "tests/robot/robot.cpp"
#undef main

#include "engine/core/Layers.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/ads_analytics/AdManager.h"
#include "game/animals/Animal.h"
#include "game/course/AnimalSpawner.h"
#include "game/course/Obstacle.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_Winter.h"
#include "game/live_events/SpecialBossData.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/missions/BossMission.h"
#include "game/missions/BossMissionManager.h"
#include "game/progression/BoostedRunManager.h"
#include "game/progression/npsManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/run/kinds/BossAnimalVariantMeta.h"
#include "game/run/kinds/WorldAnimalMeta.h"
#include "game/screens/TutorialController.h"
#include "game/zoo/ZooManager.h"
#include "tests/robot/RideRules.h"

namespace {

constexpr char kHuntHelp[] = R"(hunt lets the robot ride, and tells what spoils its rides.
  hunt --data DIR --grown --skill good --runs 150 --world jungle

  --mounts            begins each run on another of the world's animals, rare skins included
  --on-boss           the same with the world's bosses
  --guests            the same with those that belong to no world: bought, or there for a festival
  --steed ID          begins on that animal
  --boss N            rides to a boss of the missions
  --challenge N       rides to a boss of the challenge
  --fast              at the speed of a long run
  --wild              turns hard to one side and jumps off there, as who learns to ride, also
                      with a flick to that side, and over the edge wherever there is one
  --pranks            pauses, and crashes in the moment of a capture
  --endless --pays    rides on after each crash beyond 500 m
  --homing            goes home after each run
  --onward            goes straight on to the next run, as the missions' buttons do
  --boost             boosted runs
  --winter            the event's own course, with --profile Christmas2020 and the like
  --open-nodes N      with --profile globalNodes: after so many nodes
  --traces            compares what is switched on in each run with the first one

A line that begins with "!" tells what broke a rule, where and when: the same options with
--shot SECONDS:FILE.png show it. A line with "-" tells how a ride ended.

It takes the robot's options too:
)";

// Sets each ride up as the options want it.
class Hunt {
 public:
  // TakeOwnOptions gets pointers to these fields and writes the command line into them, which is
  // why they are public.
  bool mounts = false, onBoss = false, guests = false, fast = false, wild = false, pranks = false,
       endless = false, homing = false, onward = false, boost = false, winter = false;
  std::string steedId;
  // -1 means not asked for, since 0 is a valid number of a boss; nodes uses 0 for that and is set
  // back to 0 once spent.
  int boss = -1, challenge = -1, nodes = 0;
  // Without --seed it starts from the fixed state that the standard gives a new mt19937, so the
  // same sequence of numbers comes each time.
  std::mt19937 dice;
  RideRules rules;

  // Before the robot's turn.
  void Prepare() {
    // The steps run in other scenes too, where the game's objects may not be there yet.
    if (!IsInGame()) return;
    const auto gm = GM::Instance();
    const auto player = Player::Instance();
    if (gm->gameState == GameState::Zoo) return PrepareInZoo();
    if (gm->gameState != GameState::Game) return;
    // Clearing the flag here lets Begin run once for the next run, and keeps it from running again
    // when the player merely returns to riding.
    if (player->state == PlayerState::waitingForStart) begun_ = false;
    // During the lesson in which an animal is chosen the player may already count as riding, but
    // the run is not set up until that is over.
    const bool rides =
        player->state == PlayerState::riding &&
        TutorialController::Instance()->activeState != eTutorialState::CharacterSelect;
    // Begin comes before the pranks and wild turns, so that these already act on the animal it
    // mounts.
    if (rides && !begun_) Begin();
    if (pranks && begun_) Prank();
    if (wild && rides) GoWild();
    if (endless) KeepGoing();
    if (homing || onward) Leave();
  }

  // When all have moved.
  void Look() {
    if (!IsInGame()) return;
    const GameState state = GM::Instance()->gameState;
    // A paused run still counts as a run, so the rules go on watching it; before Begin they are
    // told that none is on.
    if (state == GameState::Zoo)
      rules.LookAtHome();
    else
      rules.Look(begun_ && (state == GameState::Game || state == GameState::Paused));
  }

  void Report() const {
    rules.Report();
    // Only Mount fills this map, so without --mounts, --on-boss or --guests nothing is listed.
    for (const auto& [kind, count] : ridden_)
      std::printf("= %6d began on %s\n", count, ToString(kind).c_str());
  }

 private:
  static bool IsInGame() {
    return World::activeScene() == "GameScene" && GM::Instance() && Player::Instance();
  }

  // ---- in the zoo

  void PrepareInZoo() {
    const ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
    // Set-up is tried at most once a second, and on unscaled time, so that a changed speed of the
    // game does not alter the wait.
    if (Clock::unscaledTime() < nextStart_ || !airship ||
        airship->currentState != ZooAirshipState::INTERACTABLE ||
        AnimalCaptureController::Instance()->HasRecentlyCapturedAnimals())  // they are shown first
      return;
    nextStart_ = Clock::unscaledTime() + 1;
    // The exchange leaves 0 behind, so the nodes are unlocked on the first visit to the zoo and
    // not again after later runs.
    if (nodes > 0) npsManager::Instance()->DebugUnlockActiveNode(std::exchange(nodes, 0));
    if (!steedId.empty()) {
      AnimalVariantMeta* steed = AnimalManager::Instance()->GetAnimalVariant(steedId);
      if (!steed) {
        std::printf("there is no %s\n", steedId.c_str());
        return World::Quit();
      }
      ZooManager::Instance()->AddMissingAnimal(steed);
      ZooManager::Instance()->SetStartingAnimal(steed, false);
    }
    if (boost) {
      const auto boosts = BoostedRunManager::Instance();
      boosts->Initialise();
      // The tickets are filled up again on each pass, so a long hunt does not run out of them.
      boosts->CloudTicketCount() = 1000;
      boosts->SetBoostState(true);
    }
    // Once a boss mission is activated it is left alone; otherwise the next pass, a second later,
    // would abandon it and begin anew.
    if (boss >= 0 && !BossMissionManager::Instance()->bossMissionActivated()) MeetBoss();
    if (challenge >= 0) Challenge();
    if (!winter) return;
    if (auto* event = SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEvent_Winter>())
      event->Activate();
  }
  void MeetBoss() const {
    constexpr int kFirst = 10000;  // their missions' ids
    auto& missions = *MissionManager::Instance()->GetActiveMissionController();
    // Walks a copy of the list, so the loop stays valid even if OnAbandon takes missions out of
    // the original.
    for (const auto& progress : std::vector(missions.trackedMissions)) progress->OnAbandon();
    // --boss 3 asks for mission 10003. If it cannot be tracked no ride starts here, and a later
    // pass tries again.
    if (!missions.TrackMission(kFirst + boss, false)) return;
    BossMissionManager::Instance()->ActivateBossMission();
    GM::Instance()->TransitionZooToGame();
  }
  void Challenge() {
    const auto& all = SpecialBossManager::Instance()->specialBossDatas();
    // The caller has ruled out negative numbers, so the cast is sound; a number beyond the list
    // does nothing.
    if (static_cast<size_t>(challenge) >= all.size()) return;
    const auto& one = all[static_cast<size_t>(challenge)];
    Robot::GrowWorlds();  // he is offered only where his kind lives
    one->ResetLocalData();
    const auto zoo = ZooManager::Instance();
    const std::string& id = one->specialMission()->startingAnimalId;
    if (auto* steed = AnimalManager::Instance()->GetAnimalVariant(id)) zoo->AddMissingAnimal(steed);
    // In about half of the passes the player already owns the boss's animal, so both cases get
    // ridden.
    if (dice() % 2) zoo->AddMissingAnimal(one->animalVariant());  // tamed before
    SpecialBossManager::Instance()->Challenge(one);
  }

  // ---- on the course

  void Begin() {
    // Runs on the first riding frame, when the player has a steed that Mount can replace.
    begun_ = true;
    rules.RunBegins();
    if (fast) Player::Instance()->_speedScale = 2.2f;
    if (mounts || onBoss || guests) Mount();
    const auto& bosses = SpecialBossManager::Instance()->specialBossDatas();
    if (challenge >= 0 && static_cast<size_t>(challenge) < bosses.size())
      bosses[static_cast<size_t>(challenge)]->ResetLocalData();  // plays again without waiting
  }
  // Each kind in its turn, so that none is left out.
  void Mount() {
    const auto animals = AnimalManager::Instance();
    const WorldAnimalMeta* world =
        animals->GetWorldAnimalMeta(LevelSpawner::Instance()->LoadedArea());
    std::vector<AnimalVariantMetaBase*> all;
    for (const AnimalMeta* kind : animals->GetAnimalsMeta()) {
      // With --guests the kinds that belong to no world are kept, otherwise those of the loaded
      // world; if no world is found, none. --on-boss then chooses between the bosses and the
      // ordinary variants of these kinds, so it can be joined with --guests.
      if (guests ? !animals->IsStandaloneAnimal(kind) : !world || !world->ContainsAnimal(kind))
        continue;
      if (onBoss)
        for (const auto& one : kind->bossVariantMeta) {
          if (!one->specialBoss) all.push_back(one.get());  // see --challenge
        }
      else
        for (AnimalVariantMeta* one : kind->GetVariants()) all.push_back(one);
    }
    // Null entries go first, since IsAtHand needs an animal to look at.
    std::erase_if(all, [](auto* one) { return !one || !AnimalSpawner::IsAtHand(*one); });
    if (all.empty()) return;
    // min_element returns the first of several equal ones, so the shuffle decides between them.
    // With cow 2, zebra 1 and giraffe 1, whichever zebra or giraffe variant comes first is taken.
    std::ranges::shuffle(all, dice);
    AnimalVariantMetaBase* next =
        *std::ranges::min_element(all, {}, [&](auto* one) { return ridden_[one->genusName()]; });
    // Counted before the animal exists, so a kind that cannot be made does not stay the least
    // ridden and block the others.
    ++ridden_[next->genusName()];
    Animal* fresh =
        AnimalSpawner::Instance()->InstantiateAnimal(next, true, AnimalAnimationType::game);
    // The old steed has not been touched yet, so the run goes on with it.
    if (!fresh) return;
    const auto player = Player::Instance();
    const Vec3 at = player->steed->transform()->position();
    // The position was read before, as the old steed must not be used after this. The player's
    // pointer is emptied first, so nothing reaches the old animal through it during recycling.
    std::exchange(player->steed, nullptr)->RecycleAnimal();
    fresh->isSpawningAndRidden = true;
    fresh->Init({at.x, 0, at.z}, 0);
    player->Ride(fresh, false);
  }

  // The side on which one can fall off the course there; 0 where nobody can.
  static float Edge(Vec3 at) {
    // Casts a ray 0.3 above the given point to each side, -1 first, so with edges on both sides -1
    // is returned. A hit counts only if it belongs to an Obstacle marked as a fall edge.
    constexpr float kNear = 10;  // metres
    RaycastHit hit;
    for (const float side : {-1.0f, 1.0f})
      if (Physics::Raycast(at + Vec3(0, 0.3f, 0), {side, 0, 0}, kNear,
                           Layers::Mask({"SideObstacle"}), hit))
        if (const auto bank = hit.collider->GetInParents<Obstacle>(); bank && bank->isFallEdge)
          return side;
    return 0;
  }

  // Goes round in a cycle of waiting, turning hard, jumping and resting, broken now and then by a
  // leap over an edge.
  void GoWild() {
    const auto player = Player::Instance();
    const double now = Clock::time();
    // Touches do nothing either once the lessons' last animal is tamed.
    if (AnimalCaptureController::Instance()->currentState > CaptureState::capturing ||
        TutorialController::Instance()->stopAnimal())
      return;
    if (GM::Instance()->finalRunDist < 1) return;  // no finger is down yet
    constexpr float kFlick = 45;                   // degrees: the farthest that one can flick
    // The dice are thrown before the rays are cast, so the search for an edge happens in about one
    // frame of 40 in which a jump is allowed.
    const float edge = player->canJumpTimer <= 0 && dice() % 40 == 0
                           ? Edge(player->steed->transform()->position())
                           : 0;
    if (edge != 0) {
      player->StartRoutine(player->Jump(edge * kFlick, false, false, dice() % 2 == 0));
      return;
    }
    // Plans the next turn 4 s after the last one ended. At 100 s, with 7 and 10 thrown, it turns
    // from 101.0 to 101.7, may jump until 101.8, and plans again after 105.7.
    if (now > wildUntil_ + 4) {
      wildFrom_ = now + 0.3 + 0.1 * (dice() % 20);
      wildUntil_ = wildFrom_ + 0.2 + 0.05 * (dice() % 16);
      side_ = dice() % 2 ? 1.0f : -1.0f;
    }
    if (now < wildFrom_) return;
    if (now < wildUntil_) return player->steed->Turn(side_ * 4);
    // A jump has to begin within 0.1 s after the turn; if the timer still forbids it by then, this
    // cycle goes by without one.
    if (player->canJumpTimer > 0 || now >= wildUntil_ + 0.1) return;
    // Two times in three the jump goes where the player faces, otherwise 45 degrees to the side of
    // the turn; GetAutoAimDirection then has its say.
    const float yaw = dice() % 3 ? player->transform()->eulerAngles().y : side_ * kFlick;
    player->StartRoutine(player->Jump(player->GetAutoAimDirection(yaw), false, false, false));
  }

  // Chances are per frame: at 60 frames a second, one in 600 comes about every 10 s and one in 900
  // about every 15 s.
  void Prank() {
    const auto gm = GM::Instance();
    const auto player = Player::Instance();
    const auto& pause = UIController::Instance()->pauseButton;
    if (dice() % 600 == 0 && pause && pause->activeInHierarchy()) return gm->Pause();
    if (dice() % 900 == 0) {
      // Losing and regaining focus within one frame leaves the game no frame in between to settle.
      World::Focus(false);
      World::Focus(true);
    }
    const auto capture = AnimalCaptureController::Instance();
    // Looks one frame ahead: with a length of 2 s, a timer at 1.99 and a frame of 0.016 s, this
    // frame would complete the capture. Then the player crashes one time in three.
    if (capture->currentState == CaptureState::capturing && capture->currentAnimal &&
        player->state == PlayerState::riding && dice() % 3 == 0 &&
        capture->captureTimer + Clock::dt() >= capture->currentAnimal->captureLengthFromArray())
      player->MountedCrash(false, "PRANK", false);
  }

  static void KeepGoing() {
    constexpr int kRich = 200000;
    // Reset on every frame, so that a revival used after one crash does not rule out the next.
    Player::Instance()->reviveUsed = false;
    AdManager::Instance()->videoData.playAdAfterRun = false;
    const auto purse = EconomyManager::Instance();
    // Below 200000 the purse gets 2000000 at once, so paying for revivals does not end the ride.
    if (purse->CurrentMoney() < kRich) purse->EarnMoney(10 * kRich, "", "", false, false);
  }

  void Leave() {
    const double now = Clock::unscaledTime();
    // overAt_ moves along until the crash and then stands still, so it holds the last moment
    // before it. After a crash at 50.0 the run is left once 52.5 has passed.
    if (Player::Instance()->state != PlayerState::crashed) overAt_ = now;
    // The exchange is reached only after the wait. It notes this run's number, so the frames that
    // follow, still crashed, do not ask for the transition again.
    if (now <= overAt_ + 2.5 || std::exchange(leftRun_, rules.runs()) == rules.runs()) return;
    if (onward)
      GM::Instance()->TransitionGameToGame();
    else
      GM::Instance()->TransitionGameToZoo();
  }

  // Counted by genus, so the skins of one kind share a number.
  std::map<GenusName, int> ridden_;  // how often each kind was mounted
  bool begun_ = false;
  // nextStart_ and overAt_ are on the unscaled clock, the wild times on the game's; they must not
  // be compared with each other. The -10 lets the first turn be planned even at time 0.
  double nextStart_ = 0, overAt_ = 0, wildFrom_ = 0, wildUntil_ = -10;
  float side_ = 1;
  int leftRun_ = -1;
};

}  // namespace

int main(int count, char** words) {
  // Static, so that the lambdas below can use it without capturing it and it outlives them.
  static Hunt hunt;
  std::vector<char*> rest = TakeOwnOptions(count, words,
                                           {{"--mounts", &hunt.mounts},
                                            {"--on-boss", &hunt.onBoss},
                                            {"--guests", &hunt.guests},
                                            {"--fast", &hunt.fast},
                                            {"--wild", &hunt.wild},
                                            {"--pranks", &hunt.pranks},
                                            {"--endless", &hunt.endless},
                                            {"--homing", &hunt.homing},
                                            {"--onward", &hunt.onward},
                                            {"--boost", &hunt.boost},
                                            {"--winter", &hunt.winter},
                                            {"--traces", &hunt.rules.looksForTraces},
                                            {"--boss", &hunt.boss},
                                            {"--challenge", &hunt.challenge},
                                            {"--open-nodes", &hunt.nodes},
                                            {"--steed", &hunt.steedId}});
  // The robot gets the unshortened command line, so that it sees --help as well and its own text
  // follows this one.
  if (std::find(rest.begin(), rest.end(), std::string("--help")) != rest.end()) {
    std::printf("%s", kHuntHelp);
    return PlayRobot(count, words);
  }
  if (const std::string seed = WordBehind(rest, "--seed"); !seed.empty())
    hunt.dice.seed(static_cast<unsigned>(std::atoi(seed.c_str())));
  // The rules must know what the options make normal before the first frame is judged.
  hunt.rules.isLong = hunt.endless;
  hunt.rules.jumpsHolding = hunt.wild;
  World::AddPhase(World::kInput, "before the robot", [] { hunt.Prepare(); });
  World::AddPhase(World::kBeforeDrawing, "hunt", [] { hunt.Look(); });
  const int result = PlayRobot(static_cast<int>(rest.size()), rest.data());
  hunt.Report();
  // A broken rule outweighs whatever PlayRobot returned, even success.
  return hunt.rules.broken() > 0 ? 1 : result;
}
