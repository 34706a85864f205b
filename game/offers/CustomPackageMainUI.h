#pragma once
#include "game/offers/OfferWindow.h"

namespace game {

// The packages whose contents the player chooses.
class CustomPackageMainUI : public OfferWindow {
  COMPONENT(CustomPackageMainUI, OfferWindow)
 public:
  void RefreshView() override;

 protected:
  void OnEnable() override;
  int GetRemainingTime() override;
  void OnTimeOver() override { Close(); }

 private:
  Needed<SceneObject> list, row;  // and the template of its rows
};

}  // namespace game
