#pragma once
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class AnimalMeta;
class DecorationData;

// The shelters of an enclosure, of which one shows.
class ZooEnclosureShelters : public Component {
  COMPONENT(ZooEnclosureShelters, Component)
 public:
  virtual SceneObject* ShowShelterForLevel(int level);  // null for none
  virtual SceneObject* ShowShelterForChristmas(AnimalMeta* kind, DecorationData* decoration,
                                               int level, const std::string& path);
  int Count() const { return static_cast<int>(shelters.size()); }
  SceneObject* GetShelterAtIdx(int idx) const;  // the nearest there is; null without any

  std::vector<Ref<SceneObject>> shelters;  // by level
  bool preventRotation = false;

 protected:
  void OnCreate() override;

 private:
  Routine SetUp();
  Ref<SceneObject> tempHome;  // of an equipped skin
};

}  // namespace game
