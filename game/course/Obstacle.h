#pragma once
#include "game/course/ObstacleType.h"
#include "game/course/ZoneSpecificColorObject.h"

namespace game {

class EffectsEvent;

// Whatever the herd can run into, the walls of the course included.
class Obstacle : public ZoneSpecificColorObject {
  COMPONENT(Obstacle, ZoneSpecificColorObject)
 public:
  ObstacleType obstacleType = ObstacleType::AnyObstacle;
  bool justScenery = false;  // never in the way; events put their own flags in its place
  int smashStrength = 0;     // an animal must have more to smash it
  bool indestructable = false;
  Ref<EffectsEvent> destructionEffectsPrefab;
  Ref<Transform> effectPos;  // none: where the obstacle is
  bool replaceInSpecialEvents = false;
  bool isHighObstacle = false;
  bool isLevelEdge = false;   // a wall of the course: part of the chunk's merged mesh
  bool isCenterEdge = false;  // a wall within the course
  bool isFallEdge = false;    // animals fall where there is no ground behind it
  bool isFrontEdge = false;   // such an edge across the way
  bool isArch = false, jumpingPlayerDoesntCollide = false;
  int alpineGroundPlaneOffset = 0;  // metres by which a ground of the zone's own ends before it
  bool smashed = false;             // or leapt over, since it was last placed
  // Where events may put decorations.
  std::vector<Ref<Transform>> groundGreeblePlacements, raisedGreeblePlacements,
      hangingGreeblePlacements;
  std::vector<Ref<SceneObject>> extraGreeblesSpawned;  // those decorations

  bool IsEdge() const { return isLevelEdge || isCenterEdge; }
  void OnSpawn() override;
  void OnRecycled() override;
  virtual void DestroyObstacle();  // smashed by an animal
  virtual void CollectToken() {}
  void Init(Vec3 position);

 protected:
  void PlayDestructionEffect() const;

 private:
  bool lockRotation = false, lockFlip = false,
       lockLocalFlip = false;  // keep it upright, unmirrored
};

}  // namespace game
