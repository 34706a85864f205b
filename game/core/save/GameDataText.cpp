// Reads and writes the document's JSON text. It has a reader of its own because stored copies hold
// what strict ones refuse: line breaks inside texts, lone backslashes, numbers as words.
#include <charconv>
#include <cmath>
#include <optional>

#include "engine/core/Letters.h"
#include "engine/core/Numbers.h"
#include "game/core/save/GameData.h"
#include "game/core/save/ValueText.h"

namespace game {
namespace {

struct Member;
struct Node {
  enum Kind { Object, Text, Number, Other } kind = Other;
  std::string text;
  double number = 0;
  std::vector<Member> members;
};
struct Member {
  std::string name;
  Node value;
};

class Reader {
 public:
  explicit Reader(std::string_view text) : text_(text) {}

  // Behind the end of one that lost a bracket stands what belongs in it.
  Node ReadAll() {
    Node all = Read();
    if (text_.find_first_not_of(" \t\r\n", at_) != std::string_view::npos) Fail("it goes on");
    return all;
  }

  Node Read(int depth = 0) {
    if (depth > 100) Fail("too many levels");
    Node node;
    const char c = Next();
    if (c == '{') {
      ++at_;
      node.kind = Node::Object;
      while (Next() != '}') {
        if (text_[at_] == ',') {
          ++at_;
          continue;
        }
        node.members.emplace_back().name = ReadText();
        Expect(':');
        node.members.back().value = Read(depth + 1);
      }
      ++at_;
    } else if (c == '[') {  // the document has none, but a later one may
      ++at_;
      while (Next() != ']')
        if (text_[at_] == ',')
          ++at_;
        else
          Read(depth + 1);
      ++at_;
    } else if (c == '"') {
      node.kind = Node::Text;
      node.text = ReadText();
    } else {
      const size_t end = std::min(text_.find_first_of(",}] \t\r\n", at_), text_.size());
      if (end == at_) Fail("no value");
      if (const auto number = Parse<double>(text_.substr(at_, end - at_))) {
        node.kind = Node::Number;
        node.number = *number;
      }
      at_ = end;  // a word, or a number that is none, counts as missing
    }
    return node;
  }

 private:
  [[noreturn]] void Fail(const char* what) const {
    throw GameData::Unreadable(std::string(what) + " at " + std::to_string(at_));
  }
  char Next() {
    while (at_ < text_.size() &&
           std::string_view(" \t\r\n").find(text_[at_]) != std::string_view::npos)
      ++at_;
    if (at_ >= text_.size()) Fail("the text ends");
    return text_[at_];
  }
  void Expect(char c) {
    if (Next() != c) Fail("something else was expected");
    ++at_;
  }

  std::string ReadText() {
    Expect('"');
    std::string out;
    for (;;) {
      const size_t stop = text_.find_first_of("\"\\", at_);
      if (stop == std::string_view::npos) Fail("a text without its end");
      out += text_.substr(at_, stop - at_);
      at_ = stop + 1;
      if (text_[stop] == '"') return out;
      if (at_ >= text_.size()) Fail("a text without its end");
      const char c = text_[at_++];
      constexpr std::string_view kNames = "\"\\/bfnrt", kMeanings = "\"\\/\b\f\n\r\t";
      if (const size_t i = kNames.find(c); i != std::string_view::npos)
        out += kMeanings[i];
      else if (c == 'u')
        AddCodePoint(out);
      else
        (out += '\\') += c;  // written before backslashes were marked
    }
  }

  unsigned ReadHex() {
    unsigned code = 0;
    const std::string_view digits = text_.substr(at_, 4);
    const char* end = digits.data() + digits.size();
    if (digits.size() < 4 || std::from_chars(digits.data(), end, code, 16).ptr != end)
      Fail("a wrong character code");
    at_ += 4;
    return code;
  }
  void AddCodePoint(std::string& out) {
    unsigned code = ReadHex();
    if (code >= 0xd800 && code < 0xdc00 && text_.substr(at_, 2) == "\\u") {
      at_ += 2;
      code = 0x10000 + ((code - 0xd800) << 10) + (ReadHex() - 0xdc00);
    }
    AppendLetter(out, code);
  }

  std::string_view text_;
  size_t at_ = 0;
};

const Node* Find(const Node& node, std::string_view name) {
  for (const Member& m : node.members)
    if (m.name == name) return &m.value;
  return nullptr;
}
const Node& Needed(const Node& node, std::string_view name, const char* type) {
  if (const Node* found = Find(node, name)) return *found;
  throw GameData::Unreadable(std::string("JSONObject missing fields, cannot deserialize to ") +
                             type);
}

// Of coins. One that is not finite, or beyond counting, would spoil the sum for good.
constexpr double kCountable = 9e15;
std::optional<double> AsCount(const Node* node) {
  if (!node || node->kind != Node::Number || !(std::abs(node->number) <= kCountable))
    return std::nullopt;
  return node->number;
}
int64_t AsStamp(const Node& node) {
  int64_t stamp = 0;
  std::from_chars(node.text.data(), node.text.data() + node.text.size(), stamp);
  return stamp;
}

SyncableItem ReadItem(const Node& node) {
  constexpr const char* kMetaData = "SyncableItemMetaData";
  const auto text = [](const Node* found) { return found ? found->text : std::string(); };
  SyncableItem item;
  item.ValueString = text(Find(node, "_vs"));  // old builds left out texts that were never set
  const Node& data = Needed(node, "_md", "SyncableItem");
  item.DefaultValue = text(Find(data, "dV"));
  item.DataType = Parse<DataType>(Needed(data, "dT", kMetaData).text).value_or(DataType::Bool);
  item.PersistenceType =
      Parse<PersistenceType>(Needed(data, "pT", kMetaData).text).value_or(PersistenceType::Latest);
  item.Timestamp = AsStamp(Needed(data, "tS", kMetaData));
  return item;
}

// False when a device's record, or a part of it, could not be read.
bool ReadCurrency(const Node& node, SyncableCurrency& currency) {
  const auto read = [&](const std::string& device, const Node* added, const Node* taken) {
    const auto additions = AsCount(added), subtractions = AsCount(taken);
    if (additions) currency[device] = {*additions, subtractions.value_or(0)};
    return additions && subtractions;
  };
  bool whole = true;
  if (Find(node, "cID") && Find(node, "cData")) {
    for (const auto& [device, value] : Find(node, "cData")->members)
      whole &= read(device, Find(value, "cdAdd"), Find(value, "cdSub"));
    return whole;
  }
  // The older form: additions and subtractions apart, each sum with a date.
  static const Node none{.kind = Node::Number};
  const Node& subtractions = Needed(node, "s", "SyncableCurrency");
  for (const auto& [device, value] : Needed(node, "a", "SyncableCurrency").members) {
    const Node* taken = Find(subtractions, device);
    whole &= read(device, Find(value, "v"), taken ? Find(*taken, "v") : &none);
  }
  return whole;
}

void AddText(std::string& out, std::string_view text) {
  out += '"';
  size_t from = 0;
  for (size_t i = 0; i < text.size(); ++i) {
    const char c = text[i];
    if (c != '"' && c != '\\' && static_cast<unsigned char>(c) >= ' ') continue;
    out += text.substr(from, i - from);
    from = i + 1;
    out += '\\';
    if (c == '\n')
      out += 'n';
    else if (c == '"' || c == '\\')
      out += c;
    else
      out += {'u', '0', '0', c < 16 ? '0' : '1', "0123456789abcdef"[c & 15]};
  }
  out += text.substr(from);
  out += '"';
}

void AddNumber(std::string& out, double v) {
  if (std::isfinite(v))
    out += ToValueText(std::clamp(v, -kCountable, kCountable));
  else
    out += std::isnan(v) ? "\"NaN\"" : v > 0 ? "\"INFINITY\"" : "\"NEGINFINITY\"";
}

}  // namespace

GameData::GameData(const std::string& json) {
  if (json.empty()) return;
  const Node root = Reader(json).ReadAll();
  for (const auto& [key, node] : Needed(root, "SIs", "GameData").members) {
    try {
      SyncableItem item = ReadItem(node);
      SyncableItems[key] = std::move(item);
    } catch (const Unreadable&) {
      Lost.push_back(key);
    }
  }
  for (const auto& [id, node] : Needed(root, "SCs", "GameData").members) {
    try {
      if (!ReadCurrency(node, SyncableCurrencies[id])) Lost.push_back(id);
    } catch (const Unreadable&) {
      Lost.push_back(id);
    }
  }
}

// Values stand as "key":{...}}, currencies have one more level. What looks alike within them has
// none of their members.
GameData GameData::Rescue(const std::string& json) {
  constexpr std::string_view kStart = "\":{\"";
  const std::string_view text = json;
  GameData found;
  for (size_t at = text.find(kStart); at != std::string_view::npos;
       at = text.find(kStart, at + 1)) {
    const size_t name = at == 0 ? std::string_view::npos : text.rfind('"', at - 1);
    const size_t end = text.find("}}", at);
    if (name == std::string_view::npos || end == std::string_view::npos) continue;
    try {
      const std::string key = Reader(text.substr(name, at + 1 - name)).Read().text;
      const Node node = Reader(text.substr(at + 2, end + 3 - (at + 2))).Read();
      if (Find(node, "_md"))
        found.SyncableItems[key] = ReadItem(node);
      else if (Find(node, "cData"))
        ReadCurrency(node, found.SyncableCurrencies[key]);
    } catch (const Unreadable&) {
      continue;  // damaged
    }
  }
  return found;
}

std::string GameData::Serialize() const {
  static size_t lastSize = 0;  // saves growing the text anew each time
  std::string out;
  out.reserve(lastSize + 1000);
  out += "{\"SIs\":{";
  for (const auto& [key, item] : SyncableItems) {
    if (out.back() != '{') out += ',';
    AddText(out, key);
    out += ":{\"_vs\":";
    AddText(out, item.ValueString);
    ((out += ",\"_md\":{\"pT\":\"") += ToString(item.PersistenceType)) += "\",\"dT\":\"";
    (out += ToString(item.DataType)) += "\",\"dV\":";
    AddText(out, item.DefaultValue);
    char stamp[24];
    const char* end = std::to_chars(stamp, stamp + sizeof stamp, item.Timestamp).ptr;
    out += ",\"tS\":\"";
    out.append(stamp, static_cast<size_t>(end - stamp));
    out += "\"}}";
  }
  out += "},\"SCs\":{";
  for (const auto& [id, currency] : SyncableCurrencies) {
    if (out.back() != '{') out += ',';
    AddText(out, id);
    out += ":{\"cID\":";
    AddText(out, id);
    out += ",\"cData\":{";
    for (const auto& [device, value] : currency) {
      if (out.back() != '{') out += ',';
      AddText(out, device);
      out += ":{\"cdAdd\":";
      AddNumber(out, value.Additions);
      out += ",\"cdSub\":";
      AddNumber(out, value.Subtractions);
      out += '}';
    }
    out += "}}";
  }
  out += "}}";
  lastSize = out.size();
  return out;
}

}  // namespace game
