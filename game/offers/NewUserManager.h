#pragma once
#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"

namespace game {

// The sale for new players.
class NewUserManager : public Singleton<NewUserManager> {
  COMPONENT(NewUserManager, Singleton<NewUserManager>)
 public:
  bool IsShowInterstitial();  // shows it when one is due
  bool IsShowNewUserBtn() const;

  Ref<SceneObject> newUserSaleButton;
};

}  // namespace game
