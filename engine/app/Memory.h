#pragma once

namespace engine {

class Memory {
 public:
  // For moments when the screen is covered: forgets the pictures of what is gone, and those that
  // are not shown now.
  static void FreeUnused();
};

}  // namespace engine
