#include "game/platform/KaltoWebView.h"

#include "game/platform/AndroidCaller.h"
#include "game/platform/SdkAnswer.h"

namespace game {

FIELDS(KaltoWebView)
HANDLERS(KaltoWebView, OnWebMessage)

static AndroidCaller webView("com.kalto.webview.KaltoWebView");

void KaltoWebView::Load(const std::string& url) {
  webView.Call("show", url, name(), "OnWebMessage");
}
void KaltoWebView::Close() { webView.Call("close"); }
void KaltoWebView::OnWebMessage(const std::string& msg) { Tell(handler, msg); }

}  // namespace game
