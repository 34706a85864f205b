#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// A tab of a TabGroup.
class TabGroupItem : public Component {
  COMPONENT(TabGroupItem, Component)
 public:
  void Click();  // by the tab's button
  void Select();
  void Unselect();
  bool IsContextEmpty() const { return !_content; }
  void AddContext(SceneObject* content) { _content = content; }

  std::string _tabPageName;
  int _tabPageIndex = -1;  // -1: its place in the group

 private:
  void ShowSelected(bool selected);

  Ref<SceneObject> _selectButton, _selected;  // how the tab looks, without and with its page shown
  Ref<SceneObject> _content;                  // its page; may be made later
};

}  // namespace game
