#pragma once
#include <vector>

#include "game/zoo/InfoViewBase.h"

namespace game {

class InfoViewBreedingEnclosureUI;

// What the zoo tells of the breeding pen: the pairs that wait, and how many babies there are.
class InfoViewBreedingEnclosure : public InfoViewBase {
  COMPONENT(InfoViewBreedingEnclosure, InfoViewBase)
 public:
  void UpdateView() override;
  void OnShow() override;
  void CycleLeft() { Cycle(false); }
  void CycleRight() { Cycle(true); }

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  Needed<SceneObject> breedingRoot, breedingInactiveRoot;
  Needed<Text> babyCollectedCount;
  Needed<SceneObject> flavourTextObj;  // where a second row or the ways to hurry would stand
  std::vector<Ref<InfoViewBreedingEnclosureUI>> infoViewsList;
};

}  // namespace game
