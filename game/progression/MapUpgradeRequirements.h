#pragma once
#include <vector>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

struct UpgradeRequirement;

// What the next stop asks for, one row each, with a tick where it is done.
class MapUpgradeRequirements : public Component {
  COMPONENT(MapUpgradeRequirements, Component)
 public:
  void RefreshRequirements();

 protected:
  void OnEnable() override { RefreshRequirements(); }

 private:
  void RefreshRequirementsInternal();
  void npsRefreshMissionRequirements();
  void npsRefreshEnclosureUpgradeRequirements();
  void npsShowRow(size_t row, const UpgradeRequirement& requirement, bool isMet);
  void ShowRows(size_t count);
  void ShowRow(size_t row, const UpgradeRequirement& requirement, bool isMet);

  std::vector<Ref<Image>> ticks;
  std::vector<Ref<Text>> requirements;
};

}  // namespace game
