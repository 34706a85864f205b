#include <set>

#include "game/animals/Animal.h"
#include "game/customisation/HatDef.h"
#include "game/customisation/HatManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "tests/core/GameFixture.h"

namespace game {
namespace {

class Hats : public GameFixture {
 protected:
  static Ref<HatManager> hats() { return HatManager::Instance(); }
  static AnimalMeta* Kind(GenusName genus) {
    return AnimalManager::Instance()->GetAnimalMeta(genus);
  }
  static std::vector<int> Owned(HatCategory category) {
    std::vector<int> owned;
    for (int i = 0; i < static_cast<int>(hats()->hatList.size()); ++i)
      if (hats()->IsHatUnlocked(i) && hats()->hatList[i]->category == category) owned.push_back(i);
    return owned;
  }
};

TEST_F(Hats, AKindClimbsLevelByLevelAndStopsAtTheLast) {
  hats()->experienceRequiredForLevels = {100, 200};
  struct Case {
    int experience, level, inLevel;
    float share;
  };
  for (const Case& c : {Case{0, 0, 0, 0}, Case{99, 0, 99, 0.99f}, Case{100, 1, 0, 0},
                        Case{200, 1, 100, 0.5f}, Case{300, 2, 0, 1}}) {
    AnimalMeta* zebra = Kind(GenusName::zebra);
    zebra->hatExperience().Reset();
    zebra->hatExperience() = c.experience;
    EXPECT_EQ(hats()->GetExperienceLevel(zebra), c.level) << c.experience;
    EXPECT_EQ(hats()->GetExperienceInCurrentLevel(zebra), c.inLevel) << c.experience;
    EXPECT_FLOAT_EQ(hats()->CurrentLevelPercentageComplete(zebra), c.share) << c.experience;
  }
}

TEST_F(Hats, AKindTwoLevelsBehindIsPaidOneHatARun) {
  hats()->experienceRequiredForLevels = {100, 200};
  Kind(GenusName::zebra)->hatExperience() = 300;
  Random::Seed(1);  // one draw in 500 brings no common hat
  for (int run = 1; run <= 2; ++run) {
    const auto due = hats()->CheckAllAnimalsForLevelUp();
    ASSERT_EQ(due.size(), 1U);
    const int hat = hats()->LevelUpAnimal(due[0].get());
    EXPECT_TRUE(hats()->IsHatUnlocked(hat));
    EXPECT_EQ(hats()->hatList[hat]->rarity, 0) << "the first ones are common";
    EXPECT_EQ(Owned(HatCategory::standard).size(), 1U + run);
  }
  EXPECT_TRUE(hats()->CheckAllAnimalsForLevelUp().empty());
}

TEST_F(Hats, WhoHasMoreHatsThanLevelsOrAllOfThemSeesOneOfHis) {
  for (const char* gift : {"hat_frog", "hat_cone", "hat_wizard"})
    EXPECT_TRUE(hats()->UnlockSpecificHat(hats()->GetHatIndexByName(gift)));
  EXPECT_FALSE(hats()->UnlockSpecificHat(hats()->GetHatIndexByName("hat_frog"))) << "has it";
  const auto before = Owned(HatCategory::standard);
  const int shown = hats()->LevelUpAnimal(Kind(GenusName::zebra));
  EXPECT_NE(shown, 0);
  EXPECT_EQ(Owned(HatCategory::standard), before);

  hats()->UnlockAllHat();
  EXPECT_FALSE(hats()->HasRandomHat());
  EXPECT_EQ(hats()->RewardRandomHat(false), -1);
  EXPECT_GT(hats()->LevelUpAnimal(Kind(GenusName::buffalo)), 0);
  EXPECT_EQ(Kind(GenusName::buffalo)->hatRewardCount().Value(), 1);
}

// Names are looked for as parts of others, and saves hold the places.
TEST_F(Hats, EveryHatHasANameOfItsOwn) {
  std::set<std::string> names;
  for (const auto& hat : hats()->hatList) {
    const std::string name = hat->object()->name();
    for (const auto& other : hats()->hatList)
      EXPECT_TRUE(other == hat || other->object()->name().find(name) == std::string::npos) << name;
    EXPECT_TRUE(names.insert(hat->hatName()).second) << name;
  }
}

}  // namespace
}  // namespace game
