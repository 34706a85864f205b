#include "game/platform/SdkAnswer.h"

#include <nlohmann/json.hpp>
#include <stdexcept>

#include "engine/core/Letters.h"
#include "engine/core/Numbers.h"

namespace game {
namespace {

[[noreturn]] void Refuse(const char* key, const char* what) {
  throw std::runtime_error(std::string("the answer's \"") + key + "\" " + what);
}

std::string Trimmed(const std::string& text) {
  const char* blanks = " \t\r\n";
  const size_t first = text.find_first_not_of(blanks);
  return first == std::string::npos ? ""
                                    : text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

}  // namespace

Json SdkAnswer::Parse(const std::string& text) {
  Json answer = ParseJson(text);
  if (answer.is_discarded() || answer.is_null()) return nullptr;
  if (!answer.is_object()) throw std::runtime_error("the answer is no JSON object");
  return answer;
}

std::optional<int> SdkAnswer::ToInt(const std::string& text) {
  std::string digits = Trimmed(text);
  if (digits.starts_with('+') && !digits.starts_with("+-")) digits.erase(0, 1);
  return engine::Parse<int>(digits);
}

bool SdkAnswer::Has(const char* key) const {
  return object_.is_object() && object_.contains(key) && !object_[key].is_null();
}

SdkAnswer SdkAnswer::Object(const char* key) const {
  if (!Has(key) || !object_[key].is_object()) Refuse(key, "is no object");
  return SdkAnswer(object_[key]);
}

std::string SdkAnswer::Text(const char* key) const {
  if (!object_.is_object() || !object_.contains(key)) return "";
  const Json& value = object_[key];
  if (value.is_null()) Refuse(key, "is null");
  return TextOf(value);
}

int SdkAnswer::Int(const char* key) const {
  if (!object_.is_object() || !object_.contains(key)) return 0;
  const auto value = ToInt(Text(key));
  if (!value) Refuse(key, "is no whole number");
  return *value;
}

int SdkAnswer::RequiredInt(const char* key) const {
  if (!object_.is_object() || !object_.contains(key)) Refuse(key, "is missing");
  return Int(key);
}

int SdkAnswer::IntOr(const char* key, int otherwise) const {
  return ToInt(Text(key)).value_or(otherwise);
}

bool SdkAnswer::Bool(const char* key) const {
  const std::string word = Lowercase(Trimmed(Text(key)));
  if (word != "true" && word != "false" && object_.is_object() && object_.contains(key))
    Refuse(key, "is neither true nor false");
  return word == "true";
}

}  // namespace game
