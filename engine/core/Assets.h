#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Json.h"

namespace engine {

// Files that a designer edits. A resource path is the file's path below assets/ without its ending.
class Assets {
 public:
  static void SetRoot(const std::string& folder);
  static const std::string& root();
  // Further folders, looked through before the root: opened content bundles.
  static void AddFolder(const std::string& folder);
  static void RemoveFolder(const std::string& folder);

  // Full path of the first file that exists with one of the endings; empty when there is none.
  static std::string FindFile(const std::string& path, const std::vector<std::string>& endings);
  static std::optional<std::string> ReadText(const std::string& path);  // ".txt", ".csv" or ".json"
  // One message with file and line when the text is not JSON.
  static std::optional<Json> ReadJson(const std::string& path);
  static std::optional<std::string> ReadFile(const std::string& fullPath);
  static std::vector<std::string> List(const std::string& folder,
                                       const std::string& ending);  // paths, sorted
  // "no model "x"; did you mean "y"?", for messages about a file that could not be read.
  static std::string Missing(const std::string& kind, const std::string& path,
                             const std::string& ending);
};

}  // namespace engine
