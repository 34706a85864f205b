#pragma once
#include <functional>

#include "game/Game.h"

namespace game {

// Work beside the main thread, such as reading photo files. What an action throws is logged.
class KaltoAsync {
 public:
  using AsyncFunction = std::function<void()>;
  // At most four at once, the others wait in their order. At the program's end those that wait are
  // dropped and those that run are waited for.
  static void RunOnAsyncThread(AsyncFunction action);
  static void RunOnMainThread(AsyncFunction action);  // at the start of the next frame
  static bool IsMainThread();
};

// Where answers from other threads enter the game.
class KaltoRequestSyncQueue {
 public:
  // On the main thread at once, from any other in the next frame.
  static void Enqueue(std::function<void()> action);
};

}  // namespace game
