#include "game/core/KaltoAsync.h"

#include <thread>

#include "engine/app/Workers.h"
#include "engine/scene/World.h"

namespace game {
static const std::thread::id mainThread = std::this_thread::get_id();

void KaltoAsync::RunOnAsyncThread(AsyncFunction action) {
  static Workers workers(4);
  workers.Add(std::move(action));
}
void KaltoAsync::RunOnMainThread(AsyncFunction action) { World::Post(std::move(action)); }
bool KaltoAsync::IsMainThread() { return std::this_thread::get_id() == mainThread; }

void KaltoRequestSyncQueue::Enqueue(std::function<void()> action) {
  if (KaltoAsync::IsMainThread())
    action();
  else
    World::Post(std::move(action));
}

}  // namespace game
