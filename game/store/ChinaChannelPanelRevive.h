#pragma once
#include "engine/core/Names.h"
#include "game/store/ChinaChannelPanel.h"

namespace game {

NAMED_ENUM(RevivePanelButtonType, UseChance)

// The panel of the revive offer.
class ChinaChannelPanelRevive : public ChinaChannelPanel {
  COMPONENT(ChinaChannelPanelRevive, ChinaChannelPanel)
 public:
  void revive(RevivePanelButtonType type);  // UseChance: with one that the player holds

 protected:
  void OnCreate() override;

 private:
  Needed<Text> textShortCutButtonTitle;  // says how one pays
};

}  // namespace game
