#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class DebugOptionRow;
struct DebugCategory;
struct DebugOption;

// The window with all of SROptions: categories that open at a tap, in them the options and actions.
class DebugConsole : public Component {
  COMPONENT(DebugConsole, Component)
 public:
  // Makes way for a screen that the action has opened.
  void Run(const DebugOption& action);

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Toggle(const DebugCategory& category, SceneObject* place);
  void Refresh();
  SceneObject* TemplateFor(const DebugOption& option) const;

  Needed<SceneObject> list, category, action, toggle, slider, field, note;
  std::vector<Ref<DebugOptionRow>> rows_;  // of the categories that were opened
  int listener_ = 0;
};

// Opens it: a small tab over the screens, or the key F1 where there is one, also during a ride.
class DebugTab : public Component {
  COMPONENT(DebugTab, Component)
 public:
  void Open();

 protected:
  void OnUpdate() override;

 private:
  Needed<SceneObject> face;  // hidden while all touches are the rider's
};

}  // namespace game
