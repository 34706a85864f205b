#pragma once
#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "tests/animals/AnimalRig.h"

// For tests on an AnimalRig, in which no error may be logged.
class AnimalFixture : public testing::Test {
 protected:
  void SetUp() override {
    engine::Log::Clear();
    engine::Log::SetQuiet(true);
  }
  void TearDown() override {
    for (const auto& [text, count] : engine::Log::Counts(engine::LogLevel::Error))
      ADD_FAILURE() << text;
    engine::Log::SetQuiet(false);
  }
};
