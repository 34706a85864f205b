#pragma once
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/core/economy/RewardInfo.h"

namespace engine {
class LayoutElement;
class Text;
}  // namespace engine

namespace game {

// What is in a pack.
class SpecialSaleInfoUI : public Component {
  COMPONENT(SpecialSaleInfoUI, Component)
 public:
  static void Open(const std::string& name, const std::vector<RewardInfoRef>& contents);
  void RefreshView(const std::string& name, const std::vector<RewardInfoRef>& contents);

 protected:
  void OnCreate() override;

 private:
  void Close();
  std::string closesOn;  // a message of the event bus
  Needed<Text> title;
  Needed<LayoutElement> room;      // of the list, which scrolls when it is long
  Needed<SceneObject> list, line;  // and the template of its lines
};

}  // namespace game
