#pragma once
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/core/economy/RewardInfo.h"

namespace engine {
class Text;
}

namespace game {

class CustomPackageSlot;
class KaltoButton;

// The player chooses here what is in a package. Coins may be chosen again and again, all else once.
class CustomPackageSelectUI : public Component {
  COMPONENT(CustomPackageSelectUI, Component)
 public:
  void OnConfirm();
  // What a choice offers, first what the player can take.
  static std::vector<RewardInfoRef> Options(const std::vector<std::string>& choice);

 protected:
  void OnEnable() override;

 private:
  void RefreshView();
  void ShowPick(CustomPackageSlot& slot, size_t index);
  void ShowOption(CustomPackageSlot& slot, const RewardInfoRef& reward);
  void UpdateAvailable(const RewardInfoRef& reward);  // it was tapped
  size_t Holder(const RewardInfo& reward) const;      // the choice that it fills; picks: none

  std::vector<RewardInfoRef> picks;  // null: open
  size_t current = 0;
  Needed<Text> title;
  Needed<SceneObject> selected, available, slot;  // two lists, and the template for both
  Needed<KaltoButton> confirm;
};

}  // namespace game
