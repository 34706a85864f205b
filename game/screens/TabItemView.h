#pragma once
#include <functional>
#include <vector>

#include "engine/scene/Component.h"
#include "game/store/PageTarget.h"

namespace engine {
class Button;
}

namespace game {

// A tab of the store, with the page that it shows.
class TabItemView : public Component {
  COMPONENT(TabItemView, Component)
 public:
  using TabCall = std::function<void(PageTarget)>;

  void OnTabItemClick();
  void SetEnable(bool enable);       // shows or hides the tab
  void RefreshState(bool selected);  // and its page
  void Analytic();
  void SetCallBack(TabCall call) { _call = std::move(call); }

  PageTarget target = PageTarget::Animals;
  Ref<SceneObject> panelContent;
  std::vector<Ref<SceneObject>> others;  // shown with the page

 private:
  Ref<Button> _tabButton;
  Ref<SceneObject> _selected;  // marks the tab
  TabCall _call;
};

}  // namespace game
