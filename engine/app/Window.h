#pragma once

namespace engine {

class TouchFile;

// What the system tells the program: the mouse as a finger, touches, keys, size and focus.
class Window {
 public:
  static void TakeEvents(TouchFile* record);  // hands them to Input, Screen and World
};

}  // namespace engine
