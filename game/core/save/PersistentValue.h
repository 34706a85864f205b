#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// How a saved value takes another one. From code: Latest and HighestAndLatest take every value.
// From another device's copy: Latest takes the one saved later, HighestAndLatest the greater one.
// A longer text counts as greater, and true as greater than false.
NAMED_ENUM(PersistenceType, Latest, Highest, Lowest, HighestAndLatest)

// A value that outlives the program and travels to the player's other devices. A feature declares
// it as a field or makes it on first use:
//   CloudInt totalMoneyEarned{"totalMoneyEarned", PersistenceType::Highest};
// changes it, and then asks for Cloud::Provider().Storage.Save().
//
// All values made with one key are the same value, so a template and its copies agree, and what a
// destroyed object left unsaved is still there for its successor. After a change of the account
// they all show that account's progress. Never make one as a global: the settings are not open by
// then.
template <class T>
class PersistentValue {
 public:
  PersistentValue(const std::string& key, PersistenceType type, const T& value = T())
      : PersistentValue(key, value, value, type) {}
  PersistentValue(const std::string& key, const T& value, PersistenceType type)
      : PersistentValue(key, value, value, type) {}
  // With isPreInitData the value is read but never saved: each run of the program decides it anew.
  PersistentValue(const std::string& key, const T& value, const T& defaultValue,
                  PersistenceType type, bool isPreInitData = false);

  const T& Value() const;
  void SetValue(const T& value);  // keeps the old one where the type refuses the new
  void Reset();                   // to the default, whatever the type
  const std::string& Key() const;

 private:
  struct Shared;
  std::shared_ptr<Shared> shared_;
};

using CloudBool = PersistentValue<bool>;
using CloudInt = PersistentValue<int32_t>;
using CloudUInt = PersistentValue<uint32_t>;
using CloudFloat = PersistentValue<float>;
using CloudDouble = PersistentValue<double>;
using CloudString = PersistentValue<std::string>;

extern template class PersistentValue<bool>;
extern template class PersistentValue<int32_t>;
extern template class PersistentValue<uint32_t>;
extern template class PersistentValue<float>;
extern template class PersistentValue<double>;
extern template class PersistentValue<std::string>;

}  // namespace game
