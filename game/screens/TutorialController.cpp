#include "game/screens/TutorialController.h"

#include <cmath>
#include <utility>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiEvents.h"
#include "game/ads_analytics/ABTestManager.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/GuideAnalyticConstants.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SpecialAnalyticManager.h"
#include "game/ads_analytics/SwrveAppsflyerConstants.h"
#include "game/ads_analytics/SwrveTutorialConstants.h"
#include "game/ads_analytics/SwrveTutorialNewConstants.h"
#include "game/animals/Animal.h"
#include "game/animals/GalvorneTutorialAI.h"
#include "game/core/ColorPalette.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/save/Cloud.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/course/LevelSpawner.h"
#include "game/customisation/PlayerCustomizer.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/missions/MissionProgress.h"
#include "game/progression/ZooAirshipUpgradeControllerRegular.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/CameraController.h"
#include "game/run/CameraTarget.h"
#include "game/run/GM.h"
#include "game/run/LandingRange.h"
#include "game/run/Player.h"
#include "game/run/Rope.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/KaltoGameTouchStart.h"
#include "game/screens/StartScreenManager.h"
#include "game/screens/TutorialTextBox.h"
#include "game/screens/UIController.h"
#include "game/zoo/KaltoDataManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(TutorialController, startMountMeta, animal1Meta, animal2Meta, animal1SpawnPos,
       animal2SpawnPos, startingRadialUI, tutorialRoot, hiddenInLessons, tutorialTextBox,
       jumpRangeX, jumpRangeZ, hideTutorialTimerMax, landingTimeScale)
HANDLERS(TutorialController, UICallback_CharacterSelectFinished)

namespace {

using Guide = GuideAnalyticConstants;
using Lesson = SwrveTutorialConstants;
using NewLesson = SwrveTutorialNewConstants;

bool IsTamed(GenusName genus) {
  return ZooManager::Instance()->GetGenusAnimalCount(genus, false, true) > 0;
}
void TellTamed(const char* guide) {
  Report("guideStep", guide);
  Report("guideStepTamed", guide);
}

ZooAirshipUpgradeControllerRegular* RegularAirship() {
  return dynamic_cast<ZooAirshipUpgradeControllerRegular*>(
      ZooAirshipUpgradeManager::Instance()->GetUpgradeController(ZooAirshipType::REGULAR));
}

}  // namespace

void TutorialController::OnCreate() {
  const ZooManager* zoo = World::FindFirst<ZooManager>(true);
  if (!zoo) return;  // a scene that only shows the course
  const int animals = zoo->AnimalCountTotal();
  if (animals < 2)
    SetTutorialState(animals == 1 ? eTutorialState::Savannah : eTutorialState::CharacterSelect);
}

bool TutorialController::IsComplete() {
  return Instance()->activeState == eTutorialState::Inactive;
}

bool TutorialController::stopAnimal() const {
  return (activeState == eTutorialState::Savannah &&
          currentTutorialStage > eTutorialStage::STEP_CAPTURE_ZEBRA) ||
         (activeState == eTutorialState::Active &&
          currentTutorialStage > eTutorialStage::STEP_CAPTURE_BUFF);
}

// ---- state and stage

void TutorialController::SetTutorialState(eTutorialState state) {
  if (state == activeState) return;
  activeState = state;
  Log::Info("[Tutorial] State set to {0}", ToString(state));
  // The savannah's photo may lead home.
  for (const auto& button : hiddenInLessons)
    if (button) button->SetActive(state != eTutorialState::Active);
}

void TutorialController::SetTutorialStage(eTutorialStage stage, bool initialState) {
  if (stage == currentTutorialStage) return;
  currentTutorialStage = stage;
  Log::Info("[Tutorial] Stage Updated to {0}", ToString(stage));
  if (initialState || !RegularAirship()) return;
  SetTrigger("advance");
  switch (stage) {
    case eTutorialStage::STEP_RIDE_HORSE:
    case eTutorialStage::STEP_RIDE_BUFF:
      return SetTimeScale(landingTimeScale);
    case eTutorialStage::STEP_STEER_HORSE:
      SetTimeScale(1);
      return SpawnSecondAnimal();
    case eTutorialStage::STEP_HIDE_RIDE_CONTROLS:
      return SetTimeScale(1);
    case eTutorialStage::STEP_CAPTURE_ZEBRA:
      return UnlockSavannah();
    case eTutorialStage::STEP_TUTORIAL_COMPLETE:
      if (const auto& steed = Player::Instance()->steed; steed && steed->anim) {
        steed->anim->SetBool("isIdle", true);
        steed->anim->SetTrigger("isResetIdle");
      }
      return;
    default:
      return;
  }
}

void TutorialController::SetTrigger(const std::string& trigger) {
  for (const auto& animator : tutorialAnimators)
    if (animator) animator->SetTrigger(trigger);
}
void TutorialController::ResetTrigger(const std::string& trigger) {
  for (const auto& animator : tutorialAnimators)
    if (animator) animator->ResetTrigger(trigger);
}

void TutorialController::SetTimeScale(float scale) {
  if (tutorialTimeScale) tutorialTimeScale->ModifyScale(scale);
}

void TutorialController::SpawnSecondAnimal() {
  const Ref<Animal> animal = animal2Meta.Spawn();
  if (!animal) return Log::Error("Failed to create tutorial animal 2");
  animal->Init(animal1Meta.animalInstance->transform()->position() + animal2SpawnPos, 0);
  animal->randomSpeedModifier = 1;
  if (const auto steering = animal->GetInChildren<GalvorneTutorialAI>(true)) {
    steering->targetTransform = animal1Meta.animalInstance->transform();
    steering->isSecondPony = true;
  }
}

void TutorialController::UnlockSavannah() {
  RegularAirship()->UnlockWorld();
  MissionControllerBase* missions = MissionManager::Instance()->GetActiveMissionController();
  if (!missions || missions->missionCount().Value() != 0) return;
  if (const MissionProgress* given = MissionManager::Instance()->TryTrackingMission(0))
    Report("firstMissionGiven", ToString(given->missionInstance->areaReq),
           given->missionInstance->id);
}

// ---- the lessons, frame by frame

void TutorialController::OnUpdate() {
  if (activeState == eTutorialState::Inactive || GM::Instance()->gameState != GameState::Game)
    return;
  if (activeState == eTutorialState::Savannah) {
    // A damaged save may have the zebra and lack the buffalo.
    if (currentTutorialStage != eTutorialStage::STEP_CAPTURE_ZEBRA || !IsTamed(GenusName::zebra) ||
        ZooManager::Instance()->AnimalCountTotal() < 2)
      return;
    TellTamed(Guide::CATCH_OTHER_ANIMAL);
    return SetTutorialStage(eTutorialStage::STEP_TUTORIAL_COMPLETE, false);
  }
  if (currentTutorialStage > eTutorialStage::STEP_CAPTURE_BUFF) return;
  if (IsLearnt())
    SetTutorialStage(static_cast<eTutorialStage>(static_cast<int>(currentTutorialStage) + 1),
                     false);
}

bool TutorialController::IsNear(const TutorialAnimalMeta& animal, float mostAside) const {
  if (!animal.animalInstance) return false;
  const Vec3 way =
      animal.animalInstance->transform()->position() - Player::Instance()->transform()->position();
  return std::abs(way.z) < jumpRangeZ && std::abs(way.x) < mostAside;
}

bool TutorialController::IsLearnt() {
  const auto rider = Player::Instance();
  const auto hasTarget = [&] {
    return rider->landingRange->object()->activeInHierarchy() &&
           rider->landingRange->GetLandingCount() > 0;
  };
  switch (currentTutorialStage) {
    case eTutorialStage::STEP_PERSON_RUN:
      if (rider->startTimer < rider->startTimerMax || !IsNear(animal1Meta)) return false;
      Report("guideStep", Guide::TOUCH_RUN);
      ReportLesson(Lesson::STEP_CLICK_TO_START_RUNING, NewLesson::STEP_CLICK_TO_START_RUNING);
      SpecialAnalyticManager::Instance()->MissionOnBegin(SpecialAnalyticManager::TutorialMissionID);
      return true;
    case eTutorialStage::STEP_PERSON_JUMP:
      if (rider->state != PlayerState::flying) return false;
      Report("guideStep", Guide::TOUCH_RELEASE);
      ReportLesson(Lesson::STEP_RELEASE_TO_JUMP, NewLesson::STEP_RELEASE_TO_JUMP);
      return true;
    case eTutorialStage::STEP_TARGET_HORSE:
    case eTutorialStage::STEP_TARGET_BUFF:
      return hasTarget();
    case eTutorialStage::STEP_RIDE_HORSE:
      if (rider->state != PlayerState::landing) return false;
      Report("guideStep", Guide::FRIST_JUMP);
      ReportLesson(Lesson::STEP_CLICK_TO_CAPTURE_HORSE, NewLesson::STEP_CLICK_TO_CAPTURE_HORSE);
      return true;
    case eTutorialStage::STEP_STEER_HORSE:
      return IsNear(animal2Meta, jumpRangeX);
    case eTutorialStage::STEP_JUMP_HORSE:
      if (rider->state != PlayerState::flying) return false;
      LevelSpawner::Instance()->ForceTransitionForTutorial(1);
      Report("guideStep", Guide::RIDE_HORSE_JUMP);
      ReportLesson(Lesson::STEP_HORSE_RELEASE_TO_JUMP, NewLesson::STEP_HORSE_RELEASE_TO_JUMP);
      return true;
    case eTutorialStage::STEP_RIDE_BUFF:
      if (rider->state != PlayerState::landing) return false;
      Report("guideStep", Guide::SECONDS_JUMP_CATCH_CATTLE);
      ReportLesson(Lesson::STEP_CLICK_TO_CAPTURE_BUFFALO, NewLesson::STEP_CLICK_TO_CAPTURE_BUFFALO);
      return true;
    case eTutorialStage::STEP_HIDE_RIDE_CONTROLS:
      hideTutorialTimer += Clock::dt();
      return hideTutorialTimer > hideTutorialTimerMax;
    case eTutorialStage::STEP_CAPTURE_BUFF:
      if (!IsTamed(GenusName::buffalo)) return false;
      TellTamed(Guide::TAME_CATTLE);
      return true;
    default:
      return false;
  }
}

// ---- where they begin: the savannah, or the choice of a rider

void TutorialController::SetupTutorial() {
  AudioGlobal::InitPlayerFeet();
  UIController::Instance()->OnGameTransition();
  if (!tutorialTimeScale) tutorialTimeScale = TimeManager::Instance()->AddScale(1, true);
  if (const auto& backing = StartScreenManager::Instance()->splashBacking)
    backing->SetActive(false);  // the wipe covers the screen by now
  if (ZooManager::Instance()->AnimalCountTotal() > 0)
    BeginSavannah();
  else
    BeginCharacterSelect();
}

void TutorialController::BeginSavannah() {
  const auto ui = UIController::Instance();
  const auto player = Player::Instance();
  AudioGlobal::TutorialToGame();
  SetTutorialState(eTutorialState::Savannah);
  SetTutorialStage(eTutorialStage::STEP_CAPTURE_ZEBRA, true);
  player->RestartPlayer(true);
  CameraController::Instance()->anim->SetTrigger("camReset");
  ui->InvokeAnimation(UIController::animTriggerGameStart);
  if (player->steed) {
    Vec3 at = player->steed->transform()->position();
    at.y = 0;
    player->steed->transform()->SetPosition(at);
  }
  ui->Retry();
}

void TutorialController::BeginCharacterSelect() {
  const auto player = Player::Instance();
  const auto cameras = CameraController::Instance();
  AudioGlobal::TutorialStart();
  SetTutorialState(eTutorialState::CharacterSelect);
  player->RestartPlayer(false);
  SpawnTutorialAnimals();
  PlayerCustomizer::Instance()->StartCustomization();
  player->rope->SwitchOffRope();  // until the rider may jump
  cameras->anim->SetTrigger("tut_characterSelect");
  UIController::Instance()->InvokeAnimation(UIController::animTriggerCharacterSelect);
  if (cameras->logo3dStraight) cameras->logo3dStraight->SetActive(true);
  StartRoutine(FirstTouchCoroutine());
}

void TutorialController::SpawnTutorialAnimals() {
  const auto player = Player::Instance();
  for (TutorialAnimalMeta* old : {&startMountMeta, &animal1Meta, &animal2Meta}) old->Destroy();
  const Ref<Animal> mount = startMountMeta.Spawn();
  if (!mount) return Log::Error("Failed to create tutorial starting mount");
  const Ref<Animal> animal = animal1Meta.Spawn();
  if (!animal) return Log::Error("Failed to create tutorial animal 1");
  animal->Init(animal1SpawnPos, 0);
  animal->randomSpeedModifier = 1;
  if (activeState == eTutorialState::CharacterSelect)
    animal->state = AnimalState::idle;  // it waits
  if (const auto steering = animal->GetInChildren<GalvorneTutorialAI>(true))
    steering->targetTransform = mount->transform();
  // The rider lets go of it first: a steed that goes takes him down with it.
  if (const Ref<Animal> old = std::exchange(player->steed, nullptr)) old->RecycleAnimal();
  mount->Init(Vec3(0), 0);
  player->Ride(mount.get(), true);
}

Routine TutorialController::FirstTouchCoroutine() {
  if (AskForTouch())
    while (!isTouched_) co_await NextFrame();
  Report("guideStep", Guide::RANDOMIZE_BUTTON_SHOW);
  ReportLesson(Lesson::STEP_SHOW_SELECTION_UI, NewLesson::STEP_SHOW_SELECTION_UI);
  ABTestManager::Instance()->SetABTestGroup();
  const auto cameras = CameraController::Instance();
  cameras->anim->SetTrigger("tut_characterSelect2");
  UIController::Instance()->InvokeAnimation(UIController::animTriggerCharacterSelect2);
  if (cameras->logo3dStraight) cameras->logo3dStraight->SetActive(false);
}
bool TutorialController::AskForTouch() {
  isTouched_ = false;
  return KaltoGameTouchStart::ShowGameStartTouchUI([self = Ref<TutorialController>(this)] {
    if (self) self->isTouched_ = true;
  });
}

void TutorialController::UICallback_CharacterSelectFinished() {
  const auto ui = UIController::Instance();
  SetTutorialState(eTutorialState::Active);
  if (const auto& animal = animal1Meta.animalInstance) animal->state = AnimalState::running;
  ui->pauseButton->SetActive(false);  // there is no way out yet
  UiEvents::SetEnabled(false);        // every touch is the rider's
  tutorialRoot->SetActive(true);
  if (Player::Instance()->IsFlickToJump()) {  // chosen before the game began
    const SceneObject* jump = tutorialRoot->Find("Words/Jump");
    jump->Get<Text>()->SetTerm("flickToJump");
    jump->Find("Again")->Get<Text>()->SetTerm("lessonFlickAgain");
  }
  tutorialAnimators.clear();
  for (Animator* animator : tutorialRoot->GetAllInChildren<Animator>(true))
    tutorialAnimators.emplace_back(animator);
  ui->InvokeAnimation(UIController::animTriggerGameStart);
  CameraController::Instance()->anim->SetTrigger("camReset");
}

// ---- falls

void TutorialController::SetStartingCompletion(float t) {
  if (startingRadialUI) startingRadialUI->fillAmount = t;
}

void TutorialController::ResetTutorialState() {
  AudioGlobal::InitPlayerFeet();
  hideTutorialTimer = 0;
  SetTimeScale(1);
  playerStanding = false;
  SetTutorialStage(eTutorialStage::STEP_PERSON_RUN, true);
  ResetTrigger("advance");
  SetTrigger("restart");
  SetTutorialState(eTutorialState::Active);
}

void TutorialController::CancelTutorial() {
  SetTimeScale(1);
  SetTrigger("cancel");
}

Routine TutorialController::RestartTutorialLevelCoroutine() {
  const auto player = Player::Instance();
  GM::Instance()->SetGameState(GameState::Transitioning);
  // The world is kept, so that all happens in one frame; the wipe only softens the cut.
  LevelSpawner::Instance()->PackUpWorld(true);
  player->RestartPlayer(false);
  player->transform()->SetPosition(Vec3(0));
  player->state = PlayerState::riding;
  co_await LevelSpawner::Instance()->LoadWorld(ZooAirshipType::REGULAR, ActiveWorldState::Normal,
                                               true);
  ResetTutorialState();
  SpawnTutorialAnimals();
  CameraTarget::Instance()->SnapToState(CameraTargetState::leadPlayer);
  GM::Instance()->SetGameState(GameState::Game);
  const auto ui = UIController::Instance();
  ui->StartRoutine(
      ui->LoadingScreenOut(ColorPalette::Instance()->GetColor("transition"), 0.3f, false));
}

// ---- the end of the lessons

void TutorialController::FinishCaptureTutorial() {
  AudioGlobal::TutorialToGame();
  GM::Instance()->EndRun();
  OnTutorialComplete();
  GM::Instance()->RetryTutorialToAfrica();
  if (npsManager::IsActive()) Report("wentOnAfterFirstAnimal");
}

void TutorialController::OnTutorialComplete() {
  // A player who tames faster than the prompts go on still gets what the last stage brings.
  if (currentTutorialStage < eTutorialStage::STEP_CAPTURE_ZEBRA)
    SetTutorialStage(eTutorialStage::STEP_CAPTURE_ZEBRA, false);
  tutorialRoot->SetActive(false);
  SetTutorialState(eTutorialState::Savannah);
  Player::Instance()->steed = nullptr;
  for (TutorialAnimalMeta* animal : {&startMountMeta, &animal1Meta, &animal2Meta})
    animal->Destroy();
  AdManager::Instance()->SetTutorialCompleteTime();
  Report("lessonsDone");
  CustomAnalyticUtils::RecordAnalytic(SwrveAppsflyerConstants::AF_TOTORIAL_COMPLETION);
  if (npsManager::IsActive()) npsManager::Instance()->OnTutorialComplete();
}

void TutorialController::Debug_SkipTutorial() {
  const auto zoo = ZooManager::Instance();
  for (const auto& [genus, name] :
       {std::pair(GenusName::buffalo, "mBuff"), {GenusName::zebra, "mZeb"}})
    zoo->AddIndividualAnimal(AnimalManager::Instance()->GetAnimalMeta(genus)->GetVariants().at(0),
                             name, true);
  AnimalManager::Instance()->GetAnimalMeta(GenusName::buffalo)->enclosureBuilt().SetValue(true);
  KaltoDataManager::Instance()->FinishGuideOpenBusiness();
  SetTutorialState(eTutorialState::Inactive);
  ZooAirshipUpgradeControllerRegular* airship = RegularAirship();
  if (!airship) return;
  EconomyManager::Instance()->EarnMoney(1000, "debug", "cheating", true, true);
  airship->UnlockWorld();
  airship->DEBUG_QuickUpgradeShip();
  Cloud::Provider().Storage.Save();
  World::LoadScene("GameScene");
}

}  // namespace game
