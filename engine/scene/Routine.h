#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

#include "engine/core/Object.h"

namespace engine {

class Component;

// What a routine waits for.
struct Wait {
  enum Kind { Frame, Scaled, Unscaled, FrameEnd, FixedStep, Condition } kind = Frame;
  double seconds = 0;
  std::function<bool()> condition;
};
inline Wait NextFrame() { return {}; }
inline Wait EndOfFrame() { return {Wait::FrameEnd, 0, {}}; }  // after drawing
inline Wait NextFixedStep() { return {Wait::FixedStep, 0, {}}; }
inline Wait Seconds(double s) { return {Wait::Scaled, s, {}}; }  // none or less: goes on at once
inline Wait UnscaledSeconds(double s) { return {Wait::Unscaled, s, {}}; }
inline Wait Until(std::function<bool()> condition) {  // tested at once, then once a frame
  return {Wait::Condition, 0, std::move(condition)};
}

// A long sequence that waits and goes on. Write it as a member of a component (or a free function)
// that returns Routine and uses co_await; take arguments by value, and never write it as a lambda
// that captures. A Routine is a handle: copies mean the same sequence.
//
// StartRoutine on a component runs it to its first wait at once. The component owns it: it ends
// when the component's object is deactivated or destroyed. `co_await other` runs `other` inline,
// or, when it was started elsewhere, waits until it has ended. What must be undone when a routine
// is ended early belongs into the destructor of a local.
class Routine {
 public:
  struct promise_type;
  using Coroutine = std::coroutine_handle<promise_type>;
  struct State {
    Coroutine root;
    Coroutine top;  // the innermost sequence, the one that waits
    Wait wait;
    double due = 0;
    int64_t waitedInFrame = -1;
    Ref<Component> owner;
    bool started = false, done = false, paused = false, running = false, ended = false;
    ~State();
  };

  Routine() = default;
  explicit operator bool() const { return state_ != nullptr; }
  bool running() const { return state_ && state_->started && !state_->done && !state_->paused; }
  bool done() const { return !state_ || state_->done; }
  friend bool operator==(const Routine& a, const Routine& b) { return a.state_ == b.state_; }

  struct promise_type {
    State* state = nullptr;  // of the started routine that this sequence runs in
    State* own = nullptr;
    Coroutine caller;     // the sequence that awaits this one inline
    Ref<Component> self;  // the component whose code runs
    bool isMember = false;
    std::exception_ptr error;

    promise_type() = default;
    template <class Self, class... A>
    explicit promise_type(Self&& self, A&&...);
    Routine get_return_object();
    std::suspend_always initial_suspend() noexcept { return {}; }
    struct Final {
      bool await_ready() noexcept { return false; }
      std::coroutine_handle<> await_suspend(Coroutine h) noexcept;
      void await_resume() noexcept {}
    };
    Final final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    struct WaitAwaiter {
      promise_type& promise;
      Wait wait;
      bool await_ready();
      void await_suspend(Coroutine h);
      void await_resume() {}
    };
    WaitAwaiter await_transform(Wait wait) { return {*this, std::move(wait)}; }
    struct RoutineAwaiter;
    RoutineAwaiter await_transform(Routine other);
  };

 private:
  friend class Routines;
  explicit Routine(std::shared_ptr<State> state) : state_(std::move(state)) {}
  std::shared_ptr<State> state_;
};

struct Routine::promise_type::RoutineAwaiter {
  promise_type& promise;
  Routine other;
  bool inlined = false;
  bool await_ready() { return other.done(); }
  std::coroutine_handle<> await_suspend(Coroutine h);
  void await_resume();
  ~RoutineAwaiter();
};

// The engine's list of running routines.
class Routines {
 public:
  static void Start(Component* owner, const Routine& routine);  // a paused one goes on
  // Keeps its place; a wait under way is dropped. One that another awaits inline goes with that.
  static void Pause(const Routine& routine);
  // For good: its locals are destroyed, its caller goes on.
  static void End(const Routine& routine);
  static void EndAllOf(const Component* owner);
  static void EndOrphans();  // those whose owner is gone or inactive
  static void RunFrame();
  static void RunFrameEnd();
  static void RunFixedStep();
  static void Clear();
  static int Count();

 private:
  static void Resume(const std::shared_ptr<Routine::State>& state);
  static void End(Routine::State& state);
  static void RunDue(bool (*due)(Routine::State&));
};

inline Routine::promise_type::RoutineAwaiter Routine::promise_type::await_transform(Routine other) {
  return {*this, std::move(other)};
}

inline Component* AsComponent(Component* c) { return c; }
inline Component* AsComponent(const void*) { return nullptr; }
Ref<Component> RefTo(Component* c);

template <class Self, class... A>
Routine::promise_type::promise_type(Self&& s, A&&...) {
  // The compiler hands a member coroutine's *this over as the first argument.
  if constexpr (!std::is_pointer_v<std::remove_reference_t<Self>>) {
    if (Component* c = AsComponent(&s)) {
      self = RefTo(c);
      isMember = true;
    }
  }
}

}  // namespace engine
