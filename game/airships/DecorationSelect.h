#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/airships/DecorationSelectType.h"

namespace game {

// A place on the airship whose decoration the player can choose. Stands on the ship's pieces.
class DecorationSelect : public Component {
  COMPONENT(DecorationSelect, Component)
 public:
  void Selected();  // opens the choice; nothing while there is none
  void Rise();      // it was just put up, before the player's eyes
  void Clear();
  bool IsEquals(const std::string& groupId, const std::string& itemId,
                DecorationSelectType seen) const;
  bool IsCanCirculation() const;  // the arrows of the choice come by

  Ref<SceneObject> target;  // the camera looks at it
  std::string decorationWholeDataID, decorationID;
  bool isNotDestory = false;
  DecorationSelectType decorationSelectType = DecorationSelectType::none;
  Vec3 focusOffset{2, -40, 30};
  float focusOffsetZ = -40;
};

}  // namespace game
