#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

// News of badges: the first ones, with the way to the shop, or those for new stops of the map.
// Each notice is made anew and goes when it is put away.
class BadgeNotice : public Component {
  COMPONENT(BadgeNotice, Component)
 public:
  void InitTutorial();  // also gives the badges that the player begins with, once
  void InitMapUpdate();
  void InitMapUpdateAll(int num);
  void OnTutorialGo();
  void Close();

 private:
  void HideAll();
  void ShowMapUpdate(int badges, const char* term);

  Needed<Text> amount, tutorialTitle2, updateText;
  Needed<SceneObject> tutorialNode, btnTutorialGo;
  Needed<SceneObject> mapUpdateNode, btnBack;
};

}  // namespace game
