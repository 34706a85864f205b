#pragma once
#include <functional>
#include <string>

#include "engine/core/Object.h"
#include "engine/draw/Texture.h"
#include "game/missions/OfferBarType.h"

namespace game {

class AnimalVariantMetaBase;
class UIMissionViewOfferPage;

// One thing that the results of a run may offer. The higher its priority, the earlier it shows.
struct OfferBarProposal {
  static constexpr int kBeforeAll = 999;

  std::string offerText;
  int priority = 0;
  OfferBarType type = OfferBarType::none;
  Ref<AnimalVariantMetaBase> animalVariantMeta;                 // what it is about
  SpriteRef buttonIcon;                                         // none: nothing to press
  std::function<void(UIMissionViewOfferPage*)> OfferBarAction;  // of custom ones
};

}  // namespace game
