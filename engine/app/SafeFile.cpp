#include "engine/app/SafeFile.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <filesystem>

#include "engine/core/Log.h"

namespace engine {
namespace fs = std::filesystem;

static int CloseWith(int file, int error) {
  close(file);
  return errno = error;
}

static bool WriteAll(const std::string& file, std::string_view bytes) {
  const int f = open(file.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
  if (f < 0) return false;
  while (!bytes.empty()) {
    const ssize_t n = write(f, bytes.data(), bytes.size());
    if (n < 0 && errno == EINTR) continue;
    if (n <= 0) return CloseWith(f, n < 0 ? errno : EIO) == 0;
    bytes.remove_prefix(static_cast<size_t>(n));
  }
  return close(f) == 0;
}

bool SafeFile::Sync(const std::string& file) {
  const int f = open(file.c_str(), O_RDONLY | O_CLOEXEC);
  if (f < 0) return false;
  return CloseWith(f, fsync(f) == 0 ? 0 : errno) == 0;
}

static bool WriteWhole(const std::string& file, std::string_view bytes, bool sync) {
  const std::string writing = file + ".writing";
  if (WriteAll(writing, bytes) && (!sync || SafeFile::Sync(writing)) &&
      std::rename(writing.c_str(), file.c_str()) == 0)
    return true;
  const int error = errno;
  std::remove(writing.c_str());
  errno = error;
  return false;
}

bool SafeFile::Write(const std::string& file, std::string_view bytes) {
  if (!WriteWhole(file, bytes, true)) return false;
  Sync(fs::path(file).parent_path().string());
  return true;
}
bool SafeFile::WriteQuickly(const std::string& file, std::string_view bytes) {
  return WriteWhole(file, bytes, false);
}

void SafeFile::KeepAside(const std::string& file) {
  constexpr int kMost = 9;  // a disk that is failing must not fill up with them
  std::string aside;
  int i = 1;
  std::error_code error;
  do aside = file + ".unreadable-" + std::to_string(i);
  while (fs::exists(aside, error) && i++ < kMost);
  fs::rename(file, aside, error);
  Log::Warning("{} cannot be read; {}", file,
               error ? "it stays there: " + error.message() : "it is kept as " + aside);
}

}  // namespace engine
