/*
 * Makes up animal names from word lists with one entry per line. Init must run first, as it
 * chooses between the language's own lists and the English ones. From its own lists a name is
 * picked whole, while in English Compose joins titles, names, surnames and suffixes by chance.
 */
#include "game/run/kinds/NameGenerator.h"

#include <algorithm>

#include "engine/core/Assets.h"
#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/scene/World.h"

namespace game {

FIELDS(NameGenerator)

constexpr int kLongestName = 11, kLongestTitle = 6, kLongestSuffix = 4;  // letters

NameGenerator::Words NameGenerator::Read(const std::string& path) {
  Words words;
  const std::string text = Assets::ReadText(path).value_or("");
  for (size_t from = 0; from < text.size();) {
    // The last line may lack a newline, in which case the text's end closes it. "Ann", an empty
    // line and "Bo" give two words, as empty lines are skipped.
    const size_t to = std::min(text.find('\n', from), text.size());
    if (to > from) words.push_back(text.substr(from, to - from));
    from = to + 1;
  }
  if (words.empty()) Log::Error("{}: there are no names", path);
  return words;
}

void NameGenerator::Init() {
  const std::string folder = "Names/" + Localisation::code() + "/";
  // The Male list alone decides whether a language has its own names.
  englishAsBackup_ =
      Localisation::code() == "en" || Assets::FindFile(folder + "Male", {".txt"}).empty();
  if (!englishAsBackup_) {
    localisedNamesMale_ = Read(folder + "Male");
    localisedNamesFemale_ = Read(folder + "Female");
    // Done once on loading, so GenerateName can hand the words out as they are.
    if (Localisation::rightToLeft())
      for (Words* words : {&localisedNamesMale_, &localisedNamesFemale_})
        for (std::string& name : *words) name = Localisation::FixRightToLeft(name);
    return;
  }
  male_ = {Read("Names/en/Male"), Read("Names/en/PetMale"), Read("Names/en/TitlesMale")};
  female_ = {Read("Names/en/Female"), Read("Names/en/PetFemale"), Read("Names/en/TitlesFemale")};
  surnames_ = Read("Names/en/Surnames");
  suffixes_ = Read("Names/en/Suffixes");
}

std::string NameGenerator::GenerateName(const std::string& genderString) {
  const bool isMale = genderString == "m";
  if (!englishAsBackup_) {
    const Words& names = isMale ? localisedNamesMale_ : localisedNamesFemale_;
    return names.empty() ? "" : Random::Pick(names);
  }
  std::string name;
  do {
    name = Compose(isMale ? male_ : female_);
  } while (name.find("INSERT NAME") != std::string::npos);  // a line somebody forgot to fill in
  return name;
}

std::string NameGenerator::NewName() {
  const std::string gender = Random::Range(0, 2) == 1 ? "m" : "f";
  // The first character of the result is the gender and not part of the name, as in "mRex".
  return gender + World::FindFirst<NameGenerator>(true)->GenerateName(gender);
}

std::string NameGenerator::Compose(const Gender& words) const {
  const auto titled = [&](const Words& names, bool alliterates) {
    // The title's length, with its space, is taken off the limit: "Sir " uses 4 of 11 and leaves 7
    // for the name, which may be asked to start with "S" as well.
    const std::string title = GetWordFromList(words.titles, kLongestTitle, '0') + " ";
    return title + GetWordFromList(names, kLongestName - static_cast<int>(title.size()),
                                   alliterates ? title[0] : '0');
  };
  std::string name;
  switch (Random::Range(0, 18)) {
    case 0:
    case 1:
    case 2:
      name = GetWordFromList(words.names, kLongestName, '0');
      break;
    case 3:
    case 17:
      name = titled(words.petNames, true);
      break;
    case 4:
      name = titled(words.names, true);
      break;
    case 5:
      name = titled(surnames_, false);
      break;
    // Numbers 6 to 16 have no case of their own, which makes a plain pet name the likeliest
    // result.
    default:
      name = GetWordFromList(words.petNames, kLongestName, '0');
  }
  // Six letters, a space and a suffix of four make 11, which is still within kLongestName.
  if (name.size() <= 6 && Random::Range(0, 30) == 1)
    name += " " + GetWordFromList(suffixes_, kLongestSuffix, '0');
  return name;
}

std::string NameGenerator::GetWordFromList(const std::vector<std::string>& wordList,
                                           int maxCharLength, char alliteration) {
  const int n = static_cast<int>(wordList.size());
  if (n == 0) return "";
  const auto word = [&](int i) -> const std::string& { return wordList[static_cast<size_t>(i)]; };
  const auto fits = [&](int i) { return static_cast<int>(word(i).size()) <= maxCharLength; };
  // Walks towards the other half of the list.
  int at = Random::Range(0, n);
  // With ten words, a start at 7 walks down and one at 2 walks up, so the longer side of the list
  // lies ahead.
  int step = at >= n / 2 ? -1 : 1;
  // '0' asks for no alliteration. Even when a letter is given it is tried only now and then, and a
  // search without a match starts afresh with length as the one condition.
  if (alliteration != '0' && Random::Range(0, 4) == 1) {
    for (; at >= 1 && at < n; at += step)
      if (fits(at) && (word(at).empty() || word(at)[0] == alliteration)) return word(at);
    at = Random::Range(0, n);
    step = at >= n / 2 ? -1 : 1;
  }
  while (at > 0 && at < n && !fits(at)) at += step;
  // A walk that finds nothing ends at 0 or n; the clamp turns n into the last index, and that end
  // word is returned whatever its length.
  return word(Clamp(at, 0, n - 1));
}

}  // namespace game
