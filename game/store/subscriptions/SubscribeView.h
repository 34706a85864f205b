#pragma once
#include <map>
#include <string>

#include "engine/ui/ScrollRect.h"
#include "game/Game.h"

namespace game {

class SubscribeItemView;

// The store's page of subscriptions, where they have no screen of their own.
class SubscribeView : public Component {
  COMPONENT(SubscribeView, Component)
 protected:
  void OnCreate() override;
  void OnDestroy() override;
  void OnEnable() override { RefreshView(); }

 private:
  void RefreshView();
  Needed<SceneObject> _trans;  // the list
  Needed<ScrollRect> _scrollRect;
  Needed<SubscribeItemView> _subscribeItem;  // template
  std::map<std::string, Ref<SubscribeItemView>> _viewDict;
};

}  // namespace game
