#pragma once
#include <string>
#include <string_view>

namespace engine {

// Files with what the player owns. Only the player can read them.
class SafeFile {
 public:
  // Whole or not at all, also when the battery dies meanwhile; false with the reason in errno.
  static bool Write(const std::string& file, std::string_view bytes);
  // The same without the guarantee: quicker, for a file that gets its place later.
  static bool WritePart(const std::string& file, std::string_view bytes);
  static bool Sync(const std::string& file);  // returns once the disk has it, or a folder's names

  // Gives a damaged file another name, so that nothing overwrites what may still be saved from it.
  static void KeepAside(const std::string& file);
};

}  // namespace engine
