#include "game/core/KaltoAsync.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/core/Log.h"
#include "engine/scene/World.h"

namespace game {
namespace {

const std::thread::id mainThread = std::this_thread::get_id();

class Pool {
 public:
  ~Pool() {
    {
      const std::lock_guard lock(mutex_);
      quitting_ = true;
    }
    wake_.notify_all();
    for (std::thread& t : threads_) t.join();
  }

  void Run(KaltoAsync::AsyncFunction action) {
    const std::lock_guard lock(mutex_);
    waiting_.push_back(std::move(action));
    if (idle_ < waiting_.size() && threads_.size() < kMost)
      threads_.emplace_back([this] { Work(); });
    wake_.notify_one();
  }

 private:
  static constexpr size_t kMost = 4;

  void Work() {
    std::unique_lock lock(mutex_);
    for (;;) {
      ++idle_;
      wake_.wait(lock, [this] { return quitting_ || !waiting_.empty(); });
      --idle_;
      if (quitting_) return;
      const KaltoAsync::AsyncFunction action = std::move(waiting_.front());
      waiting_.pop_front();
      lock.unlock();
      try {
        action();
      } catch (...) {
        // The log belongs to the main thread.
        World::Post([error = std::current_exception()] { std::rethrow_exception(error); });
      }
      lock.lock();
    }
  }

  std::mutex mutex_;
  std::condition_variable wake_;
  std::deque<KaltoAsync::AsyncFunction> waiting_;
  std::vector<std::thread> threads_;
  size_t idle_ = 0;
  bool quitting_ = false;
};

}  // namespace

void KaltoAsync::RunOnAsyncThread(AsyncFunction action) {
  static Pool pool;
  pool.Run(std::move(action));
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
