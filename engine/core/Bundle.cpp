#include "engine/core/Bundle.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/core/Assets.h"
#include "engine/core/Digest.h"
#include "engine/core/Letters.h"
#include "engine/core/Log.h"

namespace engine {
namespace fs = std::filesystem;
namespace {

constexpr std::string_view kMark = "bundle 1 ";
constexpr size_t kSumLength = 64;
constexpr size_t kHead = kMark.size() + kSumLength + 1;

std::map<std::string, std::weak_ptr<Bundle>> opened;  // by file

// Everything behind the first line, if that line fits it.
std::optional<std::string_view> Content(std::string_view bytes) {
  if (bytes.size() < kHead || !bytes.starts_with(kMark) || bytes[kHead - 1] != '\n')
    return std::nullopt;
  const std::string_view content = bytes.substr(kHead);
  if (Sha256(content) != bytes.substr(kMark.size(), kSumLength)) return std::nullopt;
  return content;
}

// A bundle comes from elsewhere: none of its files may land outside its folder.
bool StaysInside(const fs::path& path) {
  return !path.empty() && path.is_relative() && path.has_filename() &&
         std::none_of(path.begin(), path.end(), [](const fs::path& part) { return part == ".."; });
}

bool Write(const fs::path& file, std::string_view bytes) {
  std::error_code ignored;
  fs::create_directories(file.parent_path(), ignored);
  std::ofstream out(file, std::ios::binary);
  out.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
  return static_cast<bool>(out.flush());
}

std::string WithoutEnding(const std::string& path) {
  return path.substr(0, path.find('.', path.rfind('/') + 1));
}

}  // namespace

std::string Bundle::Pack(const std::string& folder) {
  std::vector<std::string> paths;
  for (const auto& entry : fs::recursive_directory_iterator(folder))
    if (entry.is_regular_file())
      paths.push_back(fs::relative(entry.path(), folder).generic_string());
  std::sort(paths.begin(), paths.end());
  Json index = Json::array();
  std::string assets;
  for (const std::string& path : paths) {
    const auto bytes = Assets::ReadFile((fs::path(folder) / path).string());
    if (!bytes) throw std::runtime_error(path + " cannot be read");
    index.push_back({path, bytes->size()});
    assets += *bytes;
  }
  const std::string content = index.dump() + "\n" + assets;
  return std::string(kMark) + Sha256(content) + "\n" + content;
}

bool Bundle::IsWhole(const std::string& file) {
  const auto bytes = Assets::ReadFile(file);
  return bytes && Content(*bytes);
}

std::shared_ptr<Bundle> Bundle::Open(const std::string& file) {
  if (auto known = opened[file].lock()) return known;
  const std::string folder = file + ".open";
  std::error_code ignored;
  fs::remove_all(folder, ignored);  // of an earlier start of the program
  const auto damaged = [&](const std::string& why) {
    Log::Warning("The bundle {} cannot be opened: {}", file, why);
    fs::remove_all(folder, ignored);  // a half one is of no use, and takes room
    return nullptr;
  };
  const auto bytes = Assets::ReadFile(file);
  if (!bytes) return damaged("it cannot be read");
  const auto content = Content(*bytes);
  if (!content) return damaged("it is damaged");

  std::shared_ptr<Bundle> bundle(new Bundle);
  try {
    const size_t line = content->find('\n');
    const Json index = ParseJson(content->substr(0, line));
    if (!index.is_array()) return damaged("its list is wrong");
    std::string_view assets = content->substr(std::min(line, content->size() - 1) + 1);
    for (const Json& entry : index) {
      const std::string path = entry.at(0);
      const size_t length = entry.at(1);
      if (!StaysInside(path) || length > assets.size()) return damaged("its list is wrong");
      if (!Write(fs::path(folder) / path, assets.substr(0, length)))
        return damaged("there is no place for " + path);
      assets.remove_prefix(length);
      const std::string name = WithoutEnding(path);
      bundle->paths_.emplace(Lowercase(name), name);
    }
  } catch (const nlohmann::json::exception&) {
    return damaged("its list is wrong");
  }
  bundle->folder_ = folder;
  Assets::AddFolder(folder);
  opened[file] = bundle;
  return bundle;
}

Bundle::~Bundle() {
  if (!folder_.empty()) Assets::RemoveFolder(folder_);
}

std::string Bundle::Find(const std::string& asset) const {
  const auto found = paths_.find(Lowercase(WithoutEnding(asset)));
  return found == paths_.end() ? "" : found->second;
}

std::map<std::string, std::string> Bundle::Sources() {
  std::map<std::string, std::string> sources;
  const fs::path all = fs::absolute(Assets::root()).parent_path() / "bundles";
  std::error_code ignored;
  for (const auto& kind : fs::directory_iterator(all, ignored))
    for (const auto& folder : fs::directory_iterator(kind.path(), ignored))
      sources[fs::relative(folder.path(), all).generic_string()] = folder.path().string();
  return sources;
}

bool Bundle::PackAll(const std::string& into) {
  bool good = true;
  for (const auto& [path, folder] : Sources()) {
    const std::string bytes = Pack(folder);
    if (!Write(fs::path(into) / path, bytes)) {
      Log::Error("The bundle {} cannot be written to {}", path, into);
      good = false;
    } else {
      Log::Info("{}: {} bytes", path, bytes.size());
    }
  }
  return good;
}

}  // namespace engine
