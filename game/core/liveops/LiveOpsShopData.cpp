#include "game/core/liveops/LiveOpsShopData.h"

#include <nlohmann/json.hpp>

#include "game/core/KaltoNumbersUtils.h"
#include "game/core/liveops/LiveOpsUtils.h"

namespace game {
namespace {

// An object of the service's answer, read member by member.
class Members {
 public:
  explicit Members(const Json& object) : object_(object) {}
  std::string operator()(const char* key) const { return TextOf(object_, key); }
  float Number(const char* key) const {
    return KaltoNumbersUtils::ToFloat(LiveOpsUtils::GetNumberStr((*this)(key)));
  }
  int64_t Whole(const char* key) const { return KaltoNumbersUtils::ToLong((*this)(key)); }
  template <class T>
  std::vector<T> List(const char* key, T (*read)(const Members&)) const {
    std::vector<T> all;
    const auto found = object_.find(key);
    if (found != object_.end() && found->is_array())
      for (const Json& item : *found)
        if (item.is_object()) all.push_back(read(Members(item)));
    return all;
  }

 private:
  const Json& object_;
};

LiveOpsRewardData ReadReward(const Members& of) {
  return {of("id"),           of("item_key"), of("display_name"), of("iap_description"),
          of.Number("price"), of("tier"),     of("item_type"),    of.Number("item_count")};
}

LiveOpsShopPackageData ReadPackage(const Members& of) {
  LiveOpsShopPackageData p;
  p.PackageId = of("id");
  p.Platform = of("platform");
  p.SerialNumber = of("serial_number");
  p.PackageName = of("gift_name");
  p.PackageTypeStr = of("gift_type");
  p.Discount = of.Number("discount");
  p.GameProductId = of("item_series_id");
  p.GameTargetProductId = of("client_iap_id");
  p.ExtraCurrencyCount = static_cast<int>(of.Number("coin_1"));
  p.PackageTitle = of("title");
  p.PackageSubTitle = of("sub_title");
  p.PackageDesc = of("description");
  p.PackagePic = of("pic");
  p.PackagePicMd5 = of("pic_md5");
  p.PackageSubPic = of("sub_pic");
  p.PackageSubPicMd5 = of("sub_pic_md5");
  p.Price = of.Number("price");
  p.PackageRemark = of("label");
  p.CreateTimeStamp = of.Whole("create_timestamp");
  p.UpdateTimestamp = of.Whole("update_timestamp");
  p.MarketProductId = of("product_id");
  p.RewardList = of.List("item_list", ReadReward);
  return p;
}

}  // namespace

std::optional<LiveOpsShopData> LiveOpsShopData::Create(const Json& data) {
  if (!data.is_object()) return std::nullopt;
  const Members of(data);
  LiveOpsShopData event;
  event.EventId = of("id");
  event.EventName = of("event_name");
  event.StartTime = of("start_time");
  event.EndTime = of("end_time");
  event.GiftPackageNames = of("gift_package_names");
  event.GiftPackageIds = of("gift_package_ids");
  event.Platform = of("platform");
  event.Version = of("version");
  event.area_list_str = of("area_list");
  event.eventType =
      engine::Parse<LiveOpsEventType>(of("event_type")).value_or(LiveOpsEventType::none);
  event.LiveOpsShopPackageDataList = of.List("package_list", ReadPackage);
  return event;
}

}  // namespace game
