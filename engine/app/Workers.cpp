#include "engine/app/Workers.h"

#include "engine/scene/World.h"

namespace engine {

Workers::Workers(size_t most) : most_(most) {
  World::quitting();  // makes the world, to which results are posted: so it outlives the threads
}

Workers::~Workers() {
  {
    const std::lock_guard lock(mutex_);
    stopping_ = true;
  }
  wake_.notify_all();
  for (std::thread& t : threads_) t.join();
}

void Workers::Add(std::function<void()> job) {
  {
    const std::lock_guard lock(mutex_);
    jobs_.push_back(std::move(job));
    if (idle_ < jobs_.size() && threads_.size() < most_) threads_.emplace_back([this] { Work(); });
  }
  wake_.notify_one();
}

void Workers::Work() {
  std::unique_lock lock(mutex_);
  for (;;) {
    ++idle_;
    wake_.wait(lock, [this] { return stopping_ || !jobs_.empty(); });
    --idle_;
    if (stopping_) return;
    auto job = std::move(jobs_.front());
    jobs_.pop_front();
    lock.unlock();
    try {
      job();
    } catch (...) {
      // The log belongs to the main thread.
      World::Post([error = std::current_exception()] { std::rethrow_exception(error); });
    }
    job = nullptr;  // what it holds may ask for another job as it goes
    lock.lock();
  }
}

}  // namespace engine
