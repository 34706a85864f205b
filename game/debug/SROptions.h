#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/core/Callbacks.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class AnimalVariantMeta;
struct DebugCategory;
struct DebugOption;

// What a developer may change and do while the game runs. The game itself reads some of the
// options all the time; players have them as they stand here. Nothing of this is saved.
//
//   SROptions.cpp         the list of all that the panel shows
//   SROptionsUnlocks.cpp  the actions that open what players earn
class SROptions {
 public:
  static SROptions& Current();
  static void OpenConsole();  // for developers: puts the panel's tab over the screens

  // ---- the list
  static const std::vector<DebugCategory>& Categories();
  static const DebugOption* Find(const std::string& name);  // null, and an error, if missing
  Callbacks PropertyChanged;                                // with the option's name
  void OnPropertyChanged(const std::string& name) { PropertyChanged.Invoke(name); }

  // ---- read by the game
  // The grip of a ridden animal.
  float speedInfluence = 0.35f;      // 0: all animals turn alike; 1: fast ones turn as much faster
  float centeringExponent = 1.5f;    // higher: sharp turns straighten out faster than slight ones
  float centeringSpeed = 1;          // times how fast it straightens out by itself
  bool useTouchDelta = false;        // steering by the touch's own movement and time
  bool IsInvincible = false;         // no crashes off an animal's back
  bool checkRequirement = true;      // off: the next node asks for coins only
  bool IsOpenVipDesc = false;        // a level's reward can be looked at before it is reached
  bool isDebugOpenBusiness = false;  // every cruise lasts VisitTime
  int VisitTime = 30;                // seconds
  // The boss mission that always comes next; -1: any. Others than those that there are change
  // nothing, so -1 is gone once one was chosen.
  int AppointBossion() const { return appointBossion; }
  void SetAppointBossion(int index);

  // ---- what the actions of the same category take
  int ArriveGiftCount = 0, LuckyDrawTicket = 1;
  int EveryDayNumber = 5, DurationSeconds = 10;
  int BossMissionIndex = 0, BossMissionSpace = 0;
  int EnergyCount = 0, AddTokensCount = 0, AddPresentCount = 0, AddTicketCount = 0, AddLevel = 0;
  int AddDailyGiftCount = 0, AddBadgeCount = 0;
  float addDebugExp = 0;
  int DiccountDurationSeconds = 10, PayNextPushDur = 1, NoPayNextPushDur = 1;
  GenusName Animal = GenusName::horse;
  int AnimalId = 0;

  // ---- actions
  static void CompleteSingleMission();
  static void CompleteAllMissions();
  // Lets one skin of one kind come far more often, and from the start of a run.
  void Apply();
  void Restore();
  // These save, and load the scene anew.
  static void UnlockAllEnclosureUpgrades();
  static void UnlockBaseAnimals();
  static void UnlockAllAdultAnimals();
  static void UnlockAllBabyAnimals();
  static void UnlocksAllEpicAnimals();
  static void UnlockShipToMaxLevel();

 private:
  SROptions() = default;

  int appointBossion = -1;
  std::map<std::string, Ref<AnimalVariantMeta>> animalVariantDict;
  std::map<std::string, float> minToSpawnDict;
};

}  // namespace game
