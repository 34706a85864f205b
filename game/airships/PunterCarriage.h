#pragma once
#include <vector>

#include "engine/core/Names.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class VisitorPathNode;

// Each is the right hand of the one before.
NAMED_ENUM(Direction, north, east, south, west)

// A place that moves round the decks, which a visitor keeps to. Nobody sees it: it moves in steps.
class PunterCarriage : public Component {
  COMPONENT(PunterCarriage, Component)
 public:
  void Init(int target, Vec3 position, const std::vector<Ref<VisitorPathNode>>* pList);
  void ChangeTarget();
  static Vec3 GetDirectionVector(int direction);  // any number, also below 0

  int currentTarget = 0, prevTarget = 0;  // corners of myPathList
  Direction currentDirection = Direction::north;
  float speed = 0.8f;            // metres a second
  float laneOffsetValue = 0.4f;  // metres beside the line of corners
  const std::vector<Ref<VisitorPathNode>>* myPathList = nullptr;
  float updateTimerMax = 2;  // seconds between its steps

 protected:
  void OnUpdate() override;

 private:
  Vec3 Corner(int index) const;
  bool HasArrived(Vec3 place) const;

  float updateTimer = 0;
};

}  // namespace game
