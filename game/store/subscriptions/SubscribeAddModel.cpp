#include "game/store/subscriptions/SubscribeAddModel.h"

#include <cstdlib>

#include "engine/core/Localisation.h"
#include "game/core/FormatText.h"

namespace game {

std::string SubscribeTerm(SubscribePlusType type) {
  const bool isOld = type == SubscribePlusType::TimeLeftOnCruise ||
                     type == SubscribePlusType::UpgradeEnclosureCost ||
                     type == SubscribePlusType::UpgradeMapCost;
  return (isOld ? "subscribe" : "Subscribe") + std::string(ToString(type));
}

static std::string PackName(const std::string& pack) {
  const char* packs[][2] = {
      {"few_coins", "TourName1"}, {"pile_coins", "TourName2"}, {"mountain_coins", "TourName3"}};
  for (const auto& [part, term] : packs)
    if (pack.find(part) != std::string::npos) return Localisation::Term(term);
  return "";
}

std::string SubscribeAddModel::GetInfoStr(SubscribePlusType type) const {
  const int amount = std::abs(value);
  switch (type) {
    case SubscribePlusType::AddBreedingItem:
      return FormatTerm(SubscribeTerm(type), {amount + 1});
    case SubscribePlusType::ReviveEveryGame:
      return FormatTerm(SubscribeTerm(type), {amount, amount + 1});
    case SubscribePlusType::CoinPackage:
      return FormatTerm(SubscribeTerm(type), {PackName(strValue)});
    default:
      return FormatTerm(SubscribeTerm(type), {amount});
  }
}

std::string SubscribeAddModel::GetInfoNoteStr(SubscribePlusType type) const {
  const int amount = std::abs(value);
  return FormatTerm("Subscribe" + std::string(ToString(type)) + "Note",
                    {type == SubscribePlusType::RareAnimalRadio ? amount + 100 : amount + 1});
}

}  // namespace game
