#include "game/core/bundles/AssetBundleManager.h"

#include <filesystem>

#include "engine/app/Http.h"
#include "engine/core/Bundle.h"
#include "engine/core/Log.h"
#include "game/ads_analytics/ResourceLoadingAnalyticConstants.h"
#include "game/core/KaltoEventManager.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_CNY.h"
#include "game/events/SpecialEvent_Christmas.h"
#include "game/run/GM.h"
#include "game/screens/UIController.h"
#include "game/screens/UIDownloadProgress.h"
#include "game/screens/UIDownloadPrompt.h"
#include "phone/ContentServer.h"

namespace game {
namespace fs = std::filesystem;

FIELDS(AssetBundleManager, contentServer, patience)

namespace {

// Downloads that are not whole yet. What a killed program left there goes at the next start.
constexpr const char* kUnfinished = "unfinished/";

// However a download ends: nothing goes on in the background, and the bundle can be asked for
// again.
struct Ending {
  Ref<AssetBundleMeta> meta;
  std::shared_ptr<HttpCall> call;
  bool told = false;  // the bundle knows how it ended
  ~Ending() {
    if (call) call->Cancel();
    if (!told && meta) meta->status = AssetBundleStatus::Unloaded;
  }
};

}  // namespace

void AssetBundleManager::OnCreate() {
  localDownloadPath_ = GetDownloadPath();
  std::error_code ignored;
  fs::remove_all(localDownloadPath_ + kUnfinished, ignored);
  phone::ContentServer::StandInFor(contentServer);
}

std::string AssetBundleManager::GetPlatformId(Platform platform) {
  return platform == Platform::Android ? "Android"
         : platform == Platform::Ios   ? "iOS"
                                       : "Unsupported";
}

std::string AssetBundleManager::GetVersion(bool full) {
  const int build = full ? Device::versionCode() : 0;
  return fmt::format("v{0}{1}", Device::version(), build > 0 ? std::to_string(build) : "");
}

std::string AssetBundleManager::GetDownloadPath() {
  return fmt::format("{}/DownloadRes/{}/", Device::dataFolder(), GetPlatformId(Device::platform()));
}

std::string AssetBundleManager::BuildBundleUrl(const std::string& bundlePath) const {
  return fmt::format("{0}/{1}/{2}/{3}", contentServer, GetPlatformId(Device::platform()),
                     GetVersion(false), bundlePath);
}

std::string AssetBundleManager::FileSizeString(float bytes) {
  static constexpr const char* kUnits[] = {"B", "KB", "MB", "GB"};
  size_t unit = 0;
  for (; bytes > 1024 && unit + 1 < std::size(kUnits); ++unit) bytes /= 1024;
  return fmt::format("{0:.2f} {1}", bytes, kUnits[unit]);
}

bool AssetBundleManager::IsBundleCached(const AssetBundleMeta* meta) const {
  return meta && record_.IsVersionCached(meta->bundlePath, meta->version) &&
         fs::is_regular_file(localDownloadPath_ + meta->bundlePath);
}

bool AssetBundleManager::HasUserCanceledDownload(const AssetBundleMeta* meta) const {
  return meta && meta->isCanceled;
}

AssetBundleMeta* AssetBundleManager::DownloadBundle(AssetBundleMeta* meta,
                                                    AssetBundleDownloadType downloadType) {
  if (meta &&
      (meta->status == AssetBundleStatus::Unloaded || meta->status == AssetBundleStatus::Broken))
    LoadAssetBundle(meta, downloadType);
  return meta;
}

void AssetBundleManager::LoadAssetBundle(AssetBundleMeta* meta,
                                         AssetBundleDownloadType downloadType) {
  if (!meta) {
    Log::Error("Asset bundle cannot be null");
    return;
  }
  meta->status = AssetBundleStatus::Downloading;
  meta->isCanceled = false;
  StartRoutine(DownloadAndCache(meta, downloadType));
}

std::shared_ptr<HttpCall> AssetBundleManager::AskServer(const AssetBundleMeta& meta) const {
  return Http::Send({.url = BuildBundleUrl(meta.bundlePath),
                     .method = "HEAD",
                     .headers = {{"Connection", "close"}},
                     .timeout = 5});
}

Routine AssetBundleManager::DownloadAndCache(Ref<AssetBundleMeta> meta,
                                             AssetBundleDownloadType downloadType) {
  Ending ending{meta};
  const std::string path = meta->bundlePath, url = BuildBundleUrl(path);
  const std::string file = localDownloadPath_ + path;
  std::error_code failed;
  const auto end = [&](std::shared_ptr<Bundle> bundle, std::string error, bool canceled) {
    ending.told = true;
    // An update that doesn't come takes nothing away. The next start of the game asks for it again.
    if (!bundle && fs::is_regular_file(file, failed) && (bundle = Bundle::Open(file))) {
      Log::Warning("{} stays as it was: {}", path, canceled ? "the player wants no update" : error);
      if (!canceled) meta->LoadFaildAnalytic();
      canceled = false;
      error.clear();
    }
    meta->OnBundleLoaded(std::move(bundle), downloadType, error, canceled);
  };
  Log::Info("Requesting Bundle from '{}'", url);

  if (IsBundleCached(meta.get())) {
    if (auto bundle = Bundle::Open(file)) {
      end(std::move(bundle), "", false);
      co_return;
    }
    if (Bundle::IsWhole(file)) {  // a new one would find no more room
      end(nullptr, "there is no room to open it", false);
      co_return;
    }
    // It would be as damaged the next time: fetch it again.
    record_.Forget(path);
    fs::remove(file, failed);
  }

  const Ref<UIController> screens = UIController::Instance();
  ending.call = AskServer(*meta);
  while (!ending.call->done()) co_await NextFrame();
  const HttpResponse head = ending.call->response();
  if (!head.ok()) {
    end(nullptr, head.error, false);
    co_return;
  }
  std::string size;
  if (head.length >= 0)
    size = fmt::format("({0})", FileSizeString(static_cast<float>(head.length)));

  if (downloadType == AssetBundleDownloadType::NewContent) {
    const Ref<UIDownloadPrompt> prompt = screens->DisplayDownloadPrompt(size);
    if (!prompt) {
      Log::Error("Download prompt doesn't exist, needs fixing");
      end(nullptr, "", false);
      co_return;
    }
    using Decision = UIDownloadPrompt::DecisionState;
    while (prompt->decision == Decision::undecided) co_await NextFrame();
    if (prompt->decision == Decision::no) {
      end(nullptr, "", true);
      co_return;
    }
  }
  if (UIDownloadProgress* panel =
          screens->DisplayDownloadProgress(downloadType, ProgressText(size)))
    panel->Follow(meta.get());
  PostAnalytic(*meta);

  static int number = 0;  // one that was canceled may need a moment to let go of its file
  const std::string unfinished = fmt::format("{}{}{}", localDownloadPath_, kUnfinished, ++number);
  ending.call = Http::Send({.url = url, .timeout = patience, .file = unfinished});
  while (!ending.call->done()) {
    if (HasUserCanceledDownload(meta.get())) {
      end(nullptr, "", true);
      co_return;
    }
    screens->SetDownloadProgress(ending.call->progress());
    co_await NextFrame();
  }
  screens->SetDownloadProgress(1);

  std::string error = ending.call->response().error;
  if (error.empty()) {
    fs::create_directories(fs::path(file).parent_path(), failed);
    if (Bundle::IsWhole(unfinished)) fs::rename(unfinished, file, failed);
    std::error_code ignored;
    if (fs::remove(unfinished, ignored) || failed) error = "DownloadError";
  }
  if (!error.empty()) {
    end(nullptr, error, false);
    co_return;
  }
  record_.RecordVersionCache(path, meta->version);
  end(Bundle::Open(file), "", false);
}

std::string AssetBundleManager::ProgressText(const std::string& size) const {
  if (downloadQueueCount <= 1) return size;
  return fmt::format("{0}/{1} - {2}", downloadQueueIdx + 1, downloadQueueCount, size);
}

void AssetBundleManager::PostAnalytic(const AssetBundleMeta& meta) {
  using Names = ResourceLoadingAnalyticConstants;
  std::string name = fmt::format(fmt::runtime(Names::MAP), meta.GetMapName());
  if (GM::Instance()->activeWorldState() == ActiveWorldState::Special_Event) {
    const Ref<SpecialEventManager> events = SpecialEventManager::Instance();
    if (events->IsActiveEvent<SpecialEvent_Christmas>())
      name = Names::WINTER_FESTIVAL;
    else if (!events->IsActiveEvent<SpecialEvent_CNY>())
      name.clear();
  }
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::CUSTOM_RESOURCE_ANALYTIC,
                                            KaltoAny(std::move(name)));
}

}  // namespace game
