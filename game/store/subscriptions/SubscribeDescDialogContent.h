#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class ShopRefresh;
class SubscribeEffectDescList;
struct SubscribeModel;

// A page of SubscribeDescDialogController.
class SubscribeDescDialogContent : public Component {
  COMPONENT(SubscribeDescDialogContent, Component)
 public:
  void UpdateView(const SubscribeModel& model);

 private:
  Needed<Text> _subscribeTitleText, _subscribeNoteText;
  Needed<SubscribeEffectDescList> _effectDescListView;
  Ref<SceneObject> _buyButton, _purchasedButton;
  Ref<ShopRefresh> _shopRefresh;
};

}  // namespace game
