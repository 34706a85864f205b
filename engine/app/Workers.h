#pragma once
#include <atomic>
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

// A few threads that take jobs in their order. What a job throws is logged. At the program's end
// the jobs that wait are dropped and those that run are waited for.
class Workers {
 public:
  explicit Workers(size_t most);
  ~Workers();
  void Add(std::function<void()> job);  // from any thread
  bool stopping() const { return stopping_; }

 private:
  void Work();

  const size_t most_;
  std::mutex mutex_;
  std::condition_variable wake_;
  std::deque<std::function<void()>> jobs_;
  std::vector<std::thread> threads_;
  size_t idle_ = 0;
  std::atomic<bool> stopping_ = false;
};

}  // namespace engine
