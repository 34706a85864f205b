#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class TabGroup;

// The window of the boss challenge: a page to choose a boss, and one to exchange presents.
class BossMainUI : public Component {
  COMPONENT(BossMainUI, Component)
 public:
  static constexpr int TAG_PAGE_CHALLENGE = 0, TAG_PAGE_EXCHANGE = 1;
  void OpenExchangeUI();
  void OnHelpClick();
  void OnBackClick();

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  void OnTabPageClick(const std::string& name, int index);
  static SceneObject* CreatePageContext(Transform* parent, const std::string& name, int index);
  Routine TurnToExchange();
  Needed<SceneObject> catchPanel;  // only beside the bosses
  Needed<TabGroup> tabGroup;       // its tabs name the templates of their pages
};

}  // namespace game
