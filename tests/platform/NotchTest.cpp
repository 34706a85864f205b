#include <gtest/gtest.h>

#include "engine/app/Device.h"
#include "engine/app/Screen.h"
#include "game/platform/NotchAdapterSDK.h"
#include "phone/Phone.h"
#include "tests/Afresh.h"

using namespace game;

TEST(Notch, EveryMakersPhoneTellsOfIt) {
  StartAfresh();
  const auto pixels = [](float notch) {
    engine::Screen::SetSize(720, 1280);
    engine::Screen::SetSafeArea({0, 0, 720, 1280 - notch});
  };
  const struct {
    const char* maker;
    int apiLevel;
    bool hidden, told;
  } cases[] = {
      {"Google", 28, true, true},     {"HUAWEI", 28, false, true},  {"HUAWEI", 30, true, false},
      {"Xiaomi", 30, true, false},    {"HUAWEI", 26, false, true},  {"HUAWEI", 26, true, false},
      {"Xiaomi", 27, false, true},    {"OPPO", 27, true, true},     {"vivo", 27, false, true},
      {"smartisan", 27, false, true}, {"Google", 27, false, false}, {"samsung", 27, false, false}};
  for (const auto& c : cases)
    for (const bool hasOne : {true, false}) {
      pixels(hasOne ? 60 : 0);
      phone::Phone::Change().hardware = {c.maker, c.apiLevel, c.hidden};
      NotchAdapterSDK::InitNotchAdapterSDK();
      EXPECT_EQ(NotchAdapterSDK::IsNotchEnable(), c.told && hasOne) << c.maker << c.apiLevel;
    }
  EXPECT_EQ(Log::Total(LogLevel::Error) + Log::Total(LogLevel::Warning), 0);

  pixels(60);
  Device::SetPlatform(Platform::Ios);
  NotchAdapterSDK::InitNotchAdapterSDK();
  EXPECT_FALSE(NotchAdapterSDK::IsNotchEnable());
  Device::SetPlatform(Platform::Android);
  pixels(0);
  phone::Phone::Restart();
}
