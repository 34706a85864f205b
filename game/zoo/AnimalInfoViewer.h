#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"
#include "game/zoo/InfoViewType.h"

namespace game {

class InfoViewBase;
class ZooEnclosureSection;

// What the zoo tells of an animal or its enclosure.
class AnimalInfoViewer : public Component {
  COMPONENT(AnimalInfoViewer, Component)
 public:
  InfoViewBase* GetInfoView(InfoViewType type) const;            // null if missing
  void Show(InfoViewType type, ZooEnclosureSection* enclosure);  // nothing for no enclosure
  void Hide();
};

}  // namespace game
