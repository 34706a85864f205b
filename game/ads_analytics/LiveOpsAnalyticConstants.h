#pragma once

namespace game {

// What analytics call requests to the live operations, and what their offers sell.
struct LiveOpsAnalyticConstants {
  static constexpr const char* LIVE_OPS_REQUEST_DATA = "LiveOps_Request_Data";
  static constexpr const char* LIVE_OPS_REQUEST_SUCCESS = "LiveOps_Request_Success";
  static constexpr const char* LIVE_OPS_REQUEST_FAIL = "LiveOps_Request_Fail";
  static constexpr const char* LIVE_OPS_REQUEST_PERMANENT_DATA = "LiveOps_Request_Permanent_Data";
  static constexpr const char* LIVE_OPS_REQUEST_PERMANENT_SUCCESS =
      "LiveOps_Request_Permanent_Success";
  static constexpr const char* LIVE_OPS_REQUEST_PERMANENT_FAIL = "LiveOps_Request_Permanent_Fail";
  static constexpr const char* LIVE_OPS_REQUEST_VIP_DATA = "LiveOps_Request_Vip_Data";
  static constexpr const char* LIVE_OPS_REQUEST_VIP_SUCCESS = "LiveOps_Request_Vip_Success";
  static constexpr const char* LIVE_OPS_REQUEST_VIP_FAIL = "LiveOps_Request_Vip_Fail";
  static constexpr const char* LIVE_OPS_IAP_CLICK = "LiveOps_Iap_Click";
  static constexpr const char* LIVE_OPS_IAP_BUY = "LiveOps_Iap_Buy";
  static constexpr const char* SWRVE_EVENT_LIVEOPS_REQUEST = "LiveOps.Request";
  static constexpr const char* SWRVE_EVENT_LIVEOPS_PERMANENT_REQUEST = "LiveOps.PermanentRequest";
  static constexpr const char* SWRVE_EVENT_LIVEOPS_VIP_REQUEST = "LiveOps.VipRequest";
  static constexpr const char* SWRVE_EVENT_LIVEOPS_IAP = "LiveOps.IAP";
};

}  // namespace game
