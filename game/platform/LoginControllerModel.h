#pragma once
#include <map>
#include <memory>
#include <string>

#include "engine/core/Fields.h"
#include "game/platform/KaltoNxoConstants.h"

namespace game {

class LoginControllerBase;

// How one Chinese shop logs its players in: a line of Kalto/Config/LoginConfig.
struct LoginControllerModel {
  std::string channelName, channelCode;
  std::string controller;  // its class; empty: the usual one, and no screen of its own
  std::string loginType;   // "Channel"; a line without one doesn't count
  std::string flag;
  std::string extra;  // for the account service

  bool isEnableLoginUI() const { return !controller.empty(); }
  std::unique_ptr<LoginControllerBase> CreateLoginCtr() const;  // null: there is no such class
};
RECORD(LoginControllerModel, channelName, channelCode, controller, loginType, flag, extra)

struct LoginControllerFactory {
  // A shop without a line gets the usual one.
  static std::unique_ptr<LoginControllerBase> CreateLoginController(const std::string& channelCode);
  static bool IsNeedLogin(const std::string& channelCode) { return Table().contains(channelCode); }
  static bool IsEnableLoginUI(const std::string& channelCode);
  static bool IsForceLogin();  // nobody plays without a network
  static LoginType ConvertLoginType(const std::string& name);

 private:
  static std::map<std::string, LoginControllerModel>& Table();  // by the shop's code
};

}  // namespace game
