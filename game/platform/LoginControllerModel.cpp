#include "game/platform/LoginControllerModel.h"

#include "game/core/Table.h"
#include "game/core/online/OnlineParameter.h"
#include "game/platform/TXLoginController.h"
#include "game/platform/WechatLoginController.h"

namespace game {
namespace {

constexpr const char* kLoginConfig = "Kalto/Config/LoginConfig";
constexpr const char* kUsual = "LoginControllerBase";

using LoginMaker = std::unique_ptr<LoginControllerBase> (*)();
template <class T>
std::unique_ptr<LoginControllerBase> MakeLogin() {
  return std::make_unique<T>();
}
const std::map<std::string, LoginMaker>& LoginMakers() {
  static const std::map<std::string, LoginMaker> makers{
      {kUsual, MakeLogin<LoginControllerBase>},
      {"WechatLoginController", MakeLogin<WechatLoginController>},
      {"TXLoginController", MakeLogin<TXLoginController>}};
  return makers;
}

[[maybe_unused]] const bool loginConfigChecked = CheckTable<LoginControllerModel>(
    kLoginConfig, [](const LoginControllerModel& row, const ReadContext& place) {
      if (row.isEnableLoginUI() && !LoginMakers().contains(row.controller))
        place.Error("there is no login controller \"" + row.controller + "\"");
      if (!engine::Parse<LoginType>(row.loginType))
        place.Error("there is no login type \"" + row.loginType + "\"");
    });

}  // namespace

std::unique_ptr<LoginControllerBase> LoginControllerModel::CreateLoginCtr() const {
  const auto maker = LoginMakers().find(controller.empty() ? kUsual : controller);
  if (maker == LoginMakers().end()) return nullptr;
  auto made = maker->second();
  made->loginType = LoginControllerFactory::ConvertLoginType(loginType);
  made->extra = extra;
  return made;
}

std::map<std::string, LoginControllerModel>& LoginControllerFactory::Table() {
  static std::map<std::string, LoginControllerModel> table = [] {
    std::map<std::string, LoginControllerModel> read;
    for (LoginControllerModel& row : ReadTable<LoginControllerModel>(kLoginConfig))
      if (!row.loginType.empty() && row.loginType != "None") read[row.channelCode] = row;
    return read;
  }();
  return table;
}

std::unique_ptr<LoginControllerBase> LoginControllerFactory::CreateLoginController(
    const std::string& channelCode) {
  const LoginControllerModel usual{channelCode, channelCode, "", "Channel", "TRUE", ""};
  return Table().try_emplace(channelCode, usual).first->second.CreateLoginCtr();
}
bool LoginControllerFactory::IsEnableLoginUI(const std::string& channelCode) {
  const auto row = Table().find(channelCode);
  return row != Table().end() && row->second.isEnableLoginUI();
}
bool LoginControllerFactory::IsForceLogin() { return !OnlineParameter::IsOfflineEnterGameEnable(); }
LoginType LoginControllerFactory::ConvertLoginType(const std::string& name) {
  return engine::Parse<LoginType>(name).value_or(LoginType::Channel);
}

}  // namespace game
