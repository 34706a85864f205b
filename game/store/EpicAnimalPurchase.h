#pragma once
#include <string>

namespace game {

// Gives an animal with a talent that was bought, alone or in an offer; with some comes a tour.
// False: the product sells none.
bool GiveEpicAnimal(const std::string& purchaseId, const std::string& sourceType, bool isOffer);

}  // namespace game
