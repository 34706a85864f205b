#pragma once
#include <memory>
#include <string>
#include <vector>

#include "game/run/UpgradeValue.h"
#include "game/zoo/InfoViewBase.h"

namespace game {

class BabyAnimal;

// What the zoo tells of the selected baby: how it helps when it runs along, and how in every run.
class InfoViewBabyAnimal : public InfoViewBase {
  COMPONENT(InfoViewBabyAnimal, InfoViewBase)
 public:
  void OnTabPressed() override;
  void UpdateView() override;
  // One line a modifier. Global ones are told of in the words of their likes for one baby.
  static std::string GetBabyUpgradeString(
      const std::vector<std::shared_ptr<UpgradeValueModifier>>& modifiers, bool global);

 protected:
  void Cycle(bool forward) override;  // to the next baby of the enclosure

 private:
  static bool HasPassiveStats(const BabyAnimal* baby);

  Needed<Text> title;
  Needed<SceneObject> cycleButtons;
  Needed<Text> stats, passiveStatsHeading, passivestats;
};

}  // namespace game
