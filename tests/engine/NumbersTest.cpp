/*
 * Checks that numbers are read with a decimal point whatever the global locale says, and that text
 * which is not a number as a whole gives no value.
 */
#include <gtest/gtest.h>

#include <locale>

#include "engine/core/Numbers.h"

using namespace engine;

// On a device with German numbers, too.
TEST(Numbers, AreReadWithAPointEverywhere) {
  struct Comma : std::numpunct<char> {
    char do_decimal_point() const override { return ','; }
  };
  // The locale owns the facet and deletes it, so the new needs no delete.
  const std::locale before = std::locale::global({std::locale::classic(), new Comma});
  const std::pair<const char*, std::optional<double>> cases[] = {
      {"0.5", 0.5}, {"-12", -12}, {".25", 0.25}, {"1E+20", 1e20}, {"1,5", {}},   {"0.5x", {}},
      {" 1", {}},   {"+1", {}},   {"0x10", {}},  {"inf", {}},     {"1e999", {}}, {"", {}}};
  for (const auto& [text, number] : cases) EXPECT_EQ(Parse<double>(text), number) << text;
  EXPECT_EQ(Parse<float>("0.1"), 0.1f);
  std::locale::global(before);
}
