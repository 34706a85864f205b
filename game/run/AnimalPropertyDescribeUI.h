#pragma once
#include <string>
#include <vector>

#include "game/run/AnimalDescribeUI.h"

namespace game {

class AnimalPropertyController;

// The same panel for all animals that a VIP level brings.
class AnimalPropertyDescribeUI : public AnimalDescribeUI {
  COMPONENT(AnimalPropertyDescribeUI, AnimalDescribeUI)
 public:
  void RefreshView(const AnimalPropertyController& properties, const std::vector<std::string>& ids);
  void Hide() override;
};

}  // namespace game
