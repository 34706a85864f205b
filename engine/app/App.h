#pragma once
#include <functional>
#include <string>

namespace engine {

// The program around the world: reads the command line, opens the window and runs the frames until
// someone asks it to end.
class App {
 public:
  // A program's whole main(). `scene` stands in for the first scene that assets/app.json names.
  static int Run(int count, const char* const* words, const std::string& scene = "");
  static std::string Option(const std::string& name);  // from the command line: "profile"

  // Calls that no component makes: before the first scene's objects are made, or right after, when
  // their creation hooks have run. For static initialisers.
  enum Moment { kBeforeFirstScene, kAfterFirstScene };
  static bool AtStart(Moment moment, std::function<void()> call);
  // --strict lets errors pass that begin so: they tell of what is meant to happen.
  static void Expect(const std::string& error);
  // What a recorded play is compared by: a line that says how the game stands.
  static bool TellState(std::function<std::string()> tell);
};

}  // namespace engine
