#pragma once
#include <memory>
#include <string>

#include "engine/core/Json.h"
#include "game/Game.h"

namespace game {

// Base of the blocks that switch features online: {"open": "on", "region": "no_china"} and what a
// feature adds. A block that is missing or no JSON object leaves the feature off.
class OnlineDataBase {
 public:
  virtual ~OnlineDataBase() = default;
  static OnlineDataBase Create(const Json& dictionary);
  static OnlineDataBase Create(const std::string& text);

  // What the block does not name keeps its value. Anything but an object changes nothing.
  virtual void UpdateParamByDict(const Json& dictionary);
  virtual bool IsEnable() const;  // switched on, and for the player's language
  const Json& operator[](const std::string& key) const;  // null when the block has no such key

  // Null when the text holds no JSON object.
  static Json Parse(const std::string& text);

  bool IsOpen = false;
  std::string Region;  // a word of OnlineDataConstants; empty: everywhere

 protected:
  std::shared_ptr<const Json> dict;  // the last block
};

}  // namespace game
