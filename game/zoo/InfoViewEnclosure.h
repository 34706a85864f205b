#pragma once
#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/run/kinds/GenusName.h"
#include "game/zoo/InfoViewBase.h"

namespace game {

class LevelButton;

// What the zoo tells of the home of one kind: what building it or its next level brings and costs,
// or where the animals are found. A list tells of all levels.
class InfoViewEnclosure : public InfoViewBase {
  COMPONENT(InfoViewEnclosure, InfoViewBase)
 public:
  static constexpr int MAX_LEVEL = 9;

  void Hide() override;
  void OnTabPressed() override;
  void UpdateView() override;
  void ShowLevelInfo();
  void CloseLevelInfo();

 protected:
  void OnCreate() override;

 private:
  void ShowSpaceHint();
  void ShowUnbuilt(AnimalMeta* kind);
  void ShowLevel(const AnimalMeta* kind);
  void ShowStat(GenusName genus, int level);
  void RefreshCost();
  void ShowList(bool shown);

  Ref<SceneObject> upgradesView;  // the list, over the whole panel
  Ref<Text> infoLevelsHeader;     // its title
  Needed<SceneObject> cycleButtons, body, bodyNoEnclosure, bodyNoAnimal, nextStatObject,
      maxLevelPanel;
  Needed<Text> genusTitle, animalLocationText, buildEnclosureText, currentLevelText, upgradeText,
      statText;
  Needed<Text> buildGainText;                       // what the home will bring
  std::vector<Ref<Text>> levelStats, levelNumbers;  // of the list, by level
  std::vector<Ref<Image>> levelPanels;
  Needed<Button> upgradeButton;
  std::vector<Ref<LevelButton>> levelButtons;
  std::vector<Ref<SceneObject>> upgradePanels;  // what belongs to upgrades for coins
  Ref<Text> spaceEnclosureUpgradeHint;
  Ref<SceneObject> spaceEnclosureUpgradeHintPanel;
};

}  // namespace game
