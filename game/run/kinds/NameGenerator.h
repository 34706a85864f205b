#pragma once
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Gives captured animals their names. Languages with lists of their own in assets/Names/<code>/
// draw a line from them; for all others names are put together from English words.
class NameGenerator : public Component {
  COMPONENT(NameGenerator, Component)
 public:
  void Init();  // reads the lists of the player's language; again when it has changed
  std::string GenerateName(const std::string& genderString);  // "m", or any other: female
  static std::string NewName();  // of either gender, which it begins with: "mRusty"

  // A word that is no longer than that, if a short walk finds one, and sometimes begins with a
  // letter; '0' asks for none.
  static std::string GetWordFromList(const std::vector<std::string>& wordList, int maxCharLength,
                                     char alliteration);

 protected:
  void OnStart() override { Init(); }

 private:
  using Words = std::vector<std::string>;
  struct Gender {
    Words names, petNames, titles;
  };
  static Words Read(const std::string& path);
  std::string Compose(const Gender& words) const;

  bool englishAsBackup_ = false;
  Words localisedNamesMale_, localisedNamesFemale_;
  Gender male_, female_;  // English
  Words surnames_, suffixes_;
};

}  // namespace game
