#pragma once
#include "engine/animation/Animator.h"
#include "engine/core/Names.h"
#include "engine/scene/Transform.h"
#include "game/Game.h"
#include "game/airships/ZooAirshipType.h"
#include "game/airships/ZooTransitionReason.h"

namespace game {

class ZooAnimal;
class AnimalMeta;
class ZooAirshipCannon;
class ZooEnclosureSection;

// What the player can do with the airship now.
NAMED_ENUM(ZooAirshipState, UNLOADED, INTERACTABLE, CRUISE, UPGRADING, TRANSITION_IN, MAPSCREEN)

// The airship that carries the zoo.
class ZooAirshipBase : public Component {
  COMPONENT(ZooAirshipBase, Component)
 public:
  void SpawnEnclosureAnimals(bool force);  // else only once the game has started
  virtual void OnAirshipLoaded(ZooTransitionReason reason);
  virtual Routine OnAirshipTransitionInCompleteCoroutine();  // the camera has arrived
  Routine CheckForAnimalCapture();  // presents what the last run has brought
  virtual ZooEnclosureSection* GetEnclosureForAnimalMeta(AnimalMeta* kind);  // null if missing
  virtual void SelectEnclosure(ZooEnclosureSection* enclosure);
  void DeselectAll();
  void UpdateUpgradeUI();
  void ClearUpgradeUI();

  ZooAirshipType airshipType = ZooAirshipType::REGULAR;
  ZooAirshipState currentState = ZooAirshipState::UNLOADED;
  ZooTransitionReason transitionReason = ZooTransitionReason::None;
  Ref<ZooAirshipCannon> cannonInstance;
  Ref<Transform> zooTarget;  // the cameras' point
  Ref<SceneObject> airshipFront, airshipBack;
  Ref<ZooEnclosureSection> selectedEnclosure;  // by the player
  Ref<ZooAnimal> selectedAdultAnimal;
  Ref<Animator> zooAnim;

  virtual ZooEnclosureSection* ConstructEnclosure(AnimalMeta* kind);
  virtual void SelectAdultAnimal(ZooAnimal* animal);
  Ref<ZooEnclosureSection> _firstEnclosure;  // of the chain of all enclosures
};

}  // namespace game
