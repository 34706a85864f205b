#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class Animal;
class EffectsEvent;
class Player;

struct EffectsEventSelector {
  std::string id;             // the name that a movement calls
  Ref<Transform> target;      // where; none: the animal itself
  bool parentEffect = false;  // moves along
  Ref<EffectsEvent> effectPrefab;
};

// The effects that the movements of an animal or of the rider call by name or number.
class EffectsEventAnimLink : public Component {
  COMPONENT(EffectsEventAnimLink, Component)
 public:
  void PlayEffect(int index);
  void PlayEffectWithID(std::string id);
  void PlayNoEffect() {}

 protected:
  void OnCreate() override;

 private:
  Ref<Player> player;
  std::vector<EffectsEventSelector> events;
  Ref<Animal> sourceAnimal;
  std::map<std::string, int> effectDict;  // the first with that id counts
};

}  // namespace game
