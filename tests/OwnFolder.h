#pragma once
#include <unistd.h>

#include <filesystem>
#include <string>

// A folder for the data of one game, gone afterwards: never the progress of who plays here.
struct OwnFolder {
  explicit OwnFolder(const std::string& program)
      : path((std::filesystem::temp_directory_path() / (program + std::to_string(getpid())))
                 .string()) {
    std::filesystem::create_directories(path);
  }
  ~OwnFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(path, ignored);
  }
  OwnFolder(const OwnFolder&) = delete;
  OwnFolder& operator=(const OwnFolder&) = delete;

  const std::string path;
};
