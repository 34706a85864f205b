#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// The store's page of gift packs.
class GiftListView : public Component {
  COMPONENT(GiftListView, Component)
 public:
  void RefreshView();

 protected:
  void OnCreate() override;
  void OnDestroy() override;
  void OnEnable() override;

 private:
  Routine ReportPacks();
  Needed<SceneObject> _content, templateItem;
};

}  // namespace game
