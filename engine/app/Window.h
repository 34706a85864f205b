#pragma once

namespace engine {

// What the system tells the program: the mouse as a finger, touches, keys, size and focus.
class Window {
 public:
  static void TakeEvents();  // hands them to Input, Screen and World
};

}  // namespace engine
