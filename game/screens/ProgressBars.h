#pragma once
#include <string>

#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class AnimalMeta;
class WorldAnimalMeta;

// What the player has of some animal kinds, and what there is.
struct KindsProgress {
  int found = 0, foundMax = 0;      // variants met in runs
  int collected = 0, variants = 0;  // all variants
  int babies = 0, babiesMax = 0;
  int upgradesMax = 0;  // levels of their enclosures
  int hats = 0, hatsMax = 0;
  int bosses = 0, endangered = 0, endangeredBabies = 0;

  void Add(AnimalMeta* kind);
  void Add(const WorldAnimalMeta* world);
};

// Of a maximum of 0 the bar is empty, and nothing is reached.
void ShowProgress(const Ref<Slider>& bar, const Ref<Text>& text, const char* term, int n, int max);
std::string Percent(int n, int max);

}  // namespace game
