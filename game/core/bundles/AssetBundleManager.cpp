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

// A bundle on its way. However that ends, nothing goes on in the background, and the bundle can be
// asked for again.
struct Download {
  Ref<AssetBundleMeta> meta;
  AssetBundleDownloadType type;
  std::string file;  // where it will lie
  std::shared_ptr<HttpCall> call = nullptr;
  bool ended = false;

  ~Download() {
    if (call) call->Cancel();
    if (!ended && meta) meta->status = AssetBundleStatus::Unloaded;
  }
  void End(std::shared_ptr<Bundle> bundle, const std::string& error = "", bool canceled = false) {
    ended = true;
    meta->OnBundleLoaded(std::move(bundle), type, error, canceled);
  }
  // An update that doesn't come takes nothing away. The next start of the game asks for it again.
  void Fail(const std::string& error, bool canceled = false) {
    std::error_code ignored;
    auto before = fs::is_regular_file(file, ignored) ? Bundle::Open(file) : nullptr;
    if (!before) return End(nullptr, error, canceled);
    Log::Warning("{} stays as it was: {}", meta->bundlePath,
                 canceled ? "the player wants no update" : error);
    if (!canceled) meta->LoadFaildAnalytic();
    End(std::move(before));
  }
  void Cancel() { Fail("", true); }
};

// Whether the file that came is whole and has its place.
bool Keep(const std::string& unfinished, const std::string& file) {
  std::error_code failed;
  fs::create_directories(fs::path(file).parent_path(), failed);
  const bool isWhole = Bundle::IsWhole(unfinished);
  if (isWhole) fs::rename(unfinished, file, failed);
  if (isWhole && !failed) return true;
  fs::remove(unfinished, failed);
  return false;
}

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
  const std::string path = meta->bundlePath, url = BuildBundleUrl(path);
  Download download{meta, downloadType, localDownloadPath_ + path};
  Log::Info("Requesting Bundle from '{}'", url);

  if (IsBundleCached(meta.get())) {
    if (auto bundle = Bundle::Open(download.file)) co_return download.End(std::move(bundle));
    // A new one would find no more room.
    if (Bundle::IsWhole(download.file)) co_return download.Fail("there is no room to open it");
    // It would be as damaged the next time: fetch it again.
    record_.Forget(path);
    std::error_code ignored;
    fs::remove(download.file, ignored);
  }

  download.call = AskServer(*meta);
  const auto isCanceled = [&] { return HasUserCanceledDownload(meta.get()); };
  // After "Try again" the panel is there already.
  co_await Until([&] { return download.call->done() || isCanceled(); });
  if (isCanceled()) co_return download.Cancel();
  const HttpResponse head = download.call->response();
  if (!head.ok()) co_return download.Fail(head.error);
  std::string size;
  if (head.length >= 0)
    size = fmt::format("({0})", FileSizeString(static_cast<float>(head.length)));

  const Ref<UIController> screens = UIController::Instance();
  if (downloadType == AssetBundleDownloadType::NewContent) {
    const Ref<UIDownloadPrompt> prompt = screens->DisplayDownloadPrompt(size);
    if (!prompt) {
      Log::Error("Download prompt doesn't exist, needs fixing");
      co_return download.Fail("");
    }
    using Decision = UIDownloadPrompt::DecisionState;
    while (prompt->decision == Decision::undecided) co_await NextFrame();
    if (prompt->decision == Decision::no) co_return download.Cancel();
  }
  if (UIDownloadProgress* panel =
          screens->DisplayDownloadProgress(downloadType, ProgressText(size)))
    panel->Follow(meta.get());
  PostAnalytic(*meta);

  static int number = 0;  // one that was canceled may need a moment to let go of its file
  const std::string unfinished = fmt::format("{}{}{}", localDownloadPath_, kUnfinished, ++number);
  download.call = Http::Send({.url = url, .timeout = patience, .file = unfinished});
  while (!download.call->done()) {
    if (isCanceled()) co_return download.Cancel();
    screens->SetDownloadProgress(download.call->progress());
    co_await NextFrame();
  }
  screens->SetDownloadProgress(1);

  const std::string error = download.call->response().error;
  if (!error.empty()) co_return download.Fail(error);
  if (!Keep(unfinished, download.file)) co_return download.Fail("DownloadError");
  record_.RecordVersionCache(path, meta->version);
  download.End(Bundle::Open(download.file));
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
