#pragma once
#include <string>

#include "engine/ui/Image.h"
#include "game/Game.h"

namespace game {

// One upgrade in the row that the space map shows.
class SpaceMissionProgressNode : public Component {
  COMPONENT(SpaceMissionProgressNode, Component)
 public:
  enum class NodePosition { start, middle, end };  // in the row
  void SetComplete(NodePosition position) { Paint(colorComplete, position); }
  void SetIncomplete(NodePosition position) { Paint(colorIncomplete, position); }
  void SetupBarExtras(NodePosition position);

 private:
  void Paint(const std::string& colorName, NodePosition position);
  Ref<Image> node, barLeft, barRight, bar;
  std::string colorComplete = "spaceMap2", colorIncomplete = "spaceMap1";
};

}  // namespace game
