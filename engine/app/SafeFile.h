#pragma once
#include <string>
#include <string_view>

namespace engine {

// Files with what the player owns. Only the player can read them. Each is written whole or not at
// all; when it does not work that is false, with the reason in errno, and nothing unfinished stays
// behind: on a full disk the save needs that room.
class SafeFile {
 public:
  // Returns once the disk has it: it is whole also when the battery dies meanwhile.
  static bool Write(const std::string& file, std::string_view bytes);
  // Does not wait for the disk: for what is written often, or can be had again.
  static bool WriteQuickly(const std::string& file, std::string_view bytes);
  static bool Sync(const std::string& file);  // returns once the disk has it, or a folder's names

  // Gives a damaged file another name, so that nothing overwrites what may still be saved from it.
  static void KeepAside(const std::string& file);
};

}  // namespace engine
