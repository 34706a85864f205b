#pragma once
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/core/online/OnlineTimeDataBase.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventMissionType.h"
#include "game/events/SpecialEventPersistentContent.h"
#include "game/missions/OfferBarProposal.h"

namespace game {

class Animal;
class AnimalVariantMetaBase;
class Obstacle;
class Pickup;

// The seasonal event that is on, if any.
class SpecialEventManager : public Singleton<SpecialEventManager> {
  COMPONENT(SpecialEventManager, Singleton<SpecialEventManager>)
 public:
  std::vector<OfferBarProposal> GetOfferBarProposals() const;  // for the results of a run
  Routine EndGameCoroutine(Ref<SceneObject> hatRoot,
                           Ref<SceneObject> hatRewardRoot);  // its hat for the run
  bool EndRunDoubleCoinsAdBar() const;                       // false: it offers its own doubling
  void ShowMenuUI(const std::string& sourceDetails);
  void HideMenuUI();
  Ref<SpecialEventBase> activeEvent;
  SpecialEventPersistentContent persistentContent;
  void EarnEventTokens(int count);      // from outside the event
  OnlineTimeDataBase specialEventData;  // from when to when

  EventType GetCurrentEventType() const {
    return activeEvent ? activeEvent->eventType : EventType::None;
  }
  // What the event puts in place of an object of the course, and hangs on it.
  SceneObject* GetReplacementLevelObject(SceneObject* original);
  bool IsReplaceFlagReplacement() const;  // flags beside the course become the event's own
  void AddEventGreeblesToObstacles(Obstacle* obstacle, bool spawnFromPool, bool procGenDebug);
  void RecycleGreebles(Obstacle* obstacle);
  void OnSpawnAnimal(Animal* animal);  // one joins the herd
  void OnRecycleAnimal(Animal* animal);
  void OnPickupCollected(Pickup* pickup);
  AnimalVariantMetaBase* AnimalSpawnOverride() const;  // all that is spawned; null: as usual
  void CreatePools();
  void DestroyPools(bool retry);  // on a retry their objects only go back
  template <class T>
  T* GetTypedActiveEvent() const {  // null when another one is on, or none
    return dynamic_cast<T*>(activeEvent.get());
  }
  template <class T>
  bool IsActiveEvent() const {
    return GetTypedActiveEvent<T>() != nullptr;
  }
  void OnRide(Animal* riddenAnimal);
  void OnCapture(Animal* animal);
  bool CanCaptureAnimal(const Animal* animal, bool& handled) const;  // handled: the event decides
  std::string GetGameMusicId() const;                                // of its runs; empty: as usual
  void UpdateMissionData(int value, bool save, const std::vector<SpecialEventMissionType>& types);
  // Where it may hang something on the regular airship.
  void AddSpecialAirshipElement(Transform* front, Transform* back, Transform* bus, Transform* shop);
  void SetupLights(bool enteringGame);
  bool IsAnimalSpecial(const Animal* animal) const;  // one that the event looks for
  void CheckStartGameUIToShow();  // an event may greet the player when the game has started
  // ---- the game manager tells what happens
  void OnGamePaused();
  void OnGameResumed();
  void OnGameTransition();
  void OnZooTransition();
  void OnGameEnd();
  void OnGameRetry();
  void ShowGameUI();
  void HideGameUI();
  void AnalyticTokensCollect();  // reports what the run has brought
  void Deactivate();             // ends a Christmas run
};

}  // namespace game
