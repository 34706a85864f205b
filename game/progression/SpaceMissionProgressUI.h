#pragma once
#include <vector>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"
#include "game/run/Area.h"

namespace game {

class SpaceMissionProgressNode;

// The upgrades of a space world around the next one, and the missions that it still takes.
class SpaceMissionProgressUI : public Component {
  COMPONENT(SpaceMissionProgressUI, Component)
 public:
  void updateUI(Area newArea);
  void SetupUI();
  void DestroyUI();
  // Which upgrades are the ship's: 0 is the next one, those below are done.
  std::vector<int> GetExploreIndexes(Area area) const;
  static int FirstShown(int total, int totalMax);  // upgrade of the row

 protected:
  void OnEnable() override { SetupUI(); }
  void OnDisable() override { DestroyUI(); }

 private:
  void ShowMissions(bool isShip);
  Routine MoveNextToMiddle(int index);

  std::vector<Ref<SpaceMissionProgressNode>> nodes;
  std::vector<Ref<Image>> bars;
  Ref<Text> nodeLabel, progressText;
  std::vector<Ref<Image>> progressFlasks;  // one a mission
  Area area = Area::jurassic;
};

}  // namespace game
