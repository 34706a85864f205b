#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// On a card of the store, beside its ShopRefresh: it costs no more there than among the offers.
class FollowsOffers : public Component {
  COMPONENT(FollowsOffers, Component)
 protected:
  void OnEnable() override;
};

}  // namespace game
