#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// Adds five more of something at each tap, until the device gives in.
class TestUI : public Component {
  COMPONENT(TestUI, Component)
 public:
  void AddBulls() { Add(bullPrefab, bullCount); }
  void AddBendy() { Add(bendyPrefab, bendyCount); }

 protected:
  void OnStart() override { UpdateText(); }

 private:
  void Add(const Ref<SceneObject>& prefab, int& count);
  void UpdateText();

  Needed<SceneObject> bullPrefab, bendyPrefab;
  int bullCount = 0, bendyCount = 0;
  Needed<Text> bullCountText, bendyCountText;
};

}  // namespace game
