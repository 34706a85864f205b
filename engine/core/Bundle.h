#pragma once
#include <map>
#include <memory>
#include <string>

namespace engine {

// A folder of assets in one file, to be downloaded. While it is open its files are found like all
// others, before those that came with the program.
//
// The file begins with one line, "bundle 1 " and the check sum of all that follows: a line of JSON
// with the path and length of each asset, then the assets one after another.
class Bundle {
 public:
  static std::string Pack(const std::string& folder);  // the same assets give the same bytes
  static bool IsWhole(const std::string& file);
  // Null, and the reason in the log, when the file is damaged. One that is open is shared.
  static std::shared_ptr<Bundle> Open(const std::string& file);
  ~Bundle();

  // Below these folders lie the bundles that are made with the game, each in a folder named after
  // the path that it is asked for with: "bundles/worlds/greatwall" beside assets/.
  static std::map<std::string, std::string> Sources();  // path -> folder
  // Packs them all, as the server shall hold them. False when one cannot be written.
  static bool PackAll(const std::string& into);

  // The resource path of an asset that is named in any letter case and with any ending; empty when
  // the bundle has none of that name.
  std::string Find(const std::string& asset) const;

 private:
  Bundle() = default;
  std::string folder_;                        // where its assets lie while it is open
  std::map<std::string, std::string> paths_;  // by name in lower case
};

}  // namespace engine
