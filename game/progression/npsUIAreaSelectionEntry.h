#pragma once
#include <vector>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class MapIsland;
class UIMissionView;
class WorldMeta;
class npsMissionStar;

// An area on the screen where the player chooses one, with a star for each mission there.
class npsUIAreaSelectionEntry : public Component {
  COMPONENT(npsUIAreaSelectionEntry, Component)
 public:
  void Initialise(WorldMeta* world);
  void SetupStars(const UIMissionView& missionUI);
  void UIResponse_Select();  // plays there
  Routine VisualPop();

  WorldMeta* World() const { return worldMeta.get(); }

 private:
  Ref<Text> txtAreaName;
  Ref<Image> worldImage, lockedIcon;
  Ref<MapIsland> island;
  Needed<Transform> world;  // what pops
  std::vector<Ref<npsMissionStar>> npsMissionStars;
  Ref<WorldMeta> worldMeta;
};

}  // namespace game
