#pragma once
#include <memory>
#include <string>

#include "engine/draw/Texture.h"
#include "game/core/economy/RewardType.h"
#include "game/run/Area.h"

namespace game {

class RewardInfo;
using RewardInfoRef = std::shared_ptr<RewardInfo>;

// Something that a feature gives the player: a kind, what of it, and how much. It grants itself,
// and knows whether the player has it already, its description and its picture. Rooms with rewards
// of their own derive from it.
class RewardInfo {
 public:
  static constexpr const char* RANDOM_ANIMAL = "random_animal";
  static constexpr const char* RANDOM_HAT = "random_hat";
  static constexpr const char* EXCHANGE = "EX";  // source of rewards that were exchanged

  // Null for an empty text, and for the kind None.
  static RewardInfoRef Create(const std::string& data);
  static RewardInfoRef Create(RewardType type, const std::string& goodsId, int rewardCount);
  static RewardInfoRef Create(const std::string& rewardType, const std::string& goodsId,
                              int rewardCount);
  virtual ~RewardInfo() = default;

  // A cell of a table: "id,goods,kind,count".
  virtual bool Init(const std::string& data);
  // A cell with goods and count: "hatx2", "500" or "hat".
  void InitRewardInfo(const std::string& data);

  // isTransition: a screen shows it; otherwise it comes silently.
  virtual void Handle(const std::string& sourceType, bool isTransition);
  virtual bool IsOwn();
  virtual std::string GetRewardsDesc();
  bool IsMaxLevel() const;
  bool IsOfUse() const;  // false when this version, edition or progression has none of it
  SpriteRef GetIcon();
  static std::string GetAreaDesc(Area area);
  virtual RewardInfoRef Clone() const { return std::make_shared<RewardInfo>(*this); }

  const std::string& RewardId() const { return _rewardId.empty() ? GoodsId : _rewardId; }
  int RewardCount() const;  // of coins and energy: what the packs hold by now
  void SetRewardCount(int count) { rewardCount = count; }
  int GetCoinNumber() const;
  int GetEnergyNumber() const;
  int hatIndex();  // -1: no hat

  std::string GoodsId;
  std::string UiIcon;  // picture, when a table names one
  int Radio = 1;       // packs are divided by it
  RewardType Type = RewardType::Coin;

 protected:
  std::string _rewardId;
  int _hatIndex = -1;
  int rewardCount = 0;
};

// Reads the words of the tables.
struct RewardInfoUtils {
  static RewardType ParseType(const std::string& word);
  static std::string ParseGoodsId(RewardInfo& info, RewardType type, const std::string& goodsId);
};

}  // namespace game
