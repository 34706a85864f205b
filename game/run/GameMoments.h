#pragma once
#include <vector>

namespace game {

// What happens to the game as a whole, and what every room then does, in order. A feature that
// wants to know of one adds its line in GameMoments.cpp; start-up and transitions only tell the
// moment.
enum class GameMoment {
  // The zoo is there, still covered: when the game starts (one line a frame, so that the bar
  // moves), after a run, or because the player went to the other airship.
  ZooAtStart,
  ZooAfterRun,
  ZooOfOtherAirship,
  // The player has arrived in it: popups may come.
  ArrivedAfterRun,
  ArrivedAtOtherAirship,
  // A run's world is about to load, from the zoo or from another run; then its herd runs, still
  // covered.
  RunFromZooLoads,
  RunFromRunLoads,
  RunFromZooReady,
  RunFromRunReady,
  RunShown,   // what rooms show over a run comes,
  RunHidden,  // and goes
  RunBegins,  // the rider has landed and rides
  RunAgain,   // in the same world, which has begun anew
  RunEnds     // its books are closed
};

class GameMoments {
 public:
  using Line = void (*)();
  static std::vector<Line> LinesOf(GameMoment moment);
  static void Tell(GameMoment moment);
};

}  // namespace game
