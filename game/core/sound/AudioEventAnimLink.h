#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

struct AudioEventSelector {
  std::string id;         // the name that a movement calls
  std::string soundFile;  // the sound event that it means
};
RECORD(AudioEventSelector, id, soundFile)

// The sounds that a model's movements call by name.
class AudioEventAnimLink : public Component {
  COMPONENT(AudioEventAnimLink, Component)
 public:
  void PlayAudioWithID(std::string id);
  void PlayEffect(int i);
  void PlayNoEffect() {}

 protected:
  void OnCreate() override;

 private:
  std::vector<AudioEventSelector> events;
  std::map<std::string, int> effectDict;  // the first with that id counts
};

}  // namespace game
